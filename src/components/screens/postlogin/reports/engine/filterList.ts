import { getFilter } from '@/services/accountCalls';
import { askAndKeepTime } from '@/services/api/askAndKeepTime';
import { KeptReply } from '@/services/api/KeptReply';
import type { ReportFilterEntry } from '@/utils/reportFilters';
import type { AdvancedFilter } from '../reportRecords';

export const listOf = <Item>(list: Item[] | undefined): Item[] => (Array.isArray(list) ? list : []);

/** What each report can be filtered and sorted by, and the range that it starts with. */
export const REPORT_FILTERS = new KeptReply<readonly (ReportFilterEntry | null)[]>(async (calls) =>
  listOf((await askAndKeepTime(calls, getFilter, {})).reportFilterList),
);

/** A report's entry in the filter list. Of two entries, the last one. Missing members become empty ones. */
export function entryOf(
  list: readonly (ReportFilterEntry | null)[],
  type: string,
): AdvancedFilter | undefined {
  const entry = list.filter((each) => each?.type === type).at(-1);
  if (!entry) return undefined;
  const { dateFilter, filterBy, sortBy }: Partial<AdvancedFilter> = entry.advancedFilter ?? {};
  const blank = { optedFilter: '', fromDate: '', toDate: '', isFYCalendar: '' };
  return {
    dateFilter: { ...blank, ...dateFilter, filterList: listOf(dateFilter?.filterList) },
    filterBy: listOf(filterBy),
    sortBy: listOf(sortBy),
  };
}
