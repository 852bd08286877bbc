import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { coverApp } from '@/platform/appState.web';
import { CallGroup } from './CallGroup';
import { KeptReply } from './KeptReply';
import type { RequestOptions } from './placeRequest';
import { serverCall } from './serverCall';
import { beginLoginEpoch } from './sessionExpiry';
import { announceWritten } from './writeLocks';

interface Sent extends RequestOptions<string> {
  canceled?: boolean;
}

/** Calls whose answers the test gives. */
const sent = vi.hoisted(() => [] as Sent[]);
vi.mock('./placeRequest', () => ({
  placeRequest: (_call: object, _data: object, options: Sent) => {
    const call: Sent = { ...options };
    sent.push(call);
    return { cancel: () => (call.canceled = true) };
  },
}));

const network = vi.hoisted(() => ({ change: () => {} }));
vi.mock('@/platform/network', () => ({ onReconnect: (listener: () => void) => (network.change = listener) }));

const FILTERS = new KeptReply(({ ask }) => ask(serverCall<object, string>('/Filters'), {}), 'funds');

/** A screen that needs the filters. */
function need(how: 'kept' | 'renewed' = 'kept') {
  const calls = new CallGroup();
  const got: string[] = [];
  calls[how](FILTERS).then(
    (filters) => got.push(filters),
    () => got.push('failed'),
  );
  return { got, leave: () => calls.cancel() };
}

async function answer(data?: string, call = sent.at(-1)) {
  if (data) call?.onSuccess({ data });
  else call?.onFailure({ kind: 'timeout' });
  await vi.advanceTimersByTimeAsync(0);
}

beforeEach(() => {
  // Not `performance`, or its time would start anew, while the app still knows when an earlier test came back.
  vi.useFakeTimers({
    now: Date.UTC(2026, 0, 1, 18, 29),
    toFake: ['Date', 'setTimeout', 'clearTimeout'],
  });
  sent.length = 0;
  beginLoginEpoch();
});
afterEach(() => vi.useRealTimers());

test('all who need it wait for one call, and later ones get the copy', async () => {
  const [one, other] = [need(), need()];
  await answer('a');
  const late = need();
  await vi.advanceTimersByTimeAsync(0);
  expect([one.got, other.got, late.got, sent.length]).toEqual([['a'], ['a'], ['a'], 1]);
});

test('the call ends when the last of them has left, and the next one asks again', async () => {
  const [one, other] = [need(), need()];
  one.leave();
  one.leave();
  expect(sent[0]?.canceled).toBeUndefined();
  other.leave();
  expect(sent[0]?.canceled).toBe(true);
  const next = need();
  await answer('old', sent[0]);
  await answer('new');
  expect([one.got, other.got, next.got]).toEqual([[], [], ['new']]);
});

test.each<[string, () => void, number]>([
  ['a failure', () => {}, 2],
  ['midnight in India', () => vi.setSystemTime(Date.UTC(2026, 0, 1, 18, 31)), 2],
  ['the end of the session', beginLoginEpoch, 2],
  ['a write that may have changed it', () => announceWritten(['funds'], 'unknown'), 2],
  ['another write', () => announceWritten(['alerts'], 'done'), 1],
  ['some minutes', () => vi.setSystemTime(Date.UTC(2026, 0, 1, 18, 29, 50)), 1],
])('after %s it is loaded again if it is outdated', async (what, happen, calls) => {
  need();
  await answer(what === 'a failure' ? undefined : 'a');
  happen();
  need();
  expect(sent.length).toBe(calls);
});

test.each([
  ['the session', beginLoginEpoch],
  ['a write', () => announceWritten(['funds'], 'done')],
])('an answer from before %s has ended is not kept', async (_, end) => {
  need();
  end();
  const next = need('renewed');
  await answer('new');
  await answer('old', sent[0]);
  expect([next.got, FILTERS.getSnapshot()]).toEqual([['new'], 'new']);
});

test.each<[string, () => void]>([
  [
    'has been away',
    () => {
      coverApp(true);
      coverApp(false);
    },
  ],
  ['is on another network', () => network.change()],
])('whoever %s does not wait for a call from before', async (_, comeBack) => {
  const old = need('renewed');
  comeBack();
  const next = [need('renewed'), need('renewed')];
  await answer('new');
  expect([old.got, ...next.map(({ got }) => got), sent.length]).toEqual([[], ['new'], ['new'], 2]);
  await answer(undefined, sent[0]);
  expect([old.got, FILTERS.getSnapshot()]).toEqual([['failed'], 'new']);
});
