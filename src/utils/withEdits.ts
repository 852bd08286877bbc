import { rowKeys } from './rowKeys';

/**
 * Three-way merge: applies the client's edits, from `before` to `after`, to the list's `current` state. Equal keys get
 * a number.
 */
export function withEdits<Row>(
  current: readonly Row[],
  before: readonly Row[],
  after: readonly Row[],
  keyOf: (row: Row) => string,
): Row[] {
  const [currentRows, rowsBefore, rowsAfter] = [current, before, after].map((rows) =>
    numbered(rows, keyOf),
  ) as [Map<string, Row>, Map<string, Row>, Map<string, Row>];
  const edited = [...rowsAfter].filter(([key]) => currentRows.has(key) || !rowsBefore.has(key));
  const news = [...currentRows].filter(([key]) => !rowsBefore.has(key) && !rowsAfter.has(key));
  return [...edited, ...news].map(([, row]) => row);
}

function numbered<Row>(rows: readonly Row[], keyOf: (row: Row) => string): Map<string, Row> {
  const keyAt = rowKeys(rows, keyOf);
  return new Map(rows.map((row, place) => [keyAt(place), row]));
}
