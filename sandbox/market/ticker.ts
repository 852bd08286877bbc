/*
 * Simulates one instrument's trading day from a seed and an opening moment. The constructor makes
 * the opening trade; after that, time passes only through trade, which fills in the minutes gone
 * by, makes one more trade at the given moment and, except for an index, lays out a new order
 * book. Both steps go through tradeAt, which moves price, extremes, volume and turnover together.
 * Reading a quote changes nothing, so a caller who wants fresh numbers calls trade first.
 */
import { closingPrice, fairPrice } from './fairPrice';
import { type PriceRange, usualVolume } from './history';
import type { Instrument } from './instruments';
import { makeBook, type OrderBook, onGrid } from './orderBook';
import { seededRandom, seedFor } from './random';

/** Everything that a level-2 record tells of an instrument. Prices are in rupees, moments in milliseconds. */
export interface Quote extends OrderBook {
  lastPrice: number;
  lastQuantity: number;
  lastTradeTime: number;
  change: number;
  changePercent: number;
  open: number;
  high: number;
  low: number;
  previousClose: number;
  volume: number;
  averagePrice: number;
  totalBuyQuantity: number;
  totalSellQuantity: number;
  openInterest: number;
  previousOpenInterest: number;
  /** Both limits are 0 for an instrument without any. */
  lowerCircuit: number;
  upperCircuit: number;
  yearHigh: number;
  yearLow: number;
}

/**
 * Spreads the usual volume over 375 minutes: of 225,000 units, one minute brings 225,000 × 60 /
 * 22,500 = 600, before chance varies it.
 */
const SESSION_SECONDS = 375 * 60;

/** One instrument's trading day. */
export class Ticker {
  /** The price at the end of each minute. */
  readonly minutes: number[] = [];
  lastTradeTime: number;
  private readonly random: () => number;
  private readonly previousClose: number;
  private readonly limits: { lower: number; upper: number };
  private readonly usualVolume: number;
  /** What today's open interest gains with each unit traded; below 0 on a day of unwinding. */
  private readonly buildUp: number;
  private readonly open: number;
  private book: OrderBook = { bids: [], offers: [] };
  private price = 0;
  private high = 0;
  private low = Number.POSITIVE_INFINITY;
  private lastQuantity = 0;
  private volume = 0;
  private turnover = 0;

  constructor(
    private readonly instrument: Instrument,
    private readonly seed: number,
    private readonly openedAt: number,
    private readonly pastYear: PriceRange,
  ) {
    const { underlying, circuit, priceTick, exch, token } = instrument;
    const close = onGrid(closingPrice(instrument), instrument);
    // A contract's reach follows the price of its underlying, not its own close.
    const reach = circuit * underlying.price;
    // Later draws share this one stream, so adding, dropping or reordering one changes what
    // follows for the same seed.
    this.random = seededRandom(seedFor(seed, `${exch} ${token}`));
    this.previousClose = close;
    // Rounding goes inwards so that neither limit exceeds the reach: with a close of 52.30, a
    // reach of 5.23 and ticks of 0.05, 47.07 becomes 47.10 and 57.53 becomes 57.50.
    this.limits = circuit
      ? {
          lower: Math.max(priceTick, onGrid(close - reach, instrument, 'up')),
          upper: onGrid(close + reach, instrument, 'down'),
        }
      : { lower: 0, upper: 0 };
    // A few are many times as busy as on other days.
    this.usualVolume = usualVolume(instrument) * (0.7 + 8 * this.random() ** 6);
    this.buildUp = this.random() - 0.5;
    // tradeAt measures elapsed time from here, so this must be set before the opening trade.
    this.lastTradeTime = openedAt;
    this.tradeAt(openedAt);
    this.open = this.price;
  }

  /** Catches up with the minutes since the last trade, then trades. Tells whether anything changed. */
  trade(now: number): boolean {
    // Worked out anew on each pass, since every push moves it on. Opened at 0 and called at
    // 150,000, the loop trades at 60,000 and 120,000, and the last trade follows at 150,000.
    const minuteEnd = () => this.openedAt + 60_000 * (this.minutes.length + 1);
    while (minuteEnd() <= now) {
      this.tradeAt(minuteEnd());
      this.minutes.push(this.price);
    }
    const previous = this.price;
    this.tradeAt(now);
    // An index has neither volume nor book, so only a new price counts as a change.
    if (this.instrument.kind === 'index') return this.price !== previous;
    this.book = makeBook(this.instrument, this.price, this.limits, this.random);
    return true;
  }

  quote(): Quote {
    const { price, previousClose, high, low, volume, book, instrument } = this;
    const change = price - previousClose;
    const resting = 0.05 * this.usualVolume;
    return {
      ...book,
      lastPrice: price,
      lastQuantity: this.lastQuantity,
      lastTradeTime: this.lastTradeTime,
      change: Number(change.toFixed(instrument.precision)),
      changePercent: Number(((100 * change) / previousClose).toFixed(2)),
      open: this.open,
      high,
      low,
      previousClose,
      volume,
      averagePrice: Number((volume ? this.turnover / volume : price).toFixed(instrument.precision)),
      totalBuyQuantity: this.total(book.bids, resting),
      totalSellQuantity: this.total(book.offers, resting),
      openInterest: this.openInterest(volume),
      previousOpenInterest: this.openInterest(0),
      lowerCircuit: this.limits.lower,
      upperCircuit: this.limits.upper,
      yearHigh: Math.max(this.pastYear.high, high),
      yearLow: Math.min(this.pastYear.low, low),
    };
  }

  private tradeAt(now: number): void {
    const { instrument, limits, random } = this;
    // Must be read before lastTradeTime moves on below.
    const seconds = (now - this.lastTradeTime) / 1000;
    const fair = fairPrice(instrument, this.seed, (now - this.openedAt) / 1000);
    // Buyers pay a little more than sellers get.
    const price = onGrid(fair * (1 + 0.0001 * (random() - 0.5)), instrument);
    // An upper limit of 0 means that there are no limits, not a ceiling of 0.
    this.price = limits.upper ? Math.min(Math.max(price, limits.lower), limits.upper) : price;
    this.high = Math.max(this.high, this.price);
    this.low = Math.min(this.low, this.price);
    this.lastTradeTime = now;
    if (instrument.kind === 'index') return;

    const usual = this.usualVolume * (seconds / SESSION_SECONDS);
    // Even when no time has passed, at least one lot changes hands.
    const traded = Math.max(instrument.lotSize, this.wholeLots(usual * (0.5 + random())));
    this.lastQuantity = Math.max(instrument.lotSize, this.wholeLots(traded * random()));
    this.volume += traded;
    this.turnover += traded * this.price;
  }

  private openInterest(volume: number): number {
    if (!this.instrument.contract) return 0;
    // Open interest starts here and never falls below half of it: at 45,000, a build-up of -0.4
    // and 10,000 units traded leave 41,000.
    const before = 4 * this.usualVolume + 200 * this.instrument.lotSize;
    return this.wholeLots(Math.max(before / 2, before + this.buildUp * volume));
  }

  private total(side: OrderBook['bids'], resting: number): number {
    const shown = side.reduce((sum, { quantity }) => sum + quantity, 0);
    // A side without visible levels totals 0; the resting quantity is added only behind visible
    // orders.
    return shown && shown + this.wholeLots(resting);
  }

  private wholeLots(quantity: number): number {
    const { lotSize } = this.instrument;
    return Math.round(quantity / lotSize) * lotSize;
  }
}
