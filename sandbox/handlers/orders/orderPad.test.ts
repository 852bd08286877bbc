/*
 * Exercises the order pad's answers against a real broker and its books, without a network in
 * between. Requests go in through `ask`; the tests then look at the reply, at the books themselves
 * or at the row that `orderRecord` makes of an order.
 */
import type { ClientContext } from '@sandbox/answer';
import { Broker } from '@sandbox/broker';
import { orderRecord } from '@sandbox/handlers/orderBook/orderRows';
import { symbolRecord } from '@sandbox/market/market';
import { expect, test } from 'vitest';
import type { ServerCall } from '@/services/api/serverCall';
import { advanceOrderPadDetails, modifyOrder, newOrder } from '@/services/orders/orderCalls';
import { removeComma } from '@/utils/numbers';
import { orderPadFeature } from './orderPad';

/**
 * Each call sets up a new broker and client, so no test meets another's orders. That matters for
 * the first one, where a repeated order is refused.
 */
function trader() {
  const broker = new Broker();
  const client = broker.clients.create('plain');
  const [share] = broker.market.shares();
  if (!share) throw new Error('The market has no shares');
  // Looks the handler up by the call's path and runs it directly, so a refusal arrives as a thrown
  // error that `toThrow` can catch.
  const ask = <Data, Reply>({ path }: ServerCall<Data, Reply>, data: NoInfer<Data>) =>
    orderPadFeature.answers
      ?.find((each) => each.path === path)
      ?.give(data, { broker, client } as ClientContext) as Reply;
  // A part of the last price in whole rupees: 0.97 puts a buying limit 3% below the market, and
  // the tests then trade it themselves through `books.fill`.
  const at = (part: number) => String(Math.round(broker.market.quote(share).lastPrice * part));
  const terms = {
    symObj: symbolRecord(share),
    orderAction: 'BUY',
    orderType: 'RL',
    productType: 'DELIVERY',
    validity: 'DAY',
    orderQty: '10',
    discQty: '0',
    price: at(0.97),
    trigPrice: '0.00',
    isAMO: 'false',
  } as const;
  return { ask, at, share, terms, books: broker.booksOf(client) };
}

test('an order is taken once, and only as far as the money reaches', () => {
  const { ask, terms } = trader();
  expect(ask(newOrder, terms).action).toBe('OK');
  // The same terms sent again are refused with an error. The larger order below differs in
  // quantity, so it isn't taken for a repeat; it gets a normal reply whose action is 'REJECTED'.
  expect(() => ask(newOrder, terms)).toThrow(expect.objectContaining({ infoID: 'EGN005' }));
  expect(ask(newOrder, { ...terms, orderQty: '9000' }).action).toBe('REJECTED');
});

test('the quantity of a modification is what stays open', () => {
  const { ask, terms, books } = trader();
  ask(newOrder, terms);
  const id = books.orders.at(-1)?.id ?? '';
  books.fill(id, 4);
  ask(modifyOrder, { ...terms, gatewayOrdNo: id, exchOrdNo: id, orderTime: '', orderQty: '8' });
  // 4 are already filled and 8 are to stay open, so the order's total becomes 12 and not 8.
  expect(books.order(id)).toMatchObject({ quantity: 12, filled: 4 });
});

test("a leg's row has the open quantity of its main order, which a modification sends back", () => {
  const { at, books, share } = trader();
  const protection = { stopTrigger: Number(at(0.9)) };
  const order = books.place({
    kind: 'cover',
    instrument: share,
    side: 'BUY',
    product: 'COVER ORDER',
    type: 'RL',
    quantity: 10,
    price: Number(at(0.97)),
    protection,
  });
  // Legs are read afresh on every call, because filling the main order changes what `legsOf` and
  // the quantities give.
  const rows = () => [order, ...books.legsOf(order)].map((each) => orderRecord(books, each).pendingQty);
  books.fill(order.id, 3);
  // 3 of 10 are filled; the stop-loss row repeats the 7 that the main order still has open.
  expect(rows()).toEqual(['7', '7']);
  books.fill(order.id);
  // The second fill names no quantity and takes the rest. The main order then has nothing open,
  // and the leg shows its own 10.
  expect(rows()).toEqual(['0', '10']);
});

test("a sale's legs lie the other way round, and far from the market there are none", () => {
  const { ask, at, terms } = trader();
  const ranges = (price: string) =>
    ask(advanceOrderPadDetails, {
      ...terms,
      orderAction: 'SELL',
      bracketOrderDetails: { price, slPrice: '', slTrigPrice: '' },
    });
  const { profitPrice, slTrigPrice } = ranges(terms.price);
  // For a sale the target lies below the price, so even its upper end must be lower. The stop-loss
  // trigger lies above, so its lower end is the one to compare.
  expect(removeComma(profitPrice.high)).toBeLessThan(Number(terms.price));
  expect(removeComma(slTrigPrice.low)).toBeGreaterThan(Number(terms.price));
  // 0.9 is about 10% from the market and beyond the limit of 8%, while the 0.97 used above lies
  // within it.
  expect(() => ranges(at(0.9))).toThrow('Bracket order not allowed for this price');
});
