/*
 * Places and modifies the four kinds of order. A small translator for each kind turns the fields
 * sent, which are text, into the terms of the books; place or modify then adds the instrument or
 * the filled quantity, calls the client's books and words the result. Only placing goes through
 * the duplicate check, which remembers one order for each client.
 */
import { answer, type ClientContext } from '@sandbox/answer';
import { priceText } from '@sandbox/books/money';
import type { Order, OrderRequest, OrderTerms, Product } from '@sandbox/books/records';
import type { Client } from '@sandbox/clients/accounts';
import { refuse } from '@sandbox/refusal';
import { ERROR_INFOID } from '@/constants/codes';
import {
  advanceModifyOrder,
  advanceNewOrder,
  type BracketTerms,
  type CoverOrderTerms,
  coverModifyOrder,
  type GtcTerms,
  gtcModifyOrder,
  gtcNewOrder,
  modifyOrder,
  newCoverOrder,
  newOrder,
  type RegularTerms,
  type OrderTerms as SentTerms,
} from '@/services/orders/orderCalls';
import type { OrderResult } from '@/services/orders/orderRecords';
import { amountOf, instrumentOf, type NamingOrder, orderNamed } from './orderTerms';

/**
 * Just the type is required, because each kind of order fills in a different part of the terms.
 */
type Terms = Pick<OrderTerms, 'type'> & Partial<OrderTerms>;

/**
 * Fields left empty become 0 here, and describe later words a price of 0 as the market price.
 */
const regular = (data: RegularTerms): Terms => ({
  type: data.orderType,
  price: amountOf(data.price),
  trigger: amountOf(data.trigPrice),
  disclosed: amountOf(data.discQty),
  validity: data.validity,
});

/**
 * An empty or zero stop price becomes undefined, so it is left unset and not taken for a price of
 * 0.
 */
const stopLoss = (data: { slPrice: string; slTrigPrice: string }) => ({
  stopTrigger: amountOf(data.slTrigPrice),
  stopPrice: amountOf(data.slPrice) || undefined,
});

/**
 * The pad's word is translated: 'Limit' becomes 'RL' and anything else 'RL MKT'. The other kinds
 * pass their order type on unchanged.
 */
const bracket = (data: BracketTerms): Terms => ({
  type: data.orderType === 'Limit' ? 'RL' : 'RL MKT',
  price: amountOf(data.price),
  protection: {
    ...stopLoss(data),
    target: amountOf(data.profitPrice),
    trail: amountOf(data.trailingSl) || undefined,
  },
});

const cover = (data: CoverOrderTerms): Terms => ({
  type: data.orderType,
  price: amountOf(data.firstLegPrice),
  protection: stopLoss(data),
});

const goodTill = (data: GtcTerms): Terms => ({ type: data.orderType, price: amountOf(data.price) });

/**
 * In milliseconds, as it is compared with a difference of two Date.now() values.
 */
const DUPLICATE_WITHIN = 2000;
/**
 * Keyed weakly, so an entry here does not keep a client object alive.
 */
const lastOrders = new WeakMap<Client, { text: string; at: number }>();

/**
 * The whole request is compared as text, so a change in a single field makes it a different order.
 * An order is remembered before the books see it, so one that they reject counts as well.
 */
function refuseDuplicate(client: Client, data: object): void {
  const order = { text: JSON.stringify(data), at: Date.now() };
  const last = lastOrders.get(client);
  // A refusal leaves the remembered time as it was, so repeating does not extend the wait. After
  // an order at 0 ms, a repeat at 1500 is refused and one at 2100 goes through.
  if (last?.text === order.text && order.at - last.at < DUPLICATE_WITHIN)
    refuse(ERROR_INFOID.DUPLICATE_ORDER, 'This order has just been placed.');
  lastOrders.set(client, order);
}

function describe({ id, side, quantity, instrument, price }: Order): string {
  const at = price ? priceText(price, instrument) : 'the market price';
  return `${side} ${quantity} ${instrument.underlying.symbol} at ${at}\nOrder ID ${id}`;
}

function place(
  kind: OrderRequest['kind'],
  data: SentTerms & { isAMO?: string },
  terms: Terms,
  { broker, client }: ClientContext,
): OrderResult {
  refuseDuplicate(client, data);
  // The fields after the spread win over those of the same name in the terms.
  const order = broker.booksOf(client).place({
    ...terms,
    kind,
    instrument: instrumentOf(broker.market, data.symObj),
    side: data.orderAction,
    product: data.productType as Product,
    quantity: amountOf(data.orderQty),
    afterMarket: data.isAMO === 'true',
  });
  // A rejection by the books is a normal answer with its own action and the reason as details, not
  // a refusal.
  if (order.status === 'rejected')
    return { action: 'REJECTED', status: 'Order Rejected', orderDetails: order.reason };
  if (order.status === 'queued')
    return { action: 'IN_QUEUE', status: 'Order in Queue', orderDetails: describe(order) };
  return { action: 'OK', status: 'Order Placed', orderDetails: describe(order) };
}

/** The quantity sent is what is to stay open. */
function modify(
  kind: Order['kind'],
  data: SentTerms & NamingOrder,
  terms: Terms,
  { broker, client }: ClientContext,
): OrderResult {
  const books = broker.booksOf(client);
  // orderNamed also makes sure that the order is of the expected kind, so a cover order cannot be
  // changed with bracket terms.
  const { id, filled } = orderNamed(books, data, kind);
  // The books expect the whole quantity: with 40 filled and 50 sent to stay open, the order
  // becomes one for 90.
  const order = books.modify(id, { ...terms, quantity: filled + amountOf(data.orderQty) });
  return { action: 'OK', status: 'Order Modified', orderDetails: describe(order) };
}

export const placementAnswers = [
  answer(newOrder).by((data, context) => place('regular', data, regular(data), context)),
  answer(advanceNewOrder).by((data, context) => place('bracket', data, bracket(data), context)),
  answer(newCoverOrder).by((data, context) => place('cover', data, cover(data), context)),
  answer(gtcNewOrder).by((data, context) => place('goodTill', data, goodTill(data), context)),
  answer(modifyOrder).by((data, context) => modify('regular', data, regular(data), context)),
  answer(advanceModifyOrder).by((data, context) => modify('bracket', data, bracket(data), context)),
  answer(coverModifyOrder).by((data, context) => modify('cover', data, cover(data), context)),
  answer(gtcModifyOrder).by((data, context) => modify('goodTill', data, goodTill(data), context)),
];
