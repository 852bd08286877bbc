/*
 * Turns an order from the books into the record that the order book shows. `orderRecord` finds the
 * main order behind a row, then joins the figures of the row itself, the flags for what may be
 * done with it and, for bracket and cover orders, the details of the whole group. Legs and main
 * orders go through the same code, so it matters at each field whether it reads `order` or `main`.
 * Numbers and flags leave here as text.
 */
import type { Books } from '@sandbox/books/books';
import { averagePrice, moneyText, priceText, sum, worth } from '@sandbox/books/money';
import { isOpen, unfilled } from '@sandbox/books/orders';
import { productsFor } from '@sandbox/books/products';
import type { Order, OrderStatus, OrderType } from '@sandbox/books/records';
import { dayText, inIndia } from '@sandbox/market/calendar';
import { symbolRecord } from '@sandbox/market/market';
import type {
  BracketCoverDetails,
  OrderLeg,
  OrderRecord,
  TradeSummaryEntry,
} from '@/components/screens/postlogin/orderbook/orderBookRecords';
import { flagText } from '@/services/api/serverCall';

/** The class that the lists go by, and the word on the chip. */
export const STATUS_WORDS: Record<OrderStatus, { status: string; dispStatus: string }> = {
  queued: { status: 'Pending', dispStatus: 'InTransit' },
  waiting: { status: 'Pending', dispStatus: '' },
  pending: { status: 'Pending', dispStatus: 'PENDING' },
  executed: { status: 'Executed', dispStatus: 'EXECUTED' },
  cancelled: { status: 'Cancelled', dispStatus: 'CANCELLED' },
  rejected: { status: 'Cancelled', dispStatus: 'REJECTED' },
};

/**
 * Used for the type of the row's own order, while `orderType` in the same record is that of the
 * main order.
 */
const TYPE_NAMES: Record<OrderType, string> = { RL: 'LMT', 'RL MKT': 'MKT', SL: 'SL-L', 'SL MKT': 'SL-M' };

/**
 * The keys are the roles a leg can have, plus `main` for the order that has no role.
 */
const LEG_NAMES = {
  main: { legOrderType: 'MAIN ORDER', dispLegOrderType: 'Main Order' },
  target: { legOrderType: 'TARGET ORDER', dispLegOrderType: 'Target Order' },
  stopLoss: { legOrderType: 'STOPLOSS ORDER', dispLegOrderType: 'Stoploss Order' },
  squareOff: { legOrderType: 'SQUARE OFF ORDER', dispLegOrderType: 'Square Off Order' },
};

/**
 * Positions 11 to 19 of the ISO text are HH:MM:SS. That text is written in UTC, so the moment has
 * to pass through `inIndia` first.
 */
const timeText = (moment: number) => inIndia(moment).toISOString().slice(11, 19);

/**
 * Where this is false, the exchange's time, date and order number are left empty.
 */
const reachedExchange = ({ status }: Order) => status !== 'queued' && status !== 'rejected';

/** What an order and a leg both tell. */
function figuresOf(books: Books, order: Order) {
  const { instrument, quantity } = order;
  const traded = sum(books.tradesOf(order), ({ value }) => value);
  const average = averagePrice(traded, order.filled);
  // The first price that isn't 0 values the order: its own, the average of its trades, its
  // trigger, then the market's. A market order without a price that has traded at 250 is valued at
  // 250. The value covers the full quantity and not just the part filled.
  const price = order.price || average || order.trigger || books.market.quote(instrument).lastPrice;
  return {
    orderID: order.id,
    orderAction: order.side,
    dispStatus: STATUS_WORDS[order.status].dispStatus,
    avgPrice: priceText(average, instrument),
    tradedValue: moneyText(traded),
    orderValue: moneyText(worth(quantity, price)),
    dispOrderTime: timeText(order.placedAt),
    exchOrderTime: reachedExchange(order) ? timeText(order.changedAt) : '',
  };
}

function tradeSummary(books: Books, order: Order): TradeSummaryEntry[] {
  const trades = books.tradesOf(order).map(({ id, at, side, quantity, price }) => ({
    orderTime: timeText(at),
    detail: `${side === 'BUY' ? 'Bought' : 'Sold'} ${quantity} at ${priceText(price, order.instrument)}`,
    showID: 'true',
    tradeOrdID: `Trade ID ${id}`,
  }));
  // Placing the order opens the summary, but without a trade there is no summary at all.
  const placed = { orderTime: timeText(order.placedAt), detail: `Order for ${order.quantity} placed` };
  return trades.length > 0 ? [placed, ...trades] : [];
}

/**
 * Describes the whole group from its main order, so each row of a bracket order carries the same
 * details, whichever leg it shows.
 */
