import type { Instrument } from '@sandbox/market/market';
import { groupBy } from './groupBy';
import { type Lot, lotsOf, netQuantity } from './lots';
import { averagePrice, type Paise, sum, worth } from './money';
import { isWorking, unfilled } from './orders';
import { isHeld, type Owned, stakeKey } from './products';
import type { Order } from './records';
import type { BookStore } from './store';

export interface Holding {
  instrument: Instrument;
  /** The next three together. */
  quantity: number;
  normal: number;
  mtf: number;
  /** Shares whose cost is unknown. They are valued at the price of the day of the transfer. */
  discrepant: number;
  averagePrice: number;
  invested: Paise;
  /** The last price, or the close of the day that was asked for. */
  price: number;
  value: Paise;
  profit: Paise;
  /** Since the last close; of shares bought today, since their purchase. */
  dayProfit: Paise;
  lots: Lot[];
}

/**
 * Shares bought today are a position until tomorrow, but shares sold today are removed at once. With `asOn`, all shares
 * that the client owned at that time.
 */
export function holdingsOf(books: BookStore, asOn?: number): Holding[] {
  const { market } = books;
  const held = lotsOf(books, asOn).open.filter(
    ({ product, at }) => isHeld(product) && (asOn !== undefined || at < market.today),
  );
  return groupBy(held, ({ instrument }) => instrument.underlying).map((lots) => {
    const [{ instrument }] = lots;
    const quote = asOn === undefined || asOn > market.today ? market.quote(instrument) : undefined;
    // A day's end may be given as the midnight that follows it.
    const price = quote?.lastPrice ?? market.closeOn(instrument, (asOn ?? 0) - 1);
    const quantity = netQuantity(lots);
    const mtf = netQuantity(lots.filter(({ product }) => product === 'MTF'));
    const discrepant = netQuantity(lots.filter((lot) => lot.discrepant));
    const invested = sum(lots, (lot) => lot.value);
    const value = worth(quantity, price);
    const atDayStart = sum(lots, (lot) =>
      lot.at < market.today ? worth(lot.quantity, quote?.previousClose ?? price) : lot.value,
    );
    return {
      instrument,
      quantity,
      normal: quantity - mtf - discrepant,
      mtf,
      discrepant,
      averagePrice: averagePrice(invested, quantity),
      invested,
      price,
      value,
      profit: value - invested,
      dayProfit: value - atDayStart,
      lots,
    };
  });
}

/** The quantity in open sell orders. */
export function onOffer(books: BookStore, stake: Owned, except?: Order): number {
  const key = stakeKey(stake);
  return sum(books.orders, (order) =>
    order !== except &&
    order.side === 'SELL' &&
    order.kind !== 'goodTill' &&
    isWorking(order) &&
    stakeKey(order) === key
      ? unfilled(order)
      : 0,
  );
}

/** The quantity that can be sold: includes today's purchases, but not the shares in open sell orders. */
export function sellable(books: BookStore, stake: Owned, except?: Order): number {
  const key = stakeKey(stake);
  return (
    netQuantity(lotsOf(books).open.filter((lot) => stakeKey(lot) === key)) - onOffer(books, stake, except)
  );
}
