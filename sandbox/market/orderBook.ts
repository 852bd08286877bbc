import type { Instrument } from './instruments';

export interface BookLevel {
  price: number;
  quantity: number;
  orders: number;
}

export interface OrderBook {
  /** The highest bid first. */
  bids: BookLevel[];
  /** The lowest offer first. */
  offers: BookLevel[];
}

const DEPTH = 5;

/** The division leaves tails such as 2.9999999999, which must not cost a whole tick. */
const TAIL = 1e-6;

const toTicks = {
  nearest: Math.round,
  up: (ticks: number) => Math.ceil(ticks - TAIL),
  down: (ticks: number) => Math.floor(ticks + TAIL),
};

export function onGrid(
  price: number,
  { priceTick, precision }: Instrument,
  direction: keyof typeof toTicks = 'nearest',
): number {
  const divisor = 10 ** precision;
  return Math.round(toTicks[direction](price / priceTick) * priceTick * divisor) / divisor;
}

/** The best orders round the last trade; beyond the day's limits nobody may bid or offer. */
export function makeBook(
  instrument: Instrument,
  lastPrice: number,
  limits: { lower: number; upper: number },
  random: () => number,
): OrderBook {
  const gap = Math.max(instrument.priceTick, onGrid(lastPrice * 0.0001, instrument));
  const bestBid = random() < 0.5 ? lastPrice : lastPrice - gap;

  const side = (best: number, step: number): BookLevel[] =>
    Array.from({ length: DEPTH }, (_, level) => {
      const orders = 1 + Math.floor(random() * instrument.activity * (level + 2));
      const lots = orders * (1 + Math.floor(random() * 20));
      return { price: onGrid(best + level * step, instrument), quantity: lots * instrument.lotSize, orders };
    }).filter(({ price }) => price >= limits.lower && price <= limits.upper);

  return { bids: side(bestBid, -gap), offers: side(bestBid + gap, gap) };
}
