import { ALERT_MESSAGES } from '@/constants/messages';
import { isLocked, onLocksChanged } from '@/services/api/writeLocks';
import { rowLock, type SeenRow } from '@/utils/seenRow';
import { type DataLoader, isAwaited } from './DataLoader';
import { AFTER_ABSENCE } from './Visits';

interface RowRules<Row> {
  /** The same for every copy of a row, in whichever list it stands. */
  idOf(row: Row): string;
  /** What the client decides by, and a write stands on: quantity, side and status. */
  termsOf(row: Row): readonly unknown[];
}

/**
 * `busy`: its own write is on its way. `outdated`: a write may have changed it and it hasn't been read since, or it is
 * being read because the client was away.
 */
export type RowState = 'current' | 'busy' | 'outdated' | 'gone';

/** What others need of a list's loader who act on its rows. */
export type RowSource<Data> = Pick<DataLoader<Data>, 'subscribe' | 'getSnapshot' | 'catchUp'>;

interface Entry<Row> {
  /** None once the row is gone. Rows that no member tells apart stand here together. */
  rows: readonly Row[];
  /** Whose latest answer this is from. */
  list: RowSource<unknown>;
}

const kinds = new Map<string, KnownRows<never>>();

/**
 * The newest copy that the app has of each row of one kind, whichever list has read it. A sheet or a form that was
 * opened from a row goes by it, not by the copy that it was opened with: see `useRow`.
 */
export class KnownRows<Row> {
  private readonly entries = new Map<string, Entry<Row>>();
  private readonly listeners = new Set<() => void>();

  constructor(
    private readonly kind: string,
    private readonly rules: RowRules<Row>,
  ) {
    kinds.set(kind, this as unknown as KnownRows<never>);
  }

  /** Makes what a list's loader needs to share its rows: it is followed until the last function is called. */
  readonly in =
    <Data>(rowsOf: (data: Data) => readonly Row[]) =>
    (list: RowSource<Data>): (() => void) => {
      let answer: unknown;
      const learn = () => {
        const { state, data, pending, outdated } = list.getSnapshot();
        const next = data ?? state;
        if (next !== answer && !outdated && pending !== 'key' && (state === 'data' || state === 'empty')) {
          answer = next;
          this.take(data === undefined ? [] : rowsOf(data), list);
        }
        // What the answer to another question leaves out isn't gone.
        if (pending === 'key') {
          answer = undefined;
          this.forget(list);
        }
        for (const listener of [...this.listeners]) listener();
      };
      const stop = list.subscribe(learn);
      learn();
      return () => {
        stop();
        this.forget(list);
      };
    };

  readonly subscribe = (listener: () => void): (() => void) => {
    this.listeners.add(listener);
    const stopLocks = onLocksChanged(listener);
    return () => {
      this.listeners.delete(listener);
      stopLocks();
    };
  };

  /** Also the row's key in its list. */
  readonly idOf = (row: Row): string => this.rules.idOf(row);

  newest<Known extends Row>(row: Known): Known {
    const { rows = [] } = this.entries.get(this.idOf(row)) ?? {};
    return rows.length === 1 ? (rows[0] as Known) : row;
  }

  stateOf(row: Row): RowState {
    const id = this.idOf(row);
    const entry = this.entries.get(id);
    if (isLocked(rowLock({ kind: this.kind, id }))) return 'busy';
    if (entry && isAwaited(entry.list.getSnapshot(), AFTER_ABSENCE)) return 'outdated';
    return entry?.rows.length === 0 ? 'gone' : 'current';
  }

  /** For the write that the client is about to decide on: it isn't sent if the row has changed by then. */
  seen(row: Row): SeenRow {
    return { kind: this.kind, id: this.idOf(row), terms: JSON.stringify(this.rules.termsOf(row)) };
  }

  /** Has the row's list read if a write has outdated it. Tells whether it is up to date now. */
  catchUp({ id }: Pick<SeenRow, 'id'>): Promise<boolean> {
    return this.entries.get(id)?.list.catchUp() ?? Promise.resolve(true);
  }

  /** Whether the row stands as it was seen, as far as the app has learnt. */
  stands({ id, terms }: SeenRow): boolean {
    return this.entries.get(id)?.rows.some((row) => this.seen(row).terms === terms) ?? true;
  }

  private take(rows: readonly Row[], list: RowSource<unknown>): void {
    for (const entry of this.entries.values()) if (entry.list === list) entry.rows = [];
    for (const row of rows) {
      const id = this.idOf(row);
      const entry = this.entries.get(id);
      if (entry?.list === list) entry.rows = [...entry.rows, row];
      else this.entries.set(id, { rows: [row], list });
    }
  }

  private forget(list: RowSource<unknown>): void {
    for (const [id, entry] of this.entries) if (entry.list === list) this.entries.delete(id);
  }
}

/** Why a write that stands on this row must not be sent; undefined when nothing speaks against it. */
export async function whyNotActOn(seen: SeenRow): Promise<string | undefined> {
  const rows = kinds.get(seen.kind);
  if (!rows) return undefined;
  if (!(await rows.catchUp(seen))) return ALERT_MESSAGES.ROW_NOT_READ;
  return rows.stands(seen) ? undefined : ALERT_MESSAGES.ROW_CHANGED;
}
