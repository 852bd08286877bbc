import { CONSTANT_VALUES } from '@/constants/values';
import { removeComma } from './numbers';
import type { SymbolRecord } from './symbols';

const { SORTING_TYPE_ALPHA, SORTING_TYPE_LTP, SORTING_TYPE_CHANGE } = CONSTANT_VALUES;

export type SortingType = typeof SORTING_TYPE_ALPHA | typeof SORTING_TYPE_LTP | typeof SORTING_TYPE_CHANGE;

const SORT_KEYS: Record<SortingType, (symbol: SymbolRecord) => string | number | undefined> = {
  [SORTING_TYPE_ALPHA]: ({ symbol }) => symbol?.toLowerCase(),
  [SORTING_TYPE_LTP]: ({ ltp = '' }) => removeComma(ltp),
  [SORTING_TYPE_CHANGE]: signedPercent,
};

/** The percentage may come without its sign; the change always carries it. */
function signedPercent({ change = '', changePercent = '' }: SymbolRecord): number {
  const percent = removeComma(changePercent);
  return removeComma(change) < 0 ? -Math.abs(percent) : percent;
}

/** A sorted copy. Equals keep their order, and symbols without a value follow in theirs. */
export function sortingSymbols(
  list: readonly SymbolRecord[],
  type: SortingType,
  ascending: boolean,
): SymbolRecord[] {
  const keyed = list.map((symbol) => ({ symbol, key: SORT_KEYS[type](symbol) }));
  const hasKey = ({ key }: { key?: string | number }) => key !== undefined && !Number.isNaN(key);
  const sorted = keyed.filter(hasKey).sort((a, b) => {
    if (a.key === b.key) return 0;
    return (a.key ?? 0) < (b.key ?? 0) === ascending ? -1 : 1;
  });
  return [...sorted, ...keyed.filter((entry) => !hasKey(entry))].map(({ symbol }) => symbol);
}
