import type { SymbolRecord } from './symbols';

/**
 * Returns a function from a row's index to its React key. The key identifies the row in the next reply too, so that a
 * poll can't move another row under a finger. Equal keys get a number. Keys are only made for the rows that are read.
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

/** For a row that has no ID and doesn't change. */
export const byContent = (row: unknown): string => JSON.stringify(row) ?? '';

/** For a row about an instrument, whose figures change. */
export function byInstrument(row: unknown): string {
  const { symObj = row } = Object(row) as { symObj?: unknown };
  const { symbolToken } = Object(symObj) as Partial<SymbolRecord>;
  return symbolToken || byContent(row);
}
