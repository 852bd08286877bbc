import type { SortOrder } from '@/utils/sortOrder';

export interface SortKey {
  dispName: string;
  type: string;
}

/** What the client chose to sort and filter a list by. */
export interface SortFilterChoice {
  optedSortBy: string;
  /** Empty where a two-way sort is off. */
  optedSortOrder: SortOrder;
  optedFilter: string[];
}

export const DEFAULT_ORDER = 'Default order';

/** How taps on a sort key change the order. */
export interface Cycle {
  keyOf(key: SortKey): string;
  /** The first tap on a key takes the first order, and each further tap the next. */
  orders: readonly [SortOrder, ...SortOrder[]];
  unsorted: SortOrder;
}

export const THREE_WAY: Cycle = {
  keyOf: ({ dispName }) => dispName,
  orders: ['Ascending', 'Descending', DEFAULT_ORDER],
  unsorted: DEFAULT_ORDER,
};

export const TWO_WAY: Cycle = {
  keyOf: ({ type }) => type,
  orders: ['Descending', 'Ascending'],
  unsorted: '',
};

export function tapSortKey(
  choice: SortFilterChoice,
  key: SortKey,
  { keyOf, orders }: Cycle,
): SortFilterChoice {
  const step = choice.optedSortBy === keyOf(key) ? orders.indexOf(choice.optedSortOrder) + 1 : 0;
  return { ...choice, optedSortBy: keyOf(key), optedSortOrder: orders[step] ?? orders[0] };
}

/** Tags keep the order in which they were chosen. */
export function tapTag(choice: SortFilterChoice, tag: string): SortFilterChoice {
  const others = choice.optedFilter.filter((chosen) => chosen !== tag);
  return { ...choice, optedFilter: choice.optedFilter.includes(tag) ? others : [...others, tag] };
}

/** Whether a list is filtered or sorted, which its filter button shows. */
export function isFiltered({ optedFilter = [], optedSortOrder }: Partial<SortFilterChoice>): boolean {
  return optedFilter.length > 0 || (!!optedSortOrder && optedSortOrder !== DEFAULT_ORDER);
}
