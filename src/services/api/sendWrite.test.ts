import { setImmediate as settled } from 'node:timers/promises';
import { beforeEach, expect, test, vi } from 'vitest';
import { saveLoginID } from '@/store/loginStore';
import { rootStore } from '@/store/rootStore';
import { answerShield } from './answerShield';
import { CallFailed } from './ask';
import type { RequestFailure, RequestOptions } from './placeRequest';
import type { Outcome } from './readReply';
import { sendWrite } from './sendWrite';
import { serverCall } from './serverCall';
import { NotSent, serverWrite } from './serverWrite';
import { beginLoginEpoch } from './sessionExpiry';
import { isBackBlocked, onWritten } from './writeLocks';

interface Reply {
  receipt: { no: string };
  why?: string;
}

const phone = vi.hoisted(() => ({
  line: 'wifi',
  notes: [] as string[],
  sent: [] as { data: object; answer: RequestOptions<object> }[],
}));
vi.mock('@/platform/network', () => ({ networkState: async () => ({ type: phone.line }) }));
vi.mock('./placeRequest', () => ({
  placeRequest: (_call: unknown, data: object, answer: RequestOptions<object>) =>
    phone.sent.push({ data, answer }),
}));

vi.mock('./writeNotes', () => ({
  noteWrite: (client: string, { text }: { text: string }) => {
    phone.notes.push(`${client} | ${text}`);
    return {
      end: (ending: string) => phone.notes.push(ending),
      remove: () => phone.notes.push('told'),
    };
  },
}));

const call = serverCall<{ amount: number }, Reply>('/Test/Pay');
const keep = vi.fn();
const written = vi.fn();
const pay = serverWrite(call, {
  about: ({ amount }) => `Payment of ${amount}`,
  doneText: ({ receipt }) => `Paid: ${receipt.no}`,
  refusal: ({ why }) => why,
  changes: ['funds'],
  blocksBack: true,
  keep,
});
onWritten('funds', written);

async function answer(result: RequestFailure | { data: object }) {
  await settled();
  const last = phone.sent.at(-1)?.answer;
  if ('kind' in result) last?.onFailure(result);
  else last?.onSuccess(result);
}
const PAID = { data: { receipt: { no: '7' } } };

beforeEach(() => {
  rootStore.dispatch(saveLoginID('ASHA'));
  beginLoginEpoch();
  Object.assign(phone, { line: 'wifi', sent: [], notes: [] });
  vi.resetAllMocks();
});

test.each<[RequestFailure | { data: object }, string]>([
  [PAID, 'done'],
  [{ kind: 'refused', infoID: 'EGN002', infoMsg: 'No' }, 'refused'],
  [{ data: { why: 'Closed' } }, 'refused'],
  [{ kind: 'status', status: 403 }, 'refused'],
  [{ kind: 'status', status: 502 }, 'unknown'],
  [{ kind: 'timeout' }, 'unknown'],
  [{ kind: 'network' }, 'unknown'],
  [{ kind: 'unreadable' }, 'unknown'],
  [{ kind: 'refused', infoMsg: 'An answer without a verdict' }, 'unknown'],
  [{ data: {} }, 'unknown'],
])('%j is %s', async (result, kind) => {
  const outcome = sendWrite(pay, { amount: 5 });
  await answer(result);
  expect((await outcome)?.kind).toBe(kind);
  expect(phone.sent).toHaveLength(1);
  expect(keep).toHaveBeenCalledTimes(kind === 'done' ? 1 : 0);
  expect(written).toHaveBeenCalledTimes(kind === 'refused' ? 0 : 1);
});

test.each([
  ['Done a moment ago.', 'Done a moment ago.'],
  ['', 'You have just placed the same order. Check your orders.'],
])('a repeated order is told, by the server’s message if there is one: "%s"', async (infoMsg, told) => {
  const outcome = sendWrite(pay, { amount: 5 });
  await answer({ kind: 'refused', infoID: 'EGN005', infoMsg: infoMsg || 'A default', resp: { infoMsg } });
  expect(await outcome).toMatchObject({ kind: 'refused', infoMsg: told });
});

test.each([
  [undefined, 'error'],
  ['info', 'info'],
])('a write’s own toast mode gives way to the server’s (%s)', async (toastMode, told) => {
  const outcome = sendWrite({ ...pay, toastMode: 'error' }, { amount: 5 });
  await answer({ kind: 'refused', infoID: 'EGN002', infoMsg: 'No', toastMode });
  expect(await outcome).toMatchObject({ toastMode: told });
});

test('keeps a write back while the phone is offline', async () => {
  phone.line = 'none';
  expect(await sendWrite(pay, { amount: 5 })).toMatchObject({ kind: 'notSent' });
  expect(phone.sent).toEqual([]);
});

test('holds its lock and the way back from the press to the answer; another row has its own lock', async () => {
  let isInView = false;
  const first = sendWrite(pay, { amount: 5 }, { isInView: () => isInView });
  expect(await sendWrite(pay, { amount: 6 })).toBeUndefined();
  expect(isBackBlocked()).toBe(false);
  isInView = true;
  expect(isBackBlocked()).toBe(true);
  await answer(PAID);
  expect(await first).toMatchObject({ kind: 'done', text: 'Paid: 7' });
  expect(isBackBlocked()).toBe(false);

  void sendWrite(pay, { amount: 7 }, { id: 'a' });
  void sendWrite(pay, { amount: 8 }, { id: 'b' });
  await settled();
  expect(phone.sent.map(({ data }) => data)).toEqual([{ amount: 5 }, { amount: 7 }, { amount: 8 }]);
});

