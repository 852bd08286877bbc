/*
 * Pays an order through the real route on an in-process fastify server and checks which variants
 * of the returned proof hold.
 */
import fastify from 'fastify';
import { expect, test } from 'vitest';
import { gatewayRoutes, openGatewayOrder, provesPayment } from './gateway';

test('only the gateway’s own signature proves a payment, and only for its own order', async () => {
  const server = fastify();
  gatewayRoutes(server);
  const [order, another] = [openGatewayOrder(), openGatewayOrder()];
  const payload = { order_id: order, key_id: 'sandbox' };
  const { result } = (await server.inject({ method: 'POST', url: '/pages/checkout/pay', payload })).json();

  expect(provesPayment(result, order)).toBe(true);
  expect(provesPayment({ ...result, razorpay_signature: 'forged' }, order)).toBe(false);
  // The order ID matches here, so the test passes only if the signature itself is tied to the
  // first order.
  expect(provesPayment({ ...result, razorpay_order_id: another }, another)).toBe(false);
  expect(provesPayment(undefined, order)).toBe(false);
});
