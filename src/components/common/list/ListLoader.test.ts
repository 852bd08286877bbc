import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import type { RequestFailure, RequestOptions } from '@/services/api/placeRequest';
import { ListLoader, type ListSource } from './ListLoader';

interface Sent {
  answer: RequestOptions<string[]>;
  canceled: boolean;
}

let sent: Sent[];

/** Calls whose answers the test gives, in any order. */
function listOf(source: Partial<ListSource<string[], string>> = {}) {
  return new ListLoader<string[], string>({
    load: (answer) => {
      const call: Sent = { answer, canceled: false };
      sent.push(call);
      return {
        cancel: () => {
          call.canceled = true;
          answer.onFailure({ kind: 'canceled' });
        },
      };
    },
    rows: (reply) => reply,
    ...source,
  });
}

const reply = (call: number, rows: string[]) => sent[call]?.answer.onSuccess({ data: rows });
const fail = (call: number, failure: RequestFailure) => sent[call]?.answer.onFailure(failure);

beforeEach(() => {
  sent = [];
  vi.useFakeTimers();
});
afterEach(() => vi.useRealTimers());

test('the newest load wins, whichever is answered last', () => {
  const list = listOf();
  list.reload();
  list.reload();
  expect(sent[0]?.canceled).toBe(true);
  reply(1, ['new']);
  reply(0, ['old']);
  expect(list.getSnapshot()).toEqual({ state: 'data', rows: ['new'], refreshing: false });
});

test.each([
  ['no data', { kind: 'refused', infoID: 'EGN004' }, 'empty'],
  ['a refusal', { kind: 'refused', infoID: 'EGN002' }, 'failed'],
  ['a lost line', { kind: 'network' }, 'failed'],
] as const)('a first load answered with %s', (_, failure, state) => {
  const onFailure = vi.fn();
  const list = listOf({ onFailure });
  list.reload();
  fail(0, failure);
  expect(list.getSnapshot().state).toBe(state);
  expect(onFailure).toHaveBeenCalledTimes(state === 'failed' ? 1 : 0);
});

test('a list can take another refusal for "nothing there", and read figures from it', () => {
  const onEmpty = vi.fn();
  const list = listOf({ emptyInfoIDs: ['EGN002'], onEmpty });
  list.reload();
  const refusal = { kind: 'refused', infoID: 'EGN002', resp: { data: { pendingCount: '3' } } } as const;
  fail(0, refusal);
  expect(list.getSnapshot().state).toBe('empty');
  expect(onEmpty).toHaveBeenCalledWith(refusal);
  list.reload();
  fail(1, { kind: 'refused', infoID: 'EGN004' });
  expect(list.getSnapshot().state).toBe('failed');
});

test('a failed refresh leaves the rows; "no data" takes them away', () => {
  const list = listOf();
  list.reload();
  reply(0, ['row']);
  list.refresh();
  expect(list.getSnapshot()).toEqual({ state: 'data', rows: ['row'], refreshing: true });
  fail(1, { kind: 'timeout' });
  expect(list.getSnapshot()).toEqual({ state: 'data', rows: ['row'], refreshing: false });
  list.refresh();
  fail(2, { kind: 'refused', infoID: 'EGN004' });
  expect(list.getSnapshot()).toEqual({ state: 'empty', rows: [], refreshing: false });
});

test('rows kept from the list before never stand for one that failed', () => {
  const list = listOf({ keepRows: true });
  list.reload();
  reply(0, ['first list']);
  list.reload();
  expect(list.getSnapshot().rows).toEqual(['first list']);
  fail(1, { kind: 'network' });
  expect(list.getSnapshot()).toEqual({ state: 'failed', rows: [], refreshing: false });
});

test('polls after each reply until it is cancelled', () => {
  const list = listOf({ pollEvery: 1000 });
  list.reload();
  reply(0, ['a']);
  vi.advanceTimersByTime(1000);
  expect(sent).toHaveLength(2);
  reply(1, ['b']);
  list.cancel();
  vi.advanceTimersByTime(5000);
  expect(sent).toHaveLength(2);
  expect(list.getSnapshot().rows).toEqual(['b']);
});
