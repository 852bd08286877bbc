/** A row as the client saw it when they began to act on it. Plain data, for route parameters. */
export interface SeenRow {
  kind: string;
  id: string;
  /** What the client calls it. */
  name: string;
  /** What the client's decision depends on, as JSON. */
  terms: string;
}

/** The lock of a row: different writes to it are sent one at a time. */
export const rowLock = ({ kind, id }: Pick<SeenRow, 'kind' | 'id'>) => `${kind} ${id}`;
