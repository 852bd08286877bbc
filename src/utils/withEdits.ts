import { rowKeys } from './rowKeys';

/**
 * What the client changed from `before` to `after`, done to a list that has become `held` in the meantime. Rows are
 * known by their keys, and those that are alike by their number.
 */
export function withEdits<Row>(
  held: readonly Row[],
  before: readonly Row[],
  after: readonly Row[],
  keyOf: (row: Row) => string,
): Row[] {
  const [heldRows, rowsBefore, rowsAfter] = [held, before, after].map((rows) => numbered(rows, keyOf)) as [
    Map<string, Row>,
    Map<string, Row>,
    Map<string, Row>,
  ];
  const edited = [...rowsAfter].filter(([key]) => heldRows.has(key) || !rowsBefore.has(key));
  const news = [...heldRows].filter(([key]) => !rowsBefore.has(key) && !rowsAfter.has(key));
  return [...edited, ...news].map(([, row]) => row);
}

function numbered<Row>(rows: readonly Row[], keyOf: (row: Row) => string): Map<string, Row> {
  const keyAt = rowKeys(rows, keyOf);
  return new Map(rows.map((row, place) => [keyAt(place), row]));
}
