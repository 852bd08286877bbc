import type { SortOrder } from '@/utils/sortOrder';

export interface SortKey {
  dispName: string;
  type: string;
}

/** What the client chose to sort and filter a list by. */
export interface SortFilterChoice {
  optedSortBy: string;
  /** Empty where a list has no default order. */
  optedSortOrder: SortOrder;
  optedFilter: string[];
}

/** With this, a list's choice begins, and every member is missing until the client has chosen it. */
export const NOTHING_CHOSEN: Partial<SortFilterChoice> = {};

export const DEFAULT_ORDER = 'Default order';

/** What a sheet shows without a choice. */
export const CLEARED: SortFilterChoice = { optedSortBy: '', optedSortOrder: DEFAULT_ORDER, optedFilter: [] };

/** The first tap on a sort key takes the first order, and each further tap the next. */
export function tapSortKey(
  choice: SortFilterChoice,
  sortBy: string,
  orders: readonly [SortOrder, ...SortOrder[]] = ['Ascending', 'Descending', DEFAULT_ORDER],
): SortFilterChoice {
  const step = choice.optedSortBy === sortBy ? orders.indexOf(choice.optedSortOrder) + 1 : 0;
  return { ...choice, optedSortBy: sortBy, optedSortOrder: orders[step] ?? orders[0] };
}

/** Tags keep the order in which they were chosen. */
export function tapTag(choice: SortFilterChoice, tag: string): SortFilterChoice {
  const others = choice.optedFilter.filter((chosen) => chosen !== tag);
  return { ...choice, optedFilter: choice.optedFilter.includes(tag) ? others : [...others, tag] };
}

/** The tags to offer. A chosen one that the broker no longer offers couldn't be taken back otherwise. */
export function withChosen(
  offered: readonly string[] = [],
  { optedFilter = [] }: Partial<SortFilterChoice> = {},
): readonly string[] {
  return [...new Set([...offered, ...optedFilter])];
}

/** Whether a list is filtered or sorted, which its filter button shows. */
export function isFiltered({ optedFilter = [], optedSortOrder }: Partial<SortFilterChoice>): boolean {
  return optedFilter.length > 0 || (!!optedSortOrder && optedSortOrder !== DEFAULT_ORDER);
}
