import { useState } from 'react';
import { useServerList } from '@/components/common/list/useServerList';
import { about } from '@/services/quotes/quoteCalls';
import type { SymbolRecord } from '@/utils/symbols';
import { getOption } from '../quoteCalls';
import type { ChainFilter, OptionChainReply, Strike } from '../quoteRecords';

function strikesOf(reply: OptionChainReply): Strike[] {
  const strikes = reply.filterObj && reply[reply.filterObj.optedFilter];
  return Array.isArray(strikes) ? strikes.filter(Boolean) : [];
}

/** The strikes of one expiry. The server chooses the first expiry. Only its first list of expiries is used. */
export function useOptionChain(symbol: SymbolRecord) {
  const [filterObj, setFilter] = useState<ChainFilter>({ filterList: [], optedFilter: '' });
  const [picked, setPicked] = useState<string>();
  const chain = useServerList({
    query: picked,
    keepData: true,
    clearOn: () => true,
    load: ({ ask }) => ask(getOption, { filterObj, ...about(symbol) }),
    rows: strikesOf,
    onReply: ({ filterObj: given }) =>
      setFilter(({ filterList }) => ({
        filterList: filterList.length > 0 ? filterList : (given?.filterList ?? []),
        optedFilter: given?.optedFilter ?? '',
      })),
  });
  const pick = (optedFilter: string) => {
    setFilter({ ...filterObj, optedFilter });
    // Nothing else brings new prices while the tab is open.
    if (optedFilter === filterObj.optedFilter) chain.update();
    else setPicked(optedFilter);
  };
  return { chain, ...filterObj, pick };
}
