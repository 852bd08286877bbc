import { CONSTANT_VALUES } from '@/constants/values';
import { removeComma } from './numbers';
import type { SymbolRecord } from './symbols';

const { SORTING_TYPE_ALPHA, SORTING_TYPE_LTP, SORTING_TYPE_CHANGE } = CONSTANT_VALUES;

export type SortingType = typeof SORTING_TYPE_ALPHA | typeof SORTING_TYPE_LTP | typeof SORTING_TYPE_CHANGE;

/** What each type sorts by. NaN if a symbol has no such value. */
const SORT_KEYS: Record<SortingType, (symbol: SymbolRecord) => string | number> = {
  [SORTING_TYPE_ALPHA]: ({ symbol }) => symbol?.toLowerCase() ?? Number.NaN,
  [SORTING_TYPE_LTP]: ({ ltp }) => removeComma(ltp),
  [SORTING_TYPE_CHANGE]: signedPercent,
};

/** The percentage may have no sign, but the change always does. */
function signedPercent({ change, changePercent }: SymbolRecord): number {
  const percent = removeComma(changePercent);
  return removeComma(change) < 0 ? -Math.abs(percent) : percent;
}

/** A sorted copy. Symbols without a value come last, in their old order. */
export function sortingSymbols(
  list: readonly SymbolRecord[],
  type: SortingType,
  ascending: boolean,
): SymbolRecord[] {
  const keyed = list.map((symbol) => ({ symbol, key: SORT_KEYS[type](symbol) }));
  const sorted = keyed
    .filter(({ key }) => !Number.isNaN(key))
    .sort((a, b) => {
      if (a.key === b.key) return 0;
      return a.key < b.key === ascending ? -1 : 1;
    });
  const rest = keyed.filter(({ key }) => Number.isNaN(key));
  return [...sorted, ...rest].map(({ symbol }) => symbol);
}
