import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { URL_PATHS } from '@/constants/urlPaths';
import type { CheckoutPage } from '@/platform/checkout';
import { answerShield } from '@/services/api/answerShield';
import { beginLoginEpoch } from '@/services/api/sessionExpiry';
import { isBackBlocked } from '@/services/api/writeLocks';
import { placeUser, replaceUser, updateCurrentUser } from '@/services/userPreferences/userPreferences';
import { loginDetails } from '@/store/loginStore';
import { rootStore } from '@/store/rootStore';
import type { PayInRequest } from '../fundsRecords';
import { payment, storedUpiID } from './payment';

const echoDetails = { pgOrderId: 'order_1', merchantTransNo: 'T1', more: 'of the server’s own' };
const plain = { amount: '50000', email: 'a@b.c', contact: '9', method: 'any', currency: 'INR' };
const proof = { razorpay_payment_id: 'pay_1', razorpay_order_id: 'order_1', razorpay_signature: 'abc' };
const request = (type: string) => ({ type, vpa: 'asha@banyan', amount: '0500' }) as PayInRequest;

let posts: unknown[];
let postIsAnswered: boolean;
/** Milliseconds. */
let postTakes: number;
let failure: object;
const secrets = new Map<string, string>();
const stored = new Map<string, string>();

vi.mock('@/platform/notifications', () => ({ clearShownNotifications: () => {} }));
vi.mock('@/platform/secureStorage', () => ({
  readSecret: async (name: string) => secrets.get(name),
  storeSecret: async (name: string, value: string) => secrets.set(name, value),
  removeSecret: async (name: string) => secrets.delete(name),
}));
vi.mock('@/platform/storage', () => ({
  getItem: async (key: string) => stored.get(key),
  storeItem: async (key: string, value: string) => stored.set(key, value),
}));
vi.mock('@/platform/network', () => ({ networkState: async () => ({ type: 'wifi' }) }));
vi.mock('@/services/api/transport', () => ({
  sendCall: async ({ path }: { path: string }, body: string) => {
    if (path !== URL_PATHS.POST_TRANSACTION)
      return {
        response: { data: { status: 'true', echoDetails, pgData: { ...plain, bank: 'B', vpa: 'v' } } },
      };
    posts.push(JSON.parse(body).request.data);
    if (postTakes > 0) await new Promise((resume) => setTimeout(resume, postTakes));
    return postIsAnswered ? { response: { data: { msg: 'Added' } } } : { failure };
  },
}));

function logIn(loginId: string) {
  rootStore.dispatch(loginDetails({ loginId } as Parameters<typeof loginDetails>[0]));
  beginLoginEpoch();
  return payment.recall();
}

beforeEach(async () => {
  vi.useFakeTimers();
  secrets.clear();
  stored.clear();
  await logIn('ASHA');
  failure = { kind: 'timeout' };
  posts = [];
  postIsAnswered = true;
  postTakes = 0;
});
afterEach(() => vi.useRealTimers());

const openScreen = () => {};

async function checkoutFor(type: string) {
  void payment.pay(request(type), openScreen);
  await vi.advanceTimersByTimeAsync(0);
  const state = payment.getSnapshot();
  if (state.stage !== 'checkout') throw new Error(`No checkout, but ${state.stage}`);
  return state.page;
}

test.each([
  ['upi', { bank: 'B', vpa: 'v' }],
  ['netbanking', { bank: 'B' }],
  ['netBanking', {}],
])('the checkout for "%s" is told %j', async (type, told) => {
  const { address } = await checkoutFor(type);
  const options = JSON.parse(decodeURIComponent(address.split('#')[1] ?? ''));
  expect(options).toEqual({ order_id: 'order_1', key_id: 'sandbox', ...plain, ...told });
});

test('the gateway’s failure is passed on whole, and chatter is no outcome', async () => {
  const page = await checkoutFor('upi');
  for (const message of ['ready', 'null', '{"height":3}', '{"error":{"code":2}}']) page.hear(message);
  await vi.runAllTimersAsync();
  expect(posts).toEqual([{ status: 'false', pgPayload: { description: { code: 2 } }, echoDetails }]);
});

test.each([
  ['unanswered', { kind: 'timeout' }],
  ['refused', { kind: 'refused', infoID: 'EGN002', infoMsg: 'Request Failed' }],
])('an outcome that is %s five times can be posted again, but not paid again', async (_, how) => {
  failure = how;
  postIsAnswered = false;
  (await checkoutFor('upi')).hear(JSON.stringify({ result: { ...proof, extra: 1 } }));
  await vi.advanceTimersByTimeAsync(4000);
  expect([posts.length, isBackBlocked()]).toEqual([3, true]);
  await vi.runAllTimersAsync();
  expect([posts.length, isBackBlocked()]).toEqual([5, false]);

  await payment.pay(request('upi'), openScreen);
  postIsAnswered = true;
  payment.postAgain();
  payment.postAgain();
  await vi.runAllTimersAsync();
  expect(posts).toEqual(Array(6).fill({ status: 'true', pgPayload: proof, echoDetails }));
  expect(payment.getSnapshot()).toMatchObject({
    end: 'paid',
    isOpen: false,
    message: 'Added',
    amount: '0500',
  });
});

