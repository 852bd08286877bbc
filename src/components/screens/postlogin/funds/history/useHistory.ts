import { useState } from 'react';
import { checkForReqFailed } from '@/components/common/list/checkForReqFailed';
import { useServerList } from '@/components/common/list/useServerList';
import { askAndKeepTime } from '@/components/common/load/askAndKeepTime';
import type { SortFilterChoice } from '@/components/common/sortFilter/sortFilterChoice';
import { storeReportSelection } from '@/store/reportStore';
import { rootStore, useAppSelector } from '@/store/rootStore';
import { getTransactionFilter, getViewTransaction } from '../fundsCalls';
import type { HistoryPeriod, TransactionFilter } from '../fundsRecords';

/** The history's filter is stored with those of the reports. */
const SELECTION = 'transFilters';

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
      const filter =
        (!returning && offered) || (await askAndKeepTime(load, getTransactionFilter, {})).transactionFilter;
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