test.each([
  { isShielded: false, why: 'they tapped before' },
  { isShielded: false, why: 'they have left', isInView: false },
  { isShielded: false, why: 'it moves no money', blocksBack: false },
  { isShielded: true, why: 'they tapped meanwhile' },
])('whether a client has a second to read the answer: %j', async ({ isShielded, why, ...how }) => {
  const { blocksBack = true, isInView = true } = how;
  answerShield.noteTry();
  const paid = sendWrite({ ...pay, blocksBack }, { amount: 5 }, { isInView: () => isInView });
  if (why !== 'they tapped before') answerShield.noteTry();
  await answer(PAID);
  await paid;
  expect(answerShield.getSnapshot()).toBe(isShielded);
});

test('stays done when the phone fails to keep it', async () => {
  keep.mockRejectedValue(new Error('disk full'));
  const outcome = sendWrite(pay, { amount: 5 });
  await answer(PAID);
  expect((await outcome)?.kind).toBe('done');
});

test('gives the next login neither the reply nor the lock of the last', async () => {
  const old = sendWrite(pay, { amount: 5 });
  await settled();
  beginLoginEpoch();
  void sendWrite(pay, { amount: 6 });
  expect(await old).toBeUndefined();
  phone.sent[0]?.answer.onSuccess(PAID);
  await settled();
  expect(keep).not.toHaveBeenCalled();
  expect(phone.sent).toHaveLength(2);
  expect(isBackBlocked()).toBe(true);
});

test.each([
  [new NotSent('changed', 'There are enough.'), 'There are enough.'],
  [new CallFailed({ kind: 'refused', infoMsg: 'Closed for today.' }), 'Closed for today.'],
  [new Error('timeout'), 'The latest state could not be loaded, so nothing was sent. Please try again.'],
])('sends nothing when its data can’t be made, and says why: %s', async (error, infoMsg) => {
  const outcome = await sendWrite(pay, () => Promise.reject(error));
  expect(outcome).toMatchObject({ kind: 'notSent', infoMsg });
  expect(phone.sent).toEqual([]);
});

const BEGUN =
  'ASHA | Payment of 5: No answer from the server. This may have gone through. Please check before you try again.';
const LEFT = 'Payment of 5: You left before this could be sent, so nothing was sent.';
const EXPIRED = 'Payment of 5: Your session had expired, so this was not carried out.';

test('what ends the reading before a write is its outcome, and nothing is sent', async () => {
  const onLeave = vi.fn<(listener: () => void) => () => void>(() => () => {});
  const reading = { seen: { amount: 5 }, onLeave };
  let fail = (_reason: Error) => {};
  const newest = () =>
    new Promise<{ amount: number }>((_, reject) => {
      fail = reject;
    });
  const left = sendWrite(pay, newest, reading);
  await settled();
  expect(isBackBlocked()).toBe(false);
  // A load is cancelled when its screen is left.
  fail(new Error('canceled'));
  onLeave.mock.lastCall?.[0]();
  expect(await left).toMatchObject({ kind: 'notSent', reason: 'left', infoMsg: LEFT });
  const expired = sendWrite(pay, newest, reading);
  await settled();
  beginLoginEpoch();
  expect(await expired).toBeUndefined();
  expect(phone.notes).toEqual([BEGUN, LEFT, BEGUN, EXPIRED]);
  expect(phone.sent).toEqual([]);
});

test('a write that needs no reading keeps the client from the press, and doesn’t ask whether they have left', async () => {
  const onLeave = vi.fn();
  const sent = sendWrite(pay, { amount: 5 }, { onLeave });
  expect(isBackBlocked()).toBe(true);
  await answer(PAID);
  expect((await sent)?.kind).toBe('done');
  expect(onLeave).not.toHaveBeenCalled();
});

test.each<[string, Outcome, string]>([
  ['was carried out', { response: { data: PAID.data } }, 'Payment of 5: Paid: 7'],
  ['was refused because of its session', { failure: { kind: 'refused', infoID: 'EGN003' } }, EXPIRED],
  ['was never sent', { failure: { kind: 'canceled' } }, 'told'],
])('a write whose session ended first %s: the note for its client says so', async (_, late, told) => {
  void sendWrite(pay, { amount: 5 });
  await settled();
  beginLoginEpoch();
  phone.sent[0]?.answer.onLate?.(late);
  // Nobody else gets the answer, but it was sent.
  phone.sent[0]?.answer.onFailure({ kind: 'canceled' });
  await settled();
  expect(phone.notes).toEqual([BEGUN, told]);
});

test('a note goes once the client has been told', async () => {
  const sent = sendWrite(pay, { amount: 5 });
  await answer(PAID);
  (await sent)?.isTold();
  expect(phone.notes).toEqual([BEGUN, 'Payment of 5: Paid: 7', 'told']);
});
