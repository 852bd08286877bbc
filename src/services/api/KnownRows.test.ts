import { expect, test, vi } from 'vitest';
import { Observable } from '@/utils/Observable';
import { rowLock } from '@/utils/seenRow';
import { confirmRow, isOpenTo, KnownRows } from './KnownRows';
import { type Loaded, NOT_LOADED } from './loaded';
import type { NotSent } from './serverWrite';
import { beginLoginEpoch } from './sessionExpiry';
import { takeLock } from './writeLocks';

interface Row {
  id: string;
  quantity: number;
  price?: number;
}

const ROWS = new KnownRows<Row>('row', {
  idOf: ({ id }) => id,
  nameOf: ({ id }) => id,
  termsOf: ({ quantity }) => [quantity],
});

class List extends Observable<Loaded<Row[]>> {
  catchUp = vi.fn(async () => !this.snapshot.outdated);
  again = vi.fn();
  readonly leave = ROWS.in((rows: Row[]) => rows)(this);

  constructor(...rows: Row[]) {
    super(NOT_LOADED);
    this.answer(...rows);
  }

  answer(...rows: Row[]) {
    this.show({ ...NOT_LOADED, state: rows.length > 0 ? 'data' : 'empty', data: rows });
  }

  put(change: Partial<Loaded<Row[]>>) {
    this.show({ ...this.snapshot, ...change });
  }
}

const OPENED: Row = { id: 'a', quantity: 3, price: 1 };

test.each<[string, (list: List) => void, string | undefined]>([
  ['as it was', () => {}, undefined],
  ['with another price', (list) => list.answer({ ...OPENED, price: 2 }), undefined],
  ['with another quantity', (list) => list.answer({ ...OPENED, quantity: 2 }), 'changed'],
  ['gone', (list) => list.answer(), 'changed'],
  [
    'left out by another filter',
    (list) => {
      list.put({ pending: 'query', superseded: true });
      list.answer();
    },
    undefined,
  ],
  [
    'gone after another filter has failed',
    (list) => {
      list.put({ pending: 'query', superseded: true });
      list.put({ pending: undefined, superseded: false });
      list.answer();
    },
    'changed',
  ],
  ['outdated and not to be read', (list) => list.put({ outdated: true }), 'notRead'],
  [
    'in a list that was left',
    (list) => {
      list.answer();
      list.leave();
    },
    undefined,
  ],
])('a write on a row that is %s', async (_, change, reason) => {
  const list = new List(OPENED);
  const seen = ROWS.seen(OPENED);
  change(list);
  const unsent = await confirmRow(seen).catch((error: NotSent) => error);
  expect(unsent?.reason).toBe(reason);
  list.leave();
});

test('a row is acted on by its newest copy, and only while that is current', () => {
  const list = new List(OPENED);
  const other = new List({ ...OPENED, quantity: 2 });
  const told = vi.fn();
  ROWS.subscribe(told);
  expect([ROWS.newest(OPENED).quantity, ROWS.stateOf(OPENED)]).toEqual([2, 'current']);

  const lock = takeLock('modify', rowLock(ROWS.seen(OPENED)));
  expect([ROWS.stateOf(OPENED), takeLock('cancel', rowLock(ROWS.seen(OPENED)))]).toEqual(['busy', undefined]);
  lock?.release();
  for (const change of [{ pending: 'resume' as const }, { pending: undefined, outdated: true }]) {
    other.put(change);
    const state = ROWS.stateOf(OPENED);
    expect([state, isOpenTo('once', state)]).toEqual(['awaited', true]);
  }
  other.answer();
  expect([ROWS.newest(OPENED).quantity, ROWS.stateOf(OPENED)]).toEqual([3, 'gone']);
  expect(told).toHaveBeenCalledTimes(5);
  for (const { leave } of [list, other]) leave();
  beginLoginEpoch();
});

test('a row that was just acted on can only be cancelled until the list shows that', () => {
  const list = new List(OPENED);
  const open = () =>
    (['figures', 'once', 'nothing'] as const).filter((need) => isOpenTo(need, ROWS.stateOf(OPENED)));
  ROWS.written(ROWS.seen(OPENED), 'unknown');
  list.put({ outdated: true, unsure: true });
  expect(open()).toEqual(['nothing']);
  // The write may still be carried out.
  list.put({ data: [{ ...OPENED }], outdated: false });
  expect(open()).toEqual(['nothing']);
  const other = new List({ ...OPENED, id: 'b' });
  expect(open()).toEqual(['nothing']);
  other.leave();
  list.put({ unsure: false });
  expect(open()).toEqual(['figures', 'once', 'nothing']);
  list.leave();
});

test('a row that no other list can load is looked for once in each', () => {
  const lists = [new List(OPENED), new List(OPENED), new List(OPENED)];
  lists[2]?.answer();
  for (let look = 0; look < 5; look++) ROWS.lookElsewhere(OPENED);
  expect(lists.map(({ again }) => again.mock.calls.length)).toEqual([1, 1, 0]);
  for (const { leave } of lists) leave();
});

test('a row that has left its list is asked for in another one that had it', () => {
  const all = new List(OPENED);
  const pending = new List(OPENED);
  pending.answer();
  expect(ROWS.stateOf(OPENED)).toBe('gone');
  ROWS.lookElsewhere(OPENED);
  expect([all.again.mock.calls, pending.again.mock.calls]).toEqual([[['check']], []]);
  all.answer({ ...OPENED, quantity: 0 });
  expect([ROWS.newest(OPENED).quantity, ROWS.stateOf(OPENED)]).toEqual([0, 'current']);
  for (const { leave } of [all, pending]) leave();
});

test('of rows that nothing tells apart, none stands for another', () => {
  const list = new List(OPENED, { ...OPENED, quantity: 9 });
  expect(ROWS.newest(OPENED)).toBe(OPENED);
  expect(ROWS.stands(ROWS.seen({ ...OPENED, quantity: 9 }))).toBe(true);
  list.leave();
});
