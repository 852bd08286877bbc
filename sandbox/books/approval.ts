import type { Instrument } from '@sandbox/market/market';
import { onOffer } from './holdings';
import { lotsOf, netQuantity } from './lots';
import { sum } from './money';
import { isHeld } from './products';
import type { Product } from './records';
import type { BookStore } from './store';

/** The quantity of held shares whose sale isn't authorised yet. */
export function unapproved(books: BookStore, instrument: Instrument): number {
  if (books.hasPOA) return 0;
  const held = lotsOf(books, books.market.today).open.filter(
    (lot) => isHeld(lot.product) && lot.instrument.underlying === instrument.underlying,
  );
  return Math.max(0, netQuantity(held) - (books.approvals.get(instrument.underlying) ?? 0));
}

/** Shares bought today aren't in the depository yet, so selling them needs no authorisation. */
export function needsApproval(
  books: BookStore,
  instrument: Instrument,
  product: Product,
  quantity: number,
  replacedID?: string,
): boolean {
  if (!isHeld(product) || unapproved(books, instrument) === 0) return false;
  const replaced = books.orders.find(({ id }) => id === replacedID);
  const today = books.trades.filter(
    (trade) =>
      trade.at >= books.market.today &&
      isHeld(trade.product) &&
      trade.instrument.underlying === instrument.underlying,
  );
  const offered = sum(['DELIVERY', 'MTF'] as const, (held) =>
    onOffer(books, { instrument, product: held }, replaced),
  );
  return quantity > (books.approvals.get(instrument.underlying) ?? 0) + netQuantity(today) - offered;
}
