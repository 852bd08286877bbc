/*
 * Plays the payment gateway: an order is opened, paid through the route that the checkout page
 * posts to, and proved afterwards by a signature over order and payment. An order must be opened
 * first, since the route accepts only those found in the shared map. The map and the signing key
 * live in memory, so a restart voids every order and proof.
 */
import { createHmac, randomBytes } from 'node:crypto';
import type { FastifyInstance } from 'fastify';
import { ENVIRONMENT } from '@/constants/environment';
import type { PaymentProof } from '@/platform/checkout';
import type { WebPage } from './feature';
import { onEveryPhone } from './pages';

/** With it the payment gateway signs a payment, and the broker checks the signature. */
const SECRET = randomBytes(32);

/** The payment ID by order. Undefined until it is paid. */
const payments = new Map<string, string | undefined>();

/**
 * Seven random bytes make 14 hex digits after the kind and an underscore.
 */
const newID = (kind: string) => `${kind}_${randomBytes(7).toString('hex')}`;
const sign = (order: string, payment: string) =>
  createHmac('sha256', SECRET).update(`${order}|${payment}`).digest('hex');

export function openGatewayOrder(): string {
  const order = newID('order');
  // Stored as undefined, so that `has` knows the order while `get` still shows it as unpaid.
  payments.set(order, undefined);
  return order;
}

/** Whether the gateway has signed that the order was paid. */
export function provesPayment(proof: PaymentProof | undefined, order: string): boolean {
  // Without a proof the left side is undefined, which equals no order, so the signature is
  // computed only when there is one.
  return (
    proof?.razorpay_order_id === order && proof.razorpay_signature === sign(order, proof.razorpay_payment_id)
  );
}

export function gatewayRoutes(server: FastifyInstance): void {
  for (const path of onEveryPhone('/pages/checkout/pay')) {
    server.post<{ Body: { order_id: string; key_id: string } }>(path, ({ body: { order_id, key_id } }) => {
      // A refusal goes out with the normal status, because the page passes on whatever JSON it
      // receives.
      if (key_id !== ENVIRONMENT.PAYMENT_KEY_ID || !payments.has(order_id))
        return { error: { code: 'BAD_REQUEST', description: 'There is no such order.' } };
      // Paying twice keeps the first payment ID, so a repeated request gets the same proof.
      const payment = payments.get(order_id) ?? newID('pay');
      payments.set(order_id, payment);
      const result: PaymentProof = {
        razorpay_payment_id: payment,
        razorpay_order_id: order_id,
        razorpay_signature: sign(order_id, payment),
      };
      return { result };
    });
  }
}

/**
 * The options arrive as JSON in the fragment of the address and are posted back whole on Pay. The
 * amount is in hundredths: 150050 in INR is shown as ₹1,500.50.
 */
export const CHECKOUT_PAGE: WebPage = {
  title: 'Sandbox payment gateway',
  body: `<p><b id="amount" style="font-size: 28px"></b><br><small id="way"></small></p>
  <p>No money moves here. Choose how this payment ends.</p>
  <button id="pay" class="main">Pay</button><button id="fail">Fail</button><button id="close">Close</button>
  <script>
    const options = JSON.parse(decodeURIComponent(location.hash.slice(1)));
    const part = (id) => document.getElementById(id);
    const tell = (outcome) => window.ReactNativeWebView
      ? window.ReactNativeWebView.postMessage(JSON.stringify(outcome))
      : parent.postMessage(JSON.stringify(outcome), location.origin);
    const fail = (code, description) => tell({ error: { code, description } });
    part('amount').textContent = (options.amount / 100).toLocaleString('en-IN', { style: 'currency', currency: options.currency });
    part('way').textContent = [options.method, options.vpa || options.bank].filter(Boolean).join(', ');
    part('fail').onclick = () => fail('DECLINED', 'The bank declined the payment.');
    part('close').onclick = () => fail('CANCELLED', 'Payment cancelled');
    part('pay').onclick = () =>
      fetch(location.pathname + '/pay', { method: 'POST', headers: { 'Content-Type': 'application/json' }, body: JSON.stringify(options) })
        .then((reply) => reply.json())
        .then(tell, () => fail('NETWORK', 'The gateway could not be reached.'));
  </script>`,
};
