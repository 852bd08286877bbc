import type { SortChoice } from '@/services/watchlists/watchlistModel';
import type { SortingType } from '@/utils/symbolSorting';

/** What a tap on a way to sort leads to: ascending, then descending, then the client's own order. */
export function nextSortChoice(current: SortChoice | undefined, tapped: SortingType): SortChoice | undefined {
  if (current?.type !== tapped) return { type: tapped, ascending: true };
  return current.ascending ? { type: tapped, ascending: false } : undefined;
}
