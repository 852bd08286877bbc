import { rowLock, type SeenRow } from '@/utils/seenRow';
import type { DataLoader } from './DataLoader';
import { isAwaited } from './loaded';
import { NotSent, type WriteOutcome } from './serverWrite';
import { isLocked, onLocksChanged } from './writeLocks';

interface RowRules<Row> {
  /** The same for every copy of a row, in any list. */
  idOf(row: Row): string;
  /** What the client calls it. */
  nameOf(row: Row): string;
  /** What the client's decision depends on, such as quantity, side and status. */
  termsOf(row: Row): readonly unknown[];
}

/**
 * `busy`: a write to it is pending. `awaited`: it is loaded again and may turn out to have changed. `spent`: besides, the
 * client has just changed or ended it, or may have. `gone`: the latest reply doesn't have it.
 */
export type RowState = 'current' | 'busy' | 'awaited' | 'spent' | 'gone';

/**
 * What an action needs of its row. `figures`: its newest copy, such as a modification. `once`: only that the client
 * hasn't just done the same, such as closing a position. `nothing`: a cancellation harms nobody.
 */
type Need = 'figures' | 'once' | 'nothing';

/**
 * Whether the client can act on a row in this state. Nobody may be kept from ending something by a list that loads slowly,
 * or not at all.
 */
export const isOpenTo = (need: Need, state: RowState): boolean =>
  state === 'current' ||
  (state === 'awaited' && need !== 'figures') ||
  (state === 'spent' && need === 'nothing');

/** The part of a list's loader that is used here. */
export type RowSource<Data> = Pick<DataLoader<Data>, 'subscribe' | 'getSnapshot' | 'catchUp' | 'again'>;

interface Entry<Row> {
  /** Empty once the row is gone. Several, if nothing tells them apart. */
  rows: readonly Row[];
  /** The list that loaded it last. */
  list: RowSource<unknown>;
}

const kinds = new Map<string, KnownRows<never>>();

/** The IDs of the `spent` rows by the loader that has to read them, which may serve two kinds, such as positions. */
const spent = new WeakMap<object, Set<string>>();

/**
 * Holds the newest copy of each row of one kind, such as orders, from all lists that load them. A sheet or a form that
 * was opened from a row shows this copy, not the one that it was opened with: see `useRow`.
 */
export class KnownRows<Row> {
  private readonly entries = new Map<string, Entry<Row>>();
  /** What each list had in its last reply. */
  private readonly lists = new Map<RowSource<unknown>, Set<string>>();
  private readonly listeners = new Set<() => void>();

  constructor(
    private readonly kind: string,
    private readonly rules: RowRules<Row>,
  ) {
    kinds.set(kind, this as unknown as KnownRows<never>);
  }

