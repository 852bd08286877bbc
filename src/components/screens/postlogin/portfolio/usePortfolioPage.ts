import { useState } from 'react';
import { checkForReqFailed } from '@/components/common/list/checkForReqFailed';
import type { Load, LoadReason } from '@/components/common/load/DataLoader';
import type { RowSource } from '@/components/common/load/KnownRows';
import { useServerData } from '@/components/common/load/useServerData';
import { useOnBlur } from '@/components/common/screen/useOnBlur';
import { ERROR_INFOID } from '@/constants/codes';
import { CONFIG_MESSAGES_KEY } from '@/constants/configKeys';
import { CallFailed } from '@/services/api/ask';
import { configNumber } from '@/utils/appConfig';
import type { SymbolRecord } from '@/utils/symbols';
import { getOrderFilter } from './portfolioCalls';
import type { PortfolioFilterList } from './portfolioRecords';

const DEFAULT_INTERVAL = 5000;

/** For these the server is asked to pass over its cache. */
const FORCED: readonly LoadReason[] = ['first', 'focus', 'pull', 'retry', 'update'];

interface PageSource<Reply> {
  /** Another key is another choice of the client's. */
  key: string;
  load: (load: Load, isForceRefresh: boolean) => Promise<Reply>;
  onReply: (reply: Reply) => void;
  knownRows: (loader: RowSource<NoInfer<Reply>>) => () => void;
}

export type PortfolioPage = Omit<ReturnType<typeof usePortfolioPage<unknown>>, 'replace'>;

/** What holdings and positions have in common: the filter list first, then polls, which rest under the chart. */
export function usePortfolioPage<Reply>({ key, load, onReply, knownRows }: PageSource<Reply>) {
  const [filters, setFilters] = useState<PortfolioFilterList>();
  const [searching, setSearching] = useState(false);
  const [charted, setCharted] = useState<SymbolRecord>();
  useOnBlur(() => {
    setSearching(false);
    setCharted(undefined);
  });

  const loaded = useServerData({
    key,
    knownRows,
    load: async (calls) => {
      const asksFilters = !filters && calls.reason !== 'poll';
      if (asksFilters) setFilters(await askFilters(calls));
      return load(calls, asksFilters || FORCED.includes(calls.reason));
    },
    onData: onReply,
    pollEvery: configNumber(CONFIG_MESSAGES_KEY.POSITION_TIMER, 0) || DEFAULT_INTERVAL,
    paused: charted !== undefined,
    changedBy: 'orders',
    keepData: 'despiteFailure',
    clearOn: checkForReqFailed,
  });

  return { ...loaded, filters, searching, setSearching, charted, setCharted };
}

/** That there is nothing to sort by says nothing of what the client holds. */
async function askFilters({ ask }: Load): Promise<PortfolioFilterList | undefined> {
  try {
    return (await ask(getOrderFilter, {})).filterList;
  } catch (error) {
    if (error instanceof CallFailed && error.failure.infoID === ERROR_INFOID.NO_DATA) return undefined;
    throw error;
  }
}