function legDetails(books: Books, main: Order): BracketCoverDetails {
  const { instrument, protection } = main;
  const legs = books.legsOf(main);
  const text = (price: number | undefined) => (price ? priceText(price, instrument) : '');
  // A trailing stop-loss has moved on from where it was placed.
  const stop = legs.find(({ leg }) => leg?.role === 'stopLoss');
  // The stop-loss leg comes before the planned protection. `??` passes over a missing value but
  // not over 0, so a leg with a price of 0 gives an empty text and not the planned price.
  const prices = {
    slPrice: text(stop?.price ?? protection?.stopPrice),
    slTrigPrice: text(stop?.trigger ?? protection?.stopTrigger),
    ...(main.kind === 'bracket' && {
      profitPrice: text(protection?.target),
      trailingSl: text(protection?.trail),
    }),
  };
  // The main order must stay first, because the next step skips the first entry when it looks for
  // cancelled legs. A cancelled main order thus remains among `legOrderDetails`.
  const described = [main, ...legs].map(
    (order): OrderLeg => ({ ...LEG_NAMES[order.leg?.role ?? 'main'], ...figuresOf(books, order), ...prices }),
  );
  const cancelled = described.slice(1).filter(({ dispStatus }) => dispStatus === 'CANCELLED');
  // One flag serves target and stop-loss alike: a single open leg is enough to allow changes to
  // both.
  const legsChange = flagText(legs.some(isOpen));
  const modifyOrderDetails = {
    ...prices,
    // The requests about a bracket order carry no number of their own.
    gatewayOrdNo: main.id,
    price: priceText(main.price, instrument),
    isMainOrderModifiable: flagText(isOpen(main)),
    isSLOrderModifialble: legsChange,
    ...(main.kind === 'bracket' && {
      isTargetOrderModifiable: legsChange,
      isTrailingSLModifiable: protection?.trail ? legsChange : 'false',
      convertProductTypes: productsFor(instrument),
    }),
  };
  // `includes` compares by identity, which works because `cancelled` holds the very objects of
  // `described`. Each entry lands in one of the two lists.
  return {
    isLegOrderCancelled: flagText(cancelled.length > 0),
    legOrderDetails: described.filter((leg) => !cancelled.includes(leg)),
    cancelledOrderDetails: cancelled,
    modifyOrderDetails,
    legOrderShortDesc: prices,
  };
}

function actionFlags(books: Books, order: Order, main: Order) {
  // True while any part of the group is open, the main order included. It also holds back the
  // offer to repeat the order.
  const isLive = [main, ...books.legsOf(main)].some(isOpen);
  // A cover order is changed through the row of what is open of it, a bracket order through any of its rows.
  const changes = order.kind === 'bracket' ? isLive : isOpen(order);
  // Stays 0 while the main order is open, so neither exit nor conversion is offered before that.
  // Conversion also needs the full quantity: with 10 ordered and 6 guarded, the exit is offered
  // but the conversion isn't.
  const guarded = isOpen(main) ? 0 : books.exposure(main);
  // Buying or selling more is offered on the main order's row once it is executed, and never on a
  // leg's.
  const addsTo = order === main && order.status === 'executed';
  return {
    isModifiable: flagText(changes),
    isCancellable: flagText(changes),
    isBuyMore: flagText(addsTo && order.side === 'BUY'),
    isSellMore: flagText(addsTo && order.side === 'SELL'),
    isRepeatOrder: flagText(order === main && !isLive),
    exitOption: flagText(order.kind === 'bracket' && guarded > 0),
    convertOption: flagText(order === main && order.kind === 'bracket' && guarded === order.quantity),
  };
}

/** An order, or one of its legs, as the order book lists it. */
export function orderRecord(books: Books, order: Order): OrderRecord {
  const { id, instrument, kind, leg } = order;
  // An order without a leg is its own main order, which is why `order === main` can tell the two
  // apart in `actionFlags`.
  const main = leg ? books.order(leg.parentID) : order;
  // The main order is tried first. While 7 of its 10 are open, a leg's row shows 7 too; once it is
  // filled, an open leg shows its own open quantity. With neither open the quantity is 0.
  const changing = [main, order].find(isOpen);
  const { lastPrice, changePercent } = books.market.quote(instrument);
  return {
    ...figuresOf(books, order),
    ...STATUS_WORDS[order.status],
    ...actionFlags(books, order, main),
    symObj: symbolRecord(instrument),
    orderQty: String(order.quantity),
    tradeQty: String(order.filled),
    discQty: String(order.disclosed),
    // A modification from any row of an order sends these back as the main order's.
    pendingQty: String(changing ? unfilled(changing) : 0),
    orderType: main.type,
    price: priceText(order.price, instrument),
    trigPrice: priceText(order.trigger, instrument),
    dispOrderType: TYPE_NAMES[order.type],
    validity: order.validity,
    productType: order.product,
    ltp: priceText(lastPrice, instrument),
    changePercent: changePercent.toFixed(2),
    exchOrdNo: reachedExchange(order) ? `11${id}` : '',
    gatewayOrdNo: id,
    clientOrdNo: id,
    orderTime: String(order.placedAt),
    exchOrderDate: reachedExchange(order) ? dayText(order.changedAt) : '',
    reason: order.reason,
    tradeSummary: tradeSummary(books, order),
    isAMO: flagText(order.afterMarket === true),
    isGTDOrder: flagText(kind === 'goodTill'),
    isBasketOrder: flagText(order.source === 'basket'),
    isBracketOrder: flagText(kind === 'bracket'),
    isCoverOrder: flagText(kind === 'cover'),
    ...(kind === 'bracket' && {
      isBracketProfitOrder: flagText(leg?.role === 'target'),
      isBracketStopLossOrder: flagText(leg?.role === 'stopLoss'),
      bracketOrderAction: main.side,
      bracketOrderDetails: legDetails(books, main),
    }),
    ...(kind === 'cover' && { coverOrderAction: main.side, coverOrderDetails: legDetails(books, main) }),
  };
}