test('a silent server holds whoever has paid for one call only', async () => {
  postIsAnswered = false;
  postTakes = 30_000;
  (await checkoutFor('upi')).hear(JSON.stringify({ result: proof }));
  await vi.advanceTimersByTimeAsync(postTakes);
  expect([posts.length, isBackBlocked()]).toEqual([1, false]);
  expect(payment.getSnapshot()).toMatchObject({ end: 'unconfirmed', isOpen: true });
});

test.each([
  ['only in the checkout', false],
  ['after it', true],
])('whether the result is shielded from whoever has tapped %s: %j', async (_, isShielded) => {
  postTakes = 100;
  const page = await checkoutFor('upi');
  if (!isShielded) answerShield.noteTry();
  page.hear(JSON.stringify({ result: proof }));
  await vi.advanceTimersByTimeAsync(50);
  if (isShielded) answerShield.noteTry();
  await vi.advanceTimersByTimeAsync(50);
  expect([payment.getSnapshot(), answerShield.getSnapshot()]).toMatchObject([{ end: 'paid' }, isShielded]);
  await vi.advanceTimersByTimeAsync(1000);
  expect(answerShield.getSnapshot()).toBe(false);
});

test('a proof outlasts the session, for its own client alone', async () => {
  postIsAnswered = false;
  (await checkoutFor('upi')).hear(JSON.stringify({ result: proof }));
  await vi.advanceTimersByTimeAsync(500);

  expect(await logIn('RAVI')).toBeUndefined();
  await vi.runAllTimersAsync();
  expect([posts.length, payment.getSnapshot().stage, isBackBlocked()]).toEqual([1, 'none', false]);

  // The server takes the login ID in any spelling.
  expect(await logIn('asha')).toMatchObject({ transactionID: 'T1', amount: '0500' });
  postIsAnswered = true;
  payment.postAgain();
  await vi.runAllTimersAsync();
  expect(posts).toEqual(Array(2).fill({ status: 'true', pgPayload: proof, echoDetails }));
  expect(await logIn('ASHA')).toBeUndefined();
});

test('a checkout that is left after its session tells the next client nothing', async () => {
  const page = await checkoutFor('upi');
  await logIn('RAVI');
  page.leave();
  await vi.runAllTimersAsync();
  expect(payment.getSnapshot()).toEqual({ stage: 'none' });
});

test('what the gateway calls failed is shown at once, while the broker is still told', async () => {
  postIsAnswered = false;
  const fail = async () => {
    (await checkoutFor('upi')).hear('{"error":"declined"}');
    await vi.advanceTimersByTimeAsync(0);
    expect(payment.getSnapshot()).toMatchObject({ end: 'failed', isOpen: false });
    expect(isBackBlocked()).toBe(false);
  };
  await fail();
  await vi.runAllTimersAsync();
  expect(posts).toHaveLength(5);

  await fail();
  expect(await logIn('ASHA')).toBeUndefined();
  await vi.runAllTimersAsync();
  expect(posts).toHaveLength(6);
});

test.each([
  ['the client leaves', (page: CheckoutPage) => page.leave()],
  ['the session ends', () => beginLoginEpoch()],
])(
  'when %s before the gateway has spoken, nothing is posted and no other payment begins until the client gives it up',
  async (_, end) => {
    end(await checkoutFor('upi'));
    await vi.runAllTimersAsync();
    await payment.pay(request('upi'), openScreen);
    expect(payment.getSnapshot()).toMatchObject({ end: 'interrupted', transactionID: 'T1', amount: '0500' });
    expect(posts).toEqual([]);
    payment.giveUp();
    await checkoutFor('upi');
  },
);

test('a UPI ID is kept for its own client, also when an expired password is replaced', async () => {
  const names = (LOGINID: string) => ({ USERNAME: LOGINID, LOGINID });
  const tabs = { showGtcTab: false, showBasketTab: false, showEsipTab: false };
  await placeUser({ ...names('ASHA'), ...tabs }, 'secret');
  // By an earlier version of the app.
  await updateCurrentUser(() => ({ UPI_ID: 'asha@old' }));
  expect(await storedUpiID()).toBe('asha@old');
  await checkoutFor('upi');
  expect(await storedUpiID()).toBe('asha@banyan');

  await placeUser({ ...names('RAVI'), ...tabs }, 'secret');
  await logIn('RAVI');
  expect(await storedUpiID()).toBeUndefined();

  await replaceUser(names('asha'), 'new secret');
  await logIn('asha');
  expect(await storedUpiID()).toBe('asha@banyan');
});
