/*
 * Invents the past of every instrument from a seed, backwards from the listed price, which is
 * yesterday's close. Closes are kept for the underlying, one list per listing, and grow when an
 * older day is asked for. Prices of futures and options are worked out from the underlying's close
 * of that day, and candles are built from pairs of neighbouring closes.
 */
import { DAY, dayStart, isWeekend } from './calendar';
import { priceAtSpot } from './fairPrice';
import type { Instrument } from './instruments';
import type { Listing } from './listings';
import { onGrid } from './orderBook';
import { randomAt, seedFor } from './random';

export interface Candle {
  /** India's midnight at the start of the day. */
  day: number;
  open: number;
  high: number;
  low: number;
  close: number;
  volume: number;
}

export const HISTORY_DAYS = 5 * 365;
const CONTRACT_DAYS = 90;
/** Percent that stocks gain on an average day. */
const GROWTH = 0.04;

/** What changes hands on an ordinary day. */
export function usualVolume({ kind, activity, underlying }: Instrument): number {
  // Dividing by the price makes the turnover in money depend on activity alone: activity 5 at
  // 1642.35 gives about 3.8 million units.
  return kind === 'index' ? 0 : (activity ** 3 * 5e7) / underlying.price;
}

/** The weekdays before today, walked backwards from yesterday's close as far as anybody asks. */
export class History {
  /** Closing prices, yesterday's first, one for each day of the calendar. */
  private readonly closes = new Map<Listing, number[]>();

  /**
   * `today` has to be India's midnight, as the distance to another midnight, in days, becomes an
   * index into the closes.
   */
  constructor(
    private readonly seed: number,
    private readonly today: number,
  ) {}

  /** For today and later it is yesterday's. */
  closeOn(instrument: Instrument, moment: number): number {
    // Yesterday is 0 and the day before it 1; today would be -1, hence the floor at 0.
    const daysBack = Math.max(0, (this.today - dayStart(moment)) / DAY - 1);
    return onGrid(priceAtSpot(instrument, this.spot(instrument.underlying, daysBack)), instrument);
  }

  /** Oldest first. */
  candles(instrument: Instrument, days: number): Candle[] {
    const { exch, token, contract, lotSize, priceTick } = instrument;
    const seed = seedFor(this.seed, `${exch} ${token}`);
    const usualLots = usualVolume(instrument) / lotSize;
    // Counts calendar days, so fewer candles come out: 365 days hold about 261 weekdays.
    const reach = Math.min(days, contract ? CONTRACT_DAYS : HISTORY_DAYS);
    const candles: Candle[] = [];
    // The close before the first day, so that the first candle has an opening too.
    let open = this.closeOn(instrument, this.today - (reach + 1) * DAY);
    for (let back = reach; back > 0; back--) {
      const day = this.today - back * DAY;
      if (isWeekend(day)) continue;
      const close = this.closeOn(instrument, day);
      // Sides 1 and 2 shift the seed, which keeps high, low and volume from sharing one random
      // number.
      const wick = (side: number) => 0.005 * instrument.underlying.swing * randomAt(seed + side, back);
      candles.push({
        day,
        open,
        close,
        high: onGrid(Math.max(open, close) * (1 + wick(1)), instrument),
        low: Math.max(priceTick, onGrid(Math.min(open, close) * (1 - wick(2)), instrument)),
        volume: Math.round(usualLots * (0.5 + randomAt(seed, back))) * lotSize,
      });
      open = close;
    }
    return candles;
  }

  private spot(listing: Listing, daysBack: number): number {
    const closes = this.closes.get(listing) ?? [listing.price];
    this.closes.set(listing, closes);
    // Goes 30 days further than asked, so that slightly older days need no new walk.
    if (closes.length <= daysBack) this.walkBack(listing, closes, daysBack + 30);
    return closes[daysBack] ?? listing.price;
  }

  private walkBack({ type, symbol, price, swing }: Listing, closes: number[], days: number): void {
    const seed = seedFor(this.seed, symbol);
    const isStock = type === 'STK' || type === 'IDX';
    // Each step depends on the seed, the day and the close after it, so walking in several pieces
    // gives the same past as walking at once.
    for (let back = closes.length; back <= days; back++) {
      const together = isStock ? GROWTH + 2 * (randomAt(this.seed, back) - 0.5) : 0;
      const alone = 3 * swing * (randomAt(seed, back) - 0.5);
      // A weekend changes nothing, so Monday opens at Friday's close although the candles skip two
      // days.
      const gain = isWeekend(this.today - back * DAY) ? 0 : together + alone;
      // Undoes the later day's gain: a close of 100 after a gain of 2% makes the one before it
      // 98.04.
      closes.push((closes[back - 1] ?? price) / (1 + gain / 100));
    }
  }
}

export interface PriceRange {
  high: number;
  low: number;
}

/**
 * An empty list gives -Infinity for the high and Infinity for the low.
 */
export function rangeOf(candles: readonly PriceRange[]): PriceRange {
  return {
    high: Math.max(...candles.map(({ high }) => high)),
    low: Math.min(...candles.map(({ low }) => low)),
  };
}
