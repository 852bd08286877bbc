import { useState } from 'react';
import { checkForReqFailed } from '@/components/common/list/checkForReqFailed';
import { useServerList } from '@/components/common/list/useServerList';
import { askAndKeepTime } from '@/components/common/load/askAndKeepTime';
import type { Load } from '@/components/common/load/DataLoader';
import { orNone } from '@/components/common/load/orNone';
import type { SortFilterChoice } from '@/components/common/sortFilter/sortFilterChoice';
import { CallFailed } from '@/services/api/ask';
import { storeReportSelection } from '@/store/reportStore';
import { rootStore, useAppSelector } from '@/store/rootStore';
import { getTransactionFilter, getViewTransaction } from '../fundsCalls';
import type { HistoryPeriod, TransactionFilter } from '../fundsRecords';

/** The history's filter is stored with those of the reports. */
const SELECTION = 'transFilters';

/** Without its period the transactions can't be loaded, so "no data" is a failure here. */
async function askFilter(load: Load): Promise<TransactionFilter> {
  const reply = await orNone(askAndKeepTime(load, getTransactionFilter, {}));
  if (!reply) throw new CallFailed({ kind: 'incomplete' });
  return reply.transactionFilter;
}

/** The transactions of a period, filtered and sorted by the server. Each visit starts from its default period. */
export function useHistory() {
  const stored = useAppSelector(({ reportStore }) => reportStore.selections[SELECTION]) ?? {};
  const [offered, setOffered] = useState<TransactionFilter>();
  const [picked, setPicked] = useState<HistoryPeriod>();
  // Starts with the stored tags, but not with the stored order.
  const [filterObj, setFilterObj] = useState({
    filterBy: stored.optedFilter ?? [],
    sortOrder: '',
    sortBy: '',
  });
  const [choicesMade, setChoicesMade] = useState(0);

  const list = useServerList({
    key: String(choicesMade),
    load: async (load) => {
      const returning = load.reason === 'focus';
      if (returning) setPicked(undefined);
      const filter = (!returning && offered) || (await askFilter(load));
      setOffered(filter);
      const { fromDate, toDate } = (!returning && picked) || filter.dateFilter;
      return askAndKeepTime(load, getViewTransaction, { fromDate, toDate, filterObj });
    },
    rows: ({ transactions }) => transactions,
    clearOn: checkForReqFailed,
  });
  const askAnew = () => setChoicesMade((count) => count + 1);

  return {
    list,
    offered,
    stored,
    period: picked ?? offered?.dateFilter,
    pickPeriod(fromDate: string, toDate: string) {
      setPicked({ fromDate, toDate });
      askAnew();
    },
    applyFilter(choice: SortFilterChoice) {
      rootStore.dispatch(storeReportSelection(SELECTION, choice));
      setFilterObj({
        filterBy: choice.optedFilter,
        sortOrder: choice.optedSortOrder,
        sortBy: choice.optedSortBy,
      });
      askAnew();
    },
  };
}
