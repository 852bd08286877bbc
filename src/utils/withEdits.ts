import { rowKeys } from './rowKeys';

/**
 * Three-way merge: applies the client's edits, from `before` to `after`, to the list's `current` state. That keeps its
 * order unless the client has moved something. Equal keys get a number.
 */
export function withEdits<Row>(
  current: readonly Row[],
  before: readonly Row[],
  after: readonly Row[],
  keyOf: (row: Row) => string,
): Row[] {
  const [held, known, edited] = [current, before, after].map((rows) => numbered(rows, keyOf)) as [
    Map<string, Row>,
    Map<string, Row>,
    Map<string, Row>,
  ];
  const keptIn = (rows: Map<string, Row>, other: Map<string, Row>) =>
    [...rows.keys()].filter((key) => other.has(key));
  const keptKeys = keptIn(known, edited);
  const hasMoved = keptIn(edited, known).some((key, place) => key !== keptKeys[place]);
  // A map's order is that in which its keys came first.
  const merged = new Map(hasMoved ? [...edited, ...held] : [...held, ...edited]);
  return [...merged]
    .filter(([key]) => !known.has(key) || (held.has(key) && edited.has(key)))
    .map(([, row]) => row);
}

function numbered<Row>(rows: readonly Row[], keyOf: (row: Row) => string): Map<string, Row> {
  const keyAt = rowKeys(rows, keyOf);
  return new Map(rows.map((row, place) => [keyAt(place), row]));
}
