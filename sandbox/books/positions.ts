import { groupBy } from './groupBy';
import { type Lot, lotsOf, netQuantity } from './lots';
import { averagePrice, type Paise, sum, worth } from './money';
import { isHeld, type Owned, productsFor, sign, stakeKey } from './products';
import type { Product } from './records';
import type { BookStore } from './store';

/** A quantity with its value and its average price. */
interface Tally {
  quantity: number;
  value: Paise;
  average: number;
}

export interface Position extends Owned {
  /** Contracts brought from earlier days; quantity and value are below 0 for a short position. */
  carried: Tally;
  /** Today's. */
  bought: Tally;
  sold: Tally;
  /** Below 0 for a short position, 0 for a closed one. */
  quantity: number;
  /** What the open quantity cost or brought; never below 0. */
  openValue: Paise;
  averagePrice: number;
  lastPrice: number;
  /** Never below 0. */
  marketValue: Paise;
  realised: Paise;
  unrealised: Paise;
  /** Both together, before charges. */
  profit: Paise;
  /** What that was made with: also what was closed today had a cost. */
  staked: Paise;
  /** A sale of held shares, which can't be squared off. */
  soldFromHoldings: boolean;
  convertibleTo: Product[];
}

type Part = Pick<Lot, 'side' | 'quantity' | 'value'>;

function tally(parts: readonly Part[], signed = false): Tally {
  const total = (member: 'quantity' | 'value') =>
    sum(parts, (part) => part[member] * (signed ? sign(part.side) : 1));
  return {
    quantity: total('quantity'),
    value: total('value'),
    average: averagePrice(total('value'), total('quantity')),
  };
}

/** One position for each instrument and product, if it was traded today or is open from an earlier day. */
export function positionsOf(books: BookStore): Position[] {
  const { market } = books;
  const { open, closed } = lotsOf(books);
  const carried = lotsOf(books, market.today).open.filter(({ product }) => !isHeld(product));
  const traded = books.trades.filter(({ at }) => at >= market.today);
  const closedToday = closed.filter(({ closedAt }) => closedAt >= market.today);
  const inPlay = open.filter(({ product, at }) => !isHeld(product) || at >= market.today);

  return groupBy<Owned>([...carried, ...traded], stakeKey).map(([{ instrument, product }]) => {
    const key = stakeKey({ instrument, product });
    const own = <Item extends Owned>(items: Item[]) => items.filter((item) => stakeKey(item) === key);
    const { lastPrice } = market.quote(instrument);
    const brought = tally(own(carried), true);
    const trades = own(traded);
    const quantity = brought.quantity + netQuantity(trades);
    const soldFromHoldings = isHeld(product) && quantity < 0;
    const sold = tally(trades.filter(({ side }) => side === 'SELL'));

    // A sale takes the oldest shares first, so today's purchase may still be open even if today's net quantity is 0.
    const lots = tally(own(inPlay), true);
    const average = soldFromHoldings ? sold.average : lots.average;
    const openValue = lots.quantity === quantity ? Math.abs(lots.value) : worth(Math.abs(quantity), average);
    const marketValue = worth(Math.abs(quantity), lastPrice);
    const closedLots = own(closedToday);
    const realised = sum(closedLots, (lot) => lot.profit);
    const unrealised =
      soldFromHoldings || quantity === 0 ? 0 : Math.sign(quantity) * (marketValue - openValue);

    const isProtected = product === 'BRACKET ORDER' || product === 'COVER ORDER';
    const converts = quantity !== 0 && brought.quantity === 0 && !isProtected;
    return {
      instrument,
      product,
      carried: brought,
      bought: tally(trades.filter(({ side }) => side === 'BUY')),
      sold,
      quantity,
      openValue,
      averagePrice: quantity === 0 ? 0 : average,
      lastPrice,
      marketValue,
      realised,
      unrealised,
      profit: realised + unrealised,
      staked: sum(closedLots, (lot) => lot.openedFor) + (soldFromHoldings ? 0 : openValue),
      soldFromHoldings,
      convertibleTo: converts ? productsFor(instrument).filter((other) => other !== product) : [],
    };
  });
}
