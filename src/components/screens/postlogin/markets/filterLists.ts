import type { Load } from '@/components/common/load/DataLoader';
import { storeFilters } from '@/store/marketStore';
import { rootStore } from '@/store/rootStore';
import {
  entryOf,
  type FilterEntry,
  type FilterType,
  type MarketFilterEntry,
  type SegmentType,
} from '@/utils/marketFilters';
import { getFilterList } from './marketCalls';

/** Loads a segment's filter list and stores it for the screens that open from its page. */
export async function loadFilters(ask: Load['ask'], segmentType: SegmentType): Promise<MarketFilterEntry[]> {
  const { marketFilter } = await ask(getFilterList, { segmentType });
  rootStore.dispatch(storeFilters(segmentType, marketFilter));
  return marketFilter;
}

/** An entry of the stored filter list, or of a new one if it is missing there. */
export async function filterEntry<Type extends FilterType>(
  ask: Load['ask'],
  segmentType: SegmentType,
  type: Type,
): Promise<FilterEntry<Type> | undefined> {
  const kept = entryOf(rootStore.getState().marketStore.marketFilter[segmentType], type);
  return kept ?? entryOf(await loadFilters(ask, segmentType), type);
}
