/*
 * Turns transfers and trades into lots and nets them off, first in first out. Each arrival meets
 * the queue of its stake key: it closes waiting lots of the other side from the front, and
 * whatever is left of it joins the queue as open. Both results are worked out afresh from the
 * books on every call, so nothing is kept between calls. Positions and margins are built on them.
 */
import { DAY, dayStart } from '@sandbox/market/calendar';
import { type Paise, sum, worth } from './money';
import { type Owned, sign, stakeKey } from './products';
import type { Side, Trade, Transfer } from './records';
import type { BookStore } from './store';

/** A quantity that was bought or sold together. */
export interface Lot extends Owned {
  readonly side: Side;
  readonly at: number;
  readonly price: number;
  readonly quantity: number;
  readonly value: Paise;
  readonly charges: Paise;
  /** The price is an estimate until the client declares it. */
  readonly discrepant?: boolean;
}

export interface ClosedLot extends Owned {
  readonly quantity: number;
  readonly buy: Lot;
  readonly sell: Lot;
  readonly closedAt: number;
  /** What the lot that opened it cost or brought. */
  readonly openedFor: Paise;
  /** Before charges. */
  readonly profit: Paise;
  readonly charges: Paise;
  readonly term: 'intraday' | 'short' | 'long';
}

const LONG_TERM = 365 * DAY;

/** Matches what was bought and sold before `until`, first in first out. Closed lots come as they were closed. */
export function lotsOf(
  { trades, transfers }: Pick<BookStore, 'trades' | 'transfers'>,
  until = Number.POSITIVE_INFINITY,
): { open: Lot[]; closed: ClosedLot[] } {
  // The sort is stable, so at equal times transfers come before trades, and a sale at that moment
  // can close the transferred shares.
  const arrivals = [...transfers.flatMap(transferredLots), ...trades.map(tradedLot)]
    .filter(({ at }) => at < until)
    .sort((one, other) => one.at - other.at);
  const queues = new Map<string, Lot[]>();
  const closed: ClosedLot[] = [];

  for (let rest of arrivals) {
    const key = stakeKey(rest);
    const queue = queues.get(key) ?? [];
    queues.set(key, queue);
    // A queue holds lots of one side only, because a remainder is pushed only when no opposite lot
    // is left. A sale of 15 against a purchase of 10 closes 10 and then waits as a short lot of 5.
    while (rest.quantity > 0 && queue[0] && queue[0].side !== rest.side) {
      const quantity = Math.min(rest.quantity, queue[0].quantity);
      const [opening, stillOpen] = split(queue[0], quantity);
      const [closing, unmatched] = split(rest, quantity);
      closed.push(close(opening, closing));
      if (stillOpen.quantity > 0) queue[0] = stillOpen;
      else queue.shift();
      rest = unmatched;
    }
    if (rest.quantity > 0) queue.push(rest);
  }
  return { open: [...queues.values()].flat(), closed };
}

/** The profit of an open lot at this price. */
export function unrealisedProfit(lot: Lot, price: number): Paise {
  // A short lot gains as the price falls: 100 units sold for 100000 paise and now at 9 rupees give
  // -(90000 - 100000) = 10000.
  return sign(lot.side) * (worth(lot.quantity, price) - lot.value);
}

/** Negative for a short position. */
export function netQuantity(lots: readonly Pick<Lot, 'side' | 'quantity'>[]): number {
  return sum(lots, ({ side, quantity }) => sign(side) * quantity);
}

/**
 * 0 once all shares are declared; `lotsOf` then drops the empty lot that `transferredLots` still
 * makes.
 */
export function undeclared({ quantity, declared }: Transfer): number {
  return quantity - sum(declared, (purchase) => purchase.quantity);
}

function tradedLot({ instrument, product, side, at, price, quantity, value, charges }: Trade): Lot {
  return { instrument, product, side, at, price, quantity, value, charges: charges.total };
}

function transferredLots(transfer: Transfer): Lot[] {
  const rest = { at: transfer.at, price: transfer.price, quantity: undeclared(transfer) };
  return [...transfer.declared, rest].map((purchase) => ({
    instrument: transfer.instrument,
    product: 'DELIVERY',
    side: 'BUY',
    at: purchase.at,
    price: purchase.price,
    quantity: purchase.quantity,
    value: worth(purchase.quantity, purchase.price),
    charges: 0,
    discrepant: purchase === rest,
  }));
}

/** The second part is the remainder, so that nothing is lost by rounding. */
function split(lot: Lot, quantity: number): [Lot, Lot] {
  // Of 3 units worth 1000 paise, 1 takes 333 and the other 2 keep 667. The lot's quantity must not
  // be 0, which the loop in `lotsOf` ensures.
  const value = Math.round((lot.value * quantity) / lot.quantity);
  const charges = Math.round((lot.charges * quantity) / lot.quantity);
  return [
    { ...lot, quantity, value, charges },
    { ...lot, quantity: lot.quantity - quantity, value: lot.value - value, charges: lot.charges - charges },
  ];
}

function close(opening: Lot, closing: Lot): ClosedLot {
  const [buy, sell] = opening.side === 'BUY' ? [opening, closing] : [closing, opening];
  // Runs from day start to day start, so the hours don't matter; exactly 365 days is still short
  // term.
  const held = dayStart(closing.at) - dayStart(opening.at);
  return {
    instrument: closing.instrument,
    product: closing.product,
    quantity: closing.quantity,
    buy,
    sell,
    closedAt: closing.at,
    openedFor: opening.value,
    profit: sell.value - buy.value,
    charges: buy.charges + sell.charges,
    term: held === 0 ? 'intraday' : held > LONG_TERM ? 'long' : 'short',
  };
}
