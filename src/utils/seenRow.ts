/** A row as the client saw it when they began to act on it. Plain data, so that a route can hand it on. */
export interface SeenRow {
  kind: string;
  id: string;
  /** What the client decides by, as one text. */
  terms: string;
}

/** Writes to one row go one at a time, whichever calls they are. */
export const rowLock = ({ kind, id }: Pick<SeenRow, 'kind' | 'id'>) => `${kind} ${id}`;
