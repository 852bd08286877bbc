import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { URL_PATHS } from '@/constants/urlPaths';
import { beginLoginEpoch } from '@/services/api/sessionExpiry';
import { backMustWait } from '@/services/api/writeLocks';
import { rootStore } from '@/store/rootStore';
import type { PayInRequest } from '../fundsRecords';
import { payment } from './payment';

const echoDetails = { pgOrderId: 'order_1', merchantTransNo: 'T1', more: 'of the server’s own' };
const plain = { amount: '50000', email: 'a@b.c', contact: '9', method: 'any', currency: 'INR' };
const proof = { razorpay_payment_id: 'pay_1', razorpay_order_id: 'order_1', razorpay_signature: 'abc' };
const request = (type: string) => ({ type, vpa: 'asha@banyan', amount: '0500' }) as PayInRequest;

let posts: unknown[];
let postIsAnswered: boolean;

vi.mock('@/platform/notifications', () => ({ clearShownNotifications: () => {} }));
vi.mock('@/platform/network', () => ({ networkState: async () => ({ type: 'wifi' }) }));
vi.mock('@/services/api/transport', () => ({
  sendCall: async (path: string, body: string) => {
    if (path !== URL_PATHS.POST_TRANSACTION)
      return {
        response: { data: { status: 'true', echoDetails, pgData: { ...plain, bank: 'B', vpa: 'v' } } },
      };
    posts.push(JSON.parse(body).request.data);
    return postIsAnswered ? { response: { data: { msg: 'Added' } } } : { failure: { kind: 'timeout' } };
  },
}));

beforeEach(() => {
  vi.useFakeTimers();
  beginLoginEpoch();
  posts = [];
  postIsAnswered = true;
});
afterEach(() => vi.useRealTimers());

async function checkoutFor(type: string) {
  void payment.pay(request(type));
  await vi.advanceTimersByTimeAsync(0);
  const state = payment.getSnapshot();
  if (state.stage !== 'checkout') throw new Error(`No checkout, but ${state.stage}`);
  return state.page;
}

const isHeld = () => [backMustWait(), rootStore.getState().fundsStore.razorpayOpen];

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

test('an unanswered outcome is posted five times; then it can be posted again, but not paid again', async () => {
  postIsAnswered = false;
  (await checkoutFor('upi')).hear(JSON.stringify({ result: { ...proof, extra: 1 } }));
  await vi.advanceTimersByTimeAsync(4000);
  expect([posts.length, ...isHeld()]).toEqual([3, true, true]);
  await vi.runAllTimersAsync();
  expect([posts.length, ...isHeld()]).toEqual([5, false, false]);

  payment.closeResult();
  await payment.pay(request('upi'));
  postIsAnswered = true;
  payment.postAgain();
  payment.postAgain();
  await vi.runAllTimersAsync();
  expect(posts).toEqual(Array(6).fill({ status: 'true', pgPayload: proof, echoDetails }));
  expect(payment.getSnapshot()).toMatchObject({ result: { posted: true, message: 'Added', amount: '0500' } });
});

test('nothing of a payment reaches the next login', async () => {
  postIsAnswered = false;
  (await checkoutFor('upi')).hear(JSON.stringify({ result: proof }));
  await vi.advanceTimersByTimeAsync(500);
  beginLoginEpoch();
  await vi.runAllTimersAsync();
  expect([posts.length, payment.getSnapshot().stage, ...isHeld()]).toEqual([1, 'choosing', false, false]);
});
