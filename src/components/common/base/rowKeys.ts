import type { SymbolRecord } from '@/utils/symbols';

/**
 * Keys by which rows are known again in the next reply: a tap belongs to the row on which the finger went down, though
 * a poll moves it meanwhile. Rows that say the same are told apart by their order.
 */
export function rowKeys<Row>(rows: ArrayLike<Row>, keyOf: (row: Row, place: number) => string): string[] {
  const counts = new Map<string, number>();
  return Array.from(rows, (row, place) => {
    const key = keyOf(row, place);
    const count = (counts.get(key) ?? 0) + 1;
    counts.set(key, count);
    return count === 1 ? key : `${key} ${count}`;
  });
}

/** For a row without an ID whose figures don't change. */
export const byContent = (row: unknown): string => JSON.stringify(row) ?? '';

/** For a row whose figures do change: that of an instrument, or one about it. */
export function byInstrument(row: unknown): string {
  const { symObj = row } = Object(row) as { symObj?: unknown };
  const { symbolToken } = Object(symObj) as Partial<SymbolRecord>;
  return symbolToken ?? byContent(row);
}