  /** For `useServerData`'s `knownRows`: takes the rows from each of the loader's replies until it is unmounted. */
  readonly in =
    <Data>(rowsOf: (data: Data) => readonly Row[]) =>
    (list: RowSource<Data>): (() => void) => {
      let answer: unknown;
      let isOther = false;
      const learn = () => {
        const { state, data, pending, superseded, outdated, unsure } = list.getSnapshot();
        const next = data ?? state;
        const isAnswered = state === 'data' || state === 'empty';
        if (isAnswered && next !== answer) {
          if (isOther) this.forget(list);
          answer = next;
          this.take(data === undefined ? [] : rowsOf(data), list);
        }
        // With another query, such as a filter, a row that is missing from the reply isn't gone. If that query fails, the
        // next reply is to the old one again.
        isOther = isAnswered ? superseded : isOther || pending === 'query';
        // The list shows what the client has changed.
        if (!outdated && !unsure) spent.delete(list);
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

  /** Also serves as the list's row key. */
  readonly idOf = (row: Row): string => this.rules.idOf(row);

  newest<Known extends Row>(row: Known): Known {
    const { rows = [] } = this.entries.get(this.idOf(row)) ?? {};
    return rows.length === 1 ? (rows[0] as Known) : row;
  }

  stateOf(row: Row): RowState {
    const id = this.idOf(row);
    const entry = this.entries.get(id);
    if (isLocked(rowLock({ kind: this.kind, id }))) return 'busy';
    if (entry && spent.get(entry.list)?.has(id)) return 'spent';
    if (entry && isAwaited(entry.list.getSnapshot())) return 'awaited';
    return entry?.rows.length === 0 ? 'gone' : 'current';
  }

  /** Its list has been loaded without it, and no other has it so far. */
  hasLeft(row: Row): boolean {
    return this.entries.get(this.idOf(row))?.rows.length === 0;
  }

  /** Remembers the row as the client sees it now. A write that gets this isn't sent if the row has changed. */
  seen(row: Row): SeenRow {
    const { nameOf, termsOf } = this.rules;
    return { kind: this.kind, id: this.idOf(row), name: nameOf(row), terms: JSON.stringify(termsOf(row)) };
  }

  /** Loads the row's list again unless it is fresh. Resolves to whether it is now. */
  catchUp({ id }: Pick<SeenRow, 'id'>): Promise<boolean> {
    return this.entries.get(id)?.list.catchUp() ?? Promise.resolve(true);
  }

  readAgain({ id }: Pick<SeenRow, 'id'>): void {
    this.entries.get(id)?.list.again('check');
  }

  /** To be called when a write that acts on the row has ended. A refusal shows that the row has changed. */
  written(row: Pick<SeenRow, 'id'>, end: WriteOutcome<unknown>['kind']): void {
    const { list } = this.entries.get(row.id) ?? {};
    if (end === 'refused') this.readAgain(row);
    else if (end !== 'notSent' && list) spent.set(list, new Set(spent.get(list)).add(row.id));
  }

  /** The newest copy of a row that was seen, unless it is gone or unknown. */
  copyOf({ id }: Pick<SeenRow, 'id'>): { row: Row; on: SeenRow } | undefined {
    const [row, ...others] = this.entries.get(id)?.rows ?? [];
    return row && others.length === 0 ? { row, on: this.seen(row) } : undefined;
  }

  /** Whether the row is still as it was seen, as far as the app knows. */
  stands({ id, terms }: SeenRow): boolean {
    return this.entries.get(id)?.rows.some((row) => this.seen(row).terms === terms) ?? true;
  }

  /** A row has left the list that loaded it last: asks another one that had it, such as that of all orders. */
  lookElsewhere(row: Row): void {
    const id = this.idOf(row);
    const entry = this.entries.get(id);
    if (!entry || entry.rows.length > 0) return;
    const other = [...this.lists].find(([list, ids]) => list !== entry.list && ids.has(id));
    if (!other) return;
    const [list, ids] = other;
    // Each list once: otherwise two that fail would be asked in turn without end.
    ids.delete(id);
    entry.list = list;
    list.again('check');
  }

  private take(rows: readonly Row[], list: RowSource<unknown>): void {
    this.lists.set(list, new Set(rows.map(this.idOf)));
    for (const entry of this.entries.values()) if (entry.list === list) entry.rows = [];
    for (const row of rows) {
      const id = this.idOf(row);
      const entry = this.entries.get(id);
      if (entry?.list === list) entry.rows = [...entry.rows, row];
      else this.entries.set(id, { rows: [row], list });
    }
  }

  private forget(list: RowSource<unknown>): void {
    this.lists.delete(list);
    for (const [id, entry] of this.entries) if (entry.list === list) this.entries.delete(id);
  }
}

/** For forms of any kind of row. Undefined if the app has loaded none of this kind. */
export const rowsOf = ({ kind }: SeenRow): KnownRows<unknown> | undefined =>
  kinds.get(kind) as KnownRows<unknown> | undefined;

/** Reads a row again unless it is fresh. Throws `NotSent` if that fails or the row isn't as the client saw it. */
export async function confirmRow(seen: SeenRow): Promise<void> {
  const rows = rowsOf(seen);
  if (!rows) return;
  if (!(await rows.catchUp(seen))) throw new NotSent('notRead');
  if (!rows.stands(seen)) throw new NotSent('changed');
}
