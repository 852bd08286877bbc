import { useState } from 'react';
import { DataScreen } from '@/components/common/header/DataScreen';
import { EmptyView } from '@/components/common/list/EmptyView';
import { useServerList } from '@/components/common/list/useServerList';
import { usePrices } from '@/components/common/live/usePrices';
import { usePriceTexts } from '@/components/common/live/usePriceTexts';
import { useVisibleRows } from '@/components/common/live/useVisibleRows';
import { screen } from '@/components/common/screen/screen';
import type { SCREEN_ID } from '@/constants/screens';
import { useParams } from '@/services/navigation';
import { openQuote } from '@/services/openQuote';
import { priceStamp } from '@/services/streaming/liveFields';
import type { SymbolRecord } from '@/utils/symbols';
import { Bar, DataList } from '../DataList';
import { getIndex } from '../marketCalls';
import { PricedRow } from '../PricedRow';
import { UpdateTime } from '../UpdateTime';
import { ExchangeChoice, STOCK_EXCHANGES } from './choices';

function AllIndices() {
  const { segmentType = 'Equity', exchange: exchanges = STOCK_EXCHANGES } =
    useParams<typeof SCREEN_ID.ALL_INDICES>();
  const [exchange = exchanges[0] ?? '', setExchange] = useState<string>();
  const list = useServerList({
    query: { segmentType, exchange },
    async load({ ask }, query) {
      const stamp = priceStamp();
      const { indexList, date } = await ask(getIndex, query);
      return { date, symbols: indexList.map(stamp) };
    },
    rows: ({ symbols }) => symbols,
    reloadOn: ['resume', 'online'],
    clearOn: () => true,
  });
  return (
    <DataScreen title="All Indices">
      <DataList
        list={list}
        header={
          <Bar>
            <UpdateTime symbols={list.rows} date={list.reply?.date ?? ''} />
            <ExchangeChoice
              exchanges={exchanges}
              chosen={exchange}
              onChoose={(next) => (next === exchange ? list.reload() : setExchange(next))}
            />
          </Bar>
        }
        renderRow={(index) => <IndexRow index={index} exchange={exchange} />}
        empty={!list.reply && <EmptyView text="No Indices available" />}
        {...useVisibleRows(list.rows, (index) => index)}
      />
    </DataScreen>
  );
}

function IndexRow({ index, exchange }: { index: SymbolRecord & { advDec?: unknown }; exchange: string }) {
  const price = usePriceTexts(index);
  const { withPrices } = usePrices();
  const open = () => {
    const { advDec, ...symbol } = index;
    openQuote(withPrices(symbol), exchange);
  };
  return <PricedRow row={{ symObj: index, ...price }} detail="" onPress={open} />;
}

export const AllIndicesScreen = screen(AllIndices);
