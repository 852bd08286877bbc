import { askAndKeepTime } from '@/components/common/load/askAndKeepTime';
import type { Load } from '@/components/common/load/DataLoader';
import { getFilter } from '@/services/accountCalls';
import { storeReportFilterListResponse } from '@/store/reportStore';
import { rootStore } from '@/store/rootStore';
import { isEmptyObject } from '@/utils/symbols';
import type { AdvancedFilter } from '../reportRecords';

export async function fetchFilterList(load: Pick<Load, 'askWhole'>): Promise<void> {
  rootStore.dispatch(storeReportFilterListResponse(await askAndKeepTime(load, getFilter, {})));
}

const stored = () => rootStore.getState().reportStore.reportFilterListResponse;

export const hasFilterList = (): boolean => !isEmptyObject(stored());

export const listOf = <Item>(list: Item[] | undefined): Item[] => (Array.isArray(list) ? list : []);

/** A report's entry in the stored filter list. Of two entries, the last one. Missing members become empty ones. */
export function storedEntry(type: string): AdvancedFilter | undefined {
  const entries = listOf(stored().reportFilterList);
  const entry = entries.filter((each) => each?.type === type).at(-1);
  if (!entry) return undefined;
  const { dateFilter, filterBy, sortBy }: Partial<AdvancedFilter> = entry.advancedFilter ?? {};
  const blank = { optedFilter: '', fromDate: '', toDate: '', isFYCalendar: '' };
  return {
    dateFilter: { ...blank, ...dateFilter, filterList: listOf(dateFilter?.filterList) },
    filterBy: listOf(filterBy),
    sortBy: listOf(sortBy),
  };
}
