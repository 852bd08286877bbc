/*
 * Adds today's orders to a client's books, spread over the time before the market started. Each
 * order is drafted, put in the list and rested. Some are then traded in full or in part, or ended
 * as cancelled or rejected, and the others stay open at prices that the market should not reach.
 */
import type { Books } from '@sandbox/books/books';
import { moneyText, worth } from '@sandbox/books/money';
import type { Order, OrderRequest } from '@sandbox/books/records';
import { onGrid } from '@sandbox/market/orderBook';
import { futureOf, shareOf } from './listed';

const MORNING = 2 * 60 * 60 * 1000;
/**
 * The number of time steps. The 15 orders below use steps 0 to 14, so the last one is still placed
 * before the market's start. Over a full two hours, a step is 7.5 minutes.
 */
const ORDERS = 16;
/** As a fraction of yesterday's close: within the circuit limits, but further than a price moves in a day. */
const FAR_BELOW = 0.91;
const FAR_ABOVE = 1.09;

/** Adds an order in every state. The open ones are never executed by themselves. */
export function addTodaysOrders(books: Books): void {
  const { market, execution } = books;
  // Shortly after midnight, two hours back would be yesterday, so the day's start is the limit.
  const first = Math.max(market.today, market.startedAt - MORNING);
  let count = 0;

  const priceOf = (symbol: string, share: number) => {
    const instrument = shareOf(market, symbol);
    return onGrid(instrument.underlying.price * share, instrument);
  };
  const place = (symbol: string, quantity: number, request: Partial<OrderRequest> = {}) => {
    const at = first + Math.floor((count++ * (market.startedAt - first)) / ORDERS);
    const type = request.price ? 'RL' : 'RL MKT';
    const instrument = shareOf(market, symbol);
    // The request is spread last and can replace any default, such as the share by a future or the
    // type by SL.
    const order = execution.draft(
      { instrument, side: 'BUY', product: 'DELIVERY', type, quantity, ...request },
      at,
    );
    // The list keeps legs after their parents, so the parent goes in before anything is done with
    // it.
    books.orders.push(order);
    execution.rest(order);
    return order;
  };
  const trade = (order: Order, quantity = order.quantity, share = 1) => {
    // An order without a limit is traded at the day's opening price times the share: an open of
    // 500 and 1.002 give 501.
    const price = order.price || onGrid(market.quote(order.instrument).open * share, order.instrument);
    execution.trade(order, quantity, price, order.placedAt);
  };
  const limit = (symbol: string, quantity: number, request?: Partial<OrderRequest>) =>
    place(symbol, quantity, { price: priceOf(symbol, FAR_BELOW), ...request });

  trade(place('NAVDHRUM', 50, { product: 'INTRADAY' }));
  trade(place('RAJVANTI', 20));
  trade(place('INDRAVEL', 40, { product: 'INTRADAY' }));
  trade(place('INDRAVEL', 40, { product: 'INTRADAY', side: 'SELL' }), 40, 1.002);
  trade(place('KAVINDRO', 10, { product: 'INTRADAY', side: 'SELL' }));
  const future = futureOf(market, 'NAVDHRUM');
  trade(place('NAVDHRUM', future.lotSize, { instrument: future, product: 'CARRYFORWARD' }));

  // The trigger lies just above the stop price. For a close of 1000 they are 912 and 910, with the
  // target at 1090.
  const stopTrigger = priceOf('HARSHADRI', FAR_BELOW + 0.002);
  const protection = {
    stopTrigger,
    stopPrice: priceOf('HARSHADRI', FAR_BELOW),
    target: priceOf('HARSHADRI', FAR_ABOVE),
  };
  // The broker takes a bracket order only with a limit.
  const price = market.quote(shareOf(market, 'HARSHADRI')).open;
  trade(place('HARSHADRI', 5, { kind: 'bracket', product: 'BRACKET ORDER', price, protection }));
  trade(
    place('LAVANYOM', 2, {
      kind: 'cover',
      product: 'COVER ORDER',
      protection: { stopTrigger: priceOf('LAVANYOM', FAR_BELOW) },
    }),
  );

  const cancelled = limit('OMKESHA', 500);
  execution.end(cancelled, 'cancelled', 'Cancelled by you.', cancelled.placedAt);
  const rejected = limit('LAVANYOM', 400);
  // Uses the order's own price, which is already on the grid, so the text agrees with the order.
  const reason = `Insufficient margin: ${moneyText(worth(rejected.quantity, rejected.price))} needed.`;
  execution.end(rejected, 'rejected', reason, rejected.placedAt);

  // A price that was touched once, and won't be again today.
  const partly = place('JYOTVARI', 100, { price: market.quote(shareOf(market, 'JYOTVARI')).low });
  // 40 of 100 are filled, so 60 stay open.
  execution.trade(partly, 40, partly.price, partly.placedAt);
  place('NAVDHRUM', 50, {
    product: 'INTRADAY',
    side: 'SELL',
    type: 'SL',
    trigger: priceOf('NAVDHRUM', FAR_BELOW + 0.002),
    price: priceOf('NAVDHRUM', FAR_BELOW),
  });
  place('CHITRANK', 5, { kind: 'goodTill', price: priceOf('CHITRANK', 0.8) });
  limit('PRITHVAK', 25, { afterMarket: true });
  limit('BHAVYOM', 3);
}
