import { useState } from 'react';
import { useServerList } from '@/components/common/list/useServerList';
import { sameValue } from '@/components/common/live/sameValue';
import { useKept } from '@/components/common/load/useKept';
import { useCovered } from '@/components/common/screen/useCovered';
import { NOTHING_CHOSEN, type SortFilterChoice } from '@/components/common/sortFilter/sortFilterChoice';
import { CallFailed } from '@/services/api/ask';
import { askAndKeepTime } from '@/services/api/askAndKeepTime';
import { checkForReqFailed } from '@/services/api/checkForReqFailed';
import { KeptReply } from '@/services/api/KeptReply';
import { orNone } from '@/services/api/orNone';
import { storeReportSelection } from '@/store/reportStore';
import { rootStore, useAppSelector } from '@/store/rootStore';
import { getTransactionFilter, getViewTransaction } from '../fundsCalls';
import type { HistoryPeriod, HistoryRequest } from '../fundsRecords';

/** The history's filter is stored with those of the reports. */
const SELECTION = 'transFilters';

/** Without its period the transactions can't be loaded, so "no data" is a failure here. */
const FILTER = new KeptReply(async (calls) => {
  const reply = await orNone(askAndKeepTime(calls, getTransactionFilter, {}));
  if (!reply) throw new CallFailed({ kind: 'incomplete' });
  return reply.transactionFilter;
});

/** The transactions of a period, filtered and sorted by the server. Each visit starts from its default period. */
export function useHistory() {
  const stored = useAppSelector(({ reportStore }) => reportStore.selections[SELECTION]) ?? NOTHING_CHOSEN;
  const offered = useKept(FILTER);
  const [picked, setPicked] = useState<HistoryPeriod>();
  // Starts with the stored tags, but not with the stored order.
  const [filterObj, setFilterObj] = useState<HistoryRequest['filterObj']>({
    filterBy: stored.optedFilter ?? [],
    sortOrder: '',
    sortBy: '',
  });
  useCovered(() => setPicked(undefined));

  const list = useServerList({
    query: { picked, filterObj },
    load: async (load, query) => {
      // Only a visit needs the newest choices. Everything else works while these fail to load.
      const isVisit = load.reason === 'first' || load.reason === 'focus';
      const get = isVisit ? load.renewed : load.kept;
      const { dateFilter } = await get(FILTER);
      const { fromDate, toDate } = query.picked ?? dateFilter;
      const reply = await askAndKeepTime(load, getViewTransaction, {
        fromDate,
        toDate,
        filterObj: query.filterObj,
      });
      return { ...reply, period: { fromDate, toDate } };
    },
    rows: ({ transactions }) => transactions,
    changedBy: 'funds',
    clearOn: checkForReqFailed,
  });

  return {
    list,
    offered,
    stored,
    period: picked ?? list.reply?.period ?? offered?.dateFilter,
    // The same choice again asks for the newest transactions.
    pickPeriod(fromDate: string, toDate: string) {
      const next = { fromDate, toDate };
      if (sameValue(next, picked)) list.refresh();
      else setPicked(next);
    },
    applyFilter(choice: SortFilterChoice) {
      rootStore.dispatch(storeReportSelection(SELECTION, choice));
      const next = {
        filterBy: choice.optedFilter,
        sortOrder: choice.optedSortOrder,
        sortBy: choice.optedSortBy,
      };
      if (sameValue(next, filterObj)) list.refresh();
      else setFilterObj(next);
    },
  };
}
