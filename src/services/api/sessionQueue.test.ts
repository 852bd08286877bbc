import { beforeEach, expect, test, vi } from 'vitest';
import { URL_PATHS } from '@/constants/urlPaths';
import { replaceExpiredPassword } from '@/services/session/accountWrites';
import { feedLogon, needsPassword } from '@/services/session/passwordNeed';
import { loginRequest, twoFactorRequest } from '@/services/session/sessionCalls';
import { placeRequest } from './placeRequest';
import type { Outcome } from './readReply';
import { sendWrite } from './sendWrite';
import { serverCall } from './serverCall';
import { serverWrite } from './serverWrite';
import { beginLoginEpoch, setExpiryHandler } from './sessionExpiry';

const server = vi.hoisted(() => ({ sent: [] as { path: string; answer(outcome: Outcome): void }[] }));

vi.mock('./transport', () => ({
  sendCall: ({ path }: { path: string }) =>
    new Promise<Outcome>((answer) => {
      server.sent.push({ path, answer });
    }),
}));
vi.mock('@/platform/storage', () => {
  const stored = new Map<string, string>();
  return {
    getItem: async (key: string) => stored.get(key),
    storeItem: async (key: string, value: string) => void stored.set(key, value),
    removeItem: async (key: string) => void stored.delete(key),
  };
});
const clearCookies = vi.hoisted(() => vi.fn());
vi.mock('@/platform/cookies', () => ({ clearCookies }));
vi.mock('@/services/streaming/manager', () => ({ streamingManager: { start: vi.fn(), stop: vi.fn() } }));

const ACCEPTED: Outcome = { response: { data: { userName: 'Asha', logonStatus: 'OK' } } };
const REFUSED: Outcome = { failure: { kind: 'refused', infoID: 'EGN002', infoMsg: 'Wrong password' } };
const LOST: Outcome = { failure: { kind: 'network' } };

const isSent = (count: number) => expect.poll(() => server.sent.length).toBe(count);
const aWhile = () => new Promise((resume) => setTimeout(resume, 20));
const logIn = (options: { isWanted?: () => boolean; onSuccess?: () => unknown } = {}, userID = 'VIKRAM') => {
  const onFailure = vi.fn();
  placeRequest(loginRequest, { userID, password: 'secret' }, { onSuccess() {}, ...options, onFailure });
  return onFailure;
};

beforeEach(() => {
  server.sent = [];
  setExpiryHandler(() => {});
});

test('a login waits until the phone has stored what the answer before it has changed', async () => {
  let store = () => {};
  const stored = new Promise<void>((resolve) => {
    store = resolve;
  });
  logIn({ onSuccess: () => stored });
  logIn();
  await isSent(1);
  server.sent[0]?.answer(ACCEPTED);
  await aWhile();
  expect(server.sent).toHaveLength(1);

  store();
  await isSent(2);
  server.sent[1]?.answer(ACCEPTED);
});

test('a login waits for what the last client was still changing', async () => {
  void sendWrite(
    serverWrite(serverCall<object, object>('/Order/NewOrder'), { about: 'Order', doneText: 'Placed' }),
    {},
  );
  await isSent(1);
  beginLoginEpoch();
  logIn();
  await aWhile();
  expect(server.sent).toHaveLength(1);

  server.sent[0]?.answer(LOST);
  await isSent(2);
  server.sent[1]?.answer(ACCEPTED);
});

test.each([
  ['a lost connection', LOST],
  ['the time-out', { failure: { kind: 'timeout' } }],
  ['an expired session, of which its caller never hears', { failure: { kind: 'refused', infoID: 'EGN003' } }],
] as const)('%s lets the next call go', async (_, outcome) => {
  placeRequest(twoFactorRequest, { token: '1' }, { onSuccess() {}, onFailure() {} });
  await isSent(1);
  server.sent[0]?.answer(outcome);
  await aWhile();
  logIn();
  await isSent(2);
  server.sent[1]?.answer(ACCEPTED);
});

test.each([
  ['whose screen was left', { isWanted: () => false }, () => {}],
  ['whose login is over', {}, beginLoginEpoch],
])('a waiting call %s is never sent', async (_, options, meanwhile) => {
  logIn();
  await isSent(1);
  const onFailure = logIn(options);
  meanwhile();
  server.sent[0]?.answer(ACCEPTED);

  await expect.poll(() => onFailure.mock.calls).toEqual([[{ kind: 'canceled' }]]);
  expect(server.sent).toHaveLength(1);
});

const ended = (logonStatus: string): Outcome => ({ response: { data: { logonStatus } } });

test.each([
  ['lost', LOST, true],
  ['refused', REFUSED, false],
  ['blocked', ended('ACCOUNT_BLOCKED'), false],
  ['stopped by an expired password', ended('PASSWORD_EXPIRED'), true],
])("after one client's late reset the next one's login is %s", async (_, outcome, inDoubt) => {
  void sendWrite(replaceExpiredPassword, { userID: 'ASHA', password: 'old', newPwd: 'new' });
  await isSent(1);
  const onSuccess = vi.fn();
  const onFailure = logIn({ onSuccess });
  server.sent[0]?.answer(ACCEPTED);
  await isSent(2);
  expect(server.sent[1]?.path).toBe(URL_PATHS.LOGIN);
  server.sent[1]?.answer(outcome);
  await expect.poll(() => [...onSuccess.mock.calls, ...onFailure.mock.calls]).toHaveLength(1);

  expect(await needsPassword()).toBe(inDoubt);
  expect((await feedLogon(() => true)) === undefined).toBe(inDoubt);
});

test('a login begins without the cookies of the client before, and its next step keeps its own', async () => {
  clearCookies.mockClear();
  const cleared: number[] = [];
  const answer = async (outcome: Outcome) => {
    await isSent(cleared.length + 1);
    cleared.push(clearCookies.mock.calls.length);
    server.sent.at(-1)?.answer(outcome);
  };
  logIn({}, 'MEERA');
  await answer(ACCEPTED);
  void sendWrite(replaceExpiredPassword, { userID: 'MEERA', password: 'old', newPwd: 'new' });
  await answer(ACCEPTED);
  logIn({}, 'ASHA');
  await answer(REFUSED);
  await aWhile();
  // Meera comes back by the device lock, and leaves again.
  beginLoginEpoch();
  logIn({}, 'ASHA');
  await answer(ACCEPTED);
  expect(cleared).toEqual([1, 1, 2, 3]);
});
