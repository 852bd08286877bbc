/*
 * Decides whether an order can be accepted, and words the reason if not. The checks run from the
 * order's own form through its prices and its protective legs to the client's shares or margin,
 * and the first fault found is the answer. They only read the books, so the caller has to act on
 * the result. For a modification, the replaced order is passed along so that what it has already
 * executed or blocked isn't counted twice.
 */
import { onGrid } from '@sandbox/market/orderBook';
import { needsApproval } from './approval';
import { sellable } from './holdings';
import { fundsOf, marginNeeded } from './margin';
import { moneyText, priceText } from './money';
import { hasLimit, hasTrigger } from './orders';
import { isHeld, opposite, productsFor, sign, takesLegs } from './products';
import type { Order, Side } from './records';
import type { BookStore } from './store';

/** Why an order is rejected, also as a modification of `replaced`. Undefined if it is accepted. */
export function rejectionOf(books: BookStore, order: Order, replaced?: Order): string | undefined {
  return (
    formFault(order) ??
    priceFault(books, order) ??
    protectionFault(books, order) ??
    coverFault(books, order, replaced)
  );
}

function formFault({ instrument, kind, product, quantity, disclosed }: Order): string | undefined {
  const products = productsFor(instrument);
  if (products.length === 0) return 'An index cannot be traded.';
  // A regular order can close the position of a bracket or cover order.
  const withLegs = product === 'BRACKET ORDER' || product === 'COVER ORDER';
  const offered = withLegs ? kind === 'regular' || takesLegs(instrument) : products.includes(product);
  if (!offered) {
    return `${product} is not offered for this instrument.`;
  }
  // Written as a negation so that NaN is refused too.
  if (!(quantity > 0) || quantity % instrument.lotSize !== 0) {
    return `The quantity must be a multiple of ${instrument.lotSize}.`;
  }
  return disclosed > quantity ? 'The disclosed quantity is more than the quantity.' : undefined;
}

const MISSES_TRIGGER = 'The limit is on the wrong side of its trigger.';

/** When such a stop-loss is triggered, the price has already passed its limit. */
function missesTrigger(side: Side, limit: number, trigger: number): boolean {
  // A purchase triggered at 100 with a limit of 99 misses, and so does a sale triggered at 100
  // with a limit of 101. Equal prices are fine.
  return sign(side) * (limit - trigger) < 0;
}

function priceFault(books: BookStore, order: Order): string | undefined {
  const { instrument, type, price, trigger, kind, protection } = order;
  const prices = [...(hasLimit(type) ? [price] : []), ...(hasTrigger(type) ? [trigger] : [])];
  // Leaves out legs that are undefined or 0. The trailing step is among these values, so it must
  // fit the price grid as well.
  const legs = Object.values(protection ?? {}).flatMap((price) => price || []);
  // The tolerance absorbs floating-point error in the comparison with the grid.
  if ([...prices, ...legs].some((each) => !(each > 0) || Math.abs(onGrid(each, instrument) - each) > 1e-7)) {
    return `The price must be a multiple of ${priceText(instrument.priceTick, instrument)}.`;
  }
  if (type === 'SL' && missesTrigger(order.side, price, trigger)) return MISSES_TRIGGER;
  const { lowerCircuit, upperCircuit } = books.market.quote(instrument);
  // A plain market order has no prices to check here, so it passes. The legs are not held to the
  // day's range, only to the grid.
  if (kind === 'goodTill' || prices.every((each) => each >= lowerCircuit && each <= upperCircuit))
    return undefined;
  const range = [lowerCircuit, upperCircuit].map((limit) => priceText(limit, instrument)).join(' to ');
  return `The price is outside today's range of ${range}.`;
}

function protectionFault(books: BookStore, order: Order): string | undefined {
  const { kind, protection, side, price, instrument, filled } = order;
  if (kind !== 'bracket' && kind !== 'cover') return undefined;
  if (!protection || !(protection.stopTrigger > 0)) return 'The order needs a stop-loss.';
  const { stopTrigger, stopPrice, target } = protection;
  if (kind === 'bracket' && !target) return 'The order needs a target.';
  // The limit counts as the entry only while nothing is executed. Market orders, whose price is 0,
  // and partly executed ones are measured against the last price.
  const entry = (filled === 0 && price) || books.market.quote(instrument).lastPrice;
  if (sign(side) * (entry - stopTrigger) <= 0) return 'The stop-loss is on the wrong side of the price.';
  // The stop-loss closes the position, so it trades on the opposite side of the order.
  if (stopPrice && missesTrigger(opposite(side), stopPrice, stopTrigger)) return MISSES_TRIGGER;
  return target && sign(side) * (target - entry) <= 0
    ? 'The target is on the wrong side of the price.'
    : undefined;
}

/** Why the client can't afford the order, or doesn't have the shares. */
export function coverFault(books: BookStore, order: Order, replaced?: Order): string | undefined {
  const { instrument, product, side } = order;
  // The order's quantity is the total, including what the replaced order has already executed.
  const quantity = order.quantity - (replaced?.filled ?? 0);
  if (side === 'SELL' && isHeld(product)) {
    const free = sellable(books, order, replaced);
    if (quantity > free) return `Insufficient holdings: ${free} can be sold.`;
    const approved = !needsApproval(books, instrument, product, quantity, replaced?.id);
    return approved ? undefined : 'The sale has not been authorised with a T-PIN.';
  }
  const needed = marginNeeded(books, order, replaced);
  // An order that only closes a position needs nothing, so it passes even when the available funds
  // are below 0.
  if (needed === 0) return undefined;
  const { available } = fundsOf(books);
  return needed > available
    ? `Insufficient margin: ${moneyText(needed)} needed, ${moneyText(available)} available.`
    : undefined;
}
