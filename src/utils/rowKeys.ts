import type { SymbolRecord } from './symbols';

/**
 * Gives the key of the row at a place, by which it is known again in the next reply: a tap belongs to the row on which
 * the finger went down, though a poll moves it meanwhile. Rows that say the same are told apart by their order. Of a
 * long list only the rows down to that place are read.
 */
export function rowKeys<Row>(
  rows: ArrayLike<Row>,
  keyOf: (row: Row, place: number) => string,
): (place: number) => string {
  const keys: string[] = [];
  const counts = new Map<string, number>();
  return (place) => {
    for (let next = keys.length; next <= place; next++) {
      const key = keyOf(rows[next] as Row, next);
      const count = (counts.get(key) ?? 0) + 1;
      counts.set(key, count);
      keys.push(count === 1 ? key : `${key} ${count}`);
    }
    return keys[place] as string;
  };
}

/** For a row without an ID whose figures don't change. */
export const byContent = (row: unknown): string => JSON.stringify(row) ?? '';

/** For a row whose figures do change: that of an instrument, or one about it. */
export function byInstrument(row: unknown): string {
  const { symObj = row } = Object(row) as { symObj?: unknown };
  const { symbolToken } = Object(symObj) as Partial<SymbolRecord>;
  return symbolToken || byContent(row);
}
