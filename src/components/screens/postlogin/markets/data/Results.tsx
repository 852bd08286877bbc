import { useRef } from 'react';
import { DataScreen } from '@/components/common/header/DataScreen';
import { useServerList } from '@/components/common/list/useServerList';
import { screen } from '@/components/common/screen/screen';
import { CONSTANT_VALUES } from '@/constants/values';
import { openQuote } from '@/services/openQuote';
import { Bar, BarText, DataList, DateBand } from '../DataList';
import { PricedRow } from '../PricedRow';
import { ExchangeChoice, STOCK_EXCHANGES } from './choices';
import { ResultsAll } from './dataCalls';
import { dayRows } from './dayRows';

const [FIRST_EXCHANGE] = STOCK_EXCHANGES;

function Results() {
  // Not the load's key, so that one exchange's rows stay if the other's can't be loaded.
  const wanted = useRef<string>(FIRST_EXCHANGE);
  const list = useServerList({
    load: async ({ ask, reason }) => {
      if (reason === 'focus') wanted.current = FIRST_EXCHANGE;
      const exchange = wanted.current;
      return { ...(await ask(ResultsAll, { date: CONSTANT_VALUES.LATER, exchange })), exchange };
    },
    rows: ({ resultRecords }) => dayRows(resultRecords),
  });
  const { reply } = list;
  const chosen = list.pending || !reply ? wanted.current : reply.exchange;
  const choose = (exchange: string) => {
    wanted.current = exchange;
    if (list.state === 'data') list.update();
    else list.reload();
  };
  const refresh = () => {
    wanted.current = chosen;
    list.refresh();
  };
  return (
    <DataScreen title="Results">
      <DataList
        list={{ ...list, refresh }}
        header={
          <Bar>
            <BarText text={reply?.date} />
            <ExchangeChoice exchanges={STOCK_EXCHANGES} chosen={chosen} onChoose={choose} />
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
                onPress={() => openQuote(entry.symObj, reply?.exchange)}
              />
            )}
          </>
        )}
      />
    </DataScreen>
  );
}

export const ResultsScreen = screen(Results);
