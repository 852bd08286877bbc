import type { SortChoice } from '@/store/watchlistStore';
import type { SortingType } from '@/utils/symbolSorting';

/** The next sort order after a tap: ascending, descending, then the client's own order. */
export function nextSortChoice(current: SortChoice | undefined, tapped: SortingType): SortChoice | undefined {
  if (current?.type !== tapped) return { type: tapped, ascending: true };
  return current.ascending ? { type: tapped, ascending: false } : undefined;
}
