import { useState } from 'react';
import { DataScreen } from '@/components/common/header/DataScreen';
import { useServerList } from '@/components/common/list/useServerList';
import { screen } from '@/components/common/screen/screen';
import { useCovered } from '@/components/common/screen/useCovered';
import { CONSTANT_VALUES } from '@/constants/values';
import { openQuote } from '@/services/openQuote';
import { Bar, BarText, DataList, DateBand } from '../DataList';
import { PricedRow } from '../PricedRow';
import { ExchangeChoice, STOCK_EXCHANGES } from './choices';
import { ResultsAll } from './dataCalls';
import { dayRows } from './dayRows';

const [FIRST_EXCHANGE] = STOCK_EXCHANGES;

function Results() {
  const [exchange, setExchange] = useState<(typeof STOCK_EXCHANGES)[number]>(FIRST_EXCHANGE);
  useCovered(() => setExchange(FIRST_EXCHANGE));
  const list = useServerList({
    query: { date: CONSTANT_VALUES.LATER, exchange },
    goBack: (shown) => setExchange(shown.exchange),
    load: ({ ask }, query) => ask(ResultsAll, query),
    rows: ({ resultRecords }) => dayRows(resultRecords),
  });
  const { reply } = list;
  return (
    <DataScreen title="Results">
      <DataList
        list={list}
        header={
          <Bar>
            <BarText text={reply?.date} />
            <ExchangeChoice
              exchanges={STOCK_EXCHANGES}
              chosen={exchange}
              onChoose={(next) => (next === exchange ? list.update() : setExchange(next))}
            />
          </Bar>
        }
        renderRow={({ dateTitle, entry }) => (
          <>
            {dateTitle && reply?.showTitle === CONSTANT_VALUES.TRUE ? <DateBand date={dateTitle} /> : null}
            {entry && (
              <PricedRow
                row={entry}
                detail={entry.symObj.compName}
                tight
                onPress={() => openQuote(entry.symObj, exchange)}
              />
            )}
          </>
        )}
      />
    </DataScreen>
  );
}

export const ResultsScreen = screen(Results);
