import { dayStart } from './calendar';
import { INDEX_MEMBERS } from './companies';
import { type Candle, History, rangeOf } from './history';
import { type Exchange, type Instrument, listInstruments } from './instruments';
import { seededRandom } from './random';
import { searchInstruments } from './search';
import { type Quote, Ticker } from './ticker';

export type { Instrument } from './instruments';
export { symbolRecord } from './symbolRecord';
export type { Quote } from './ticker';

interface MarketOptions {
  /** The same seed opens with the same prices. */
  seed?: number;
  /** The present moment in milliseconds. */
  clock?: () => number;
  /** Changes a second, all watched instruments together; without it each moves at its own pace. */
  rate?: number;
}

type PriceListener = (changed: Instrument[]) => void;

/** Minutes of a trading day; a chart's time axis has as many points. */
export const SESSION_MINUTES: Record<Exchange, number> = {
  NSE: 375,
  BSE: 375,
  NFO: 375,
  CDS: 480,
  BSECDS: 480,
  MCX: 870,
  NCDEX: 480,
};

const TRADED_BEFORE = 3 * 60 * 60 * 1000;
const STEP = 250;
const FAST_STEP = 5;

const keyOf = (mktSegId: string, token: string) => `${mktSegId} ${token}`;

/** The prices behind every reply, order and streamed record. It is always open, with a few hours of the day gone. */
export class Market {
  readonly instruments: readonly Instrument[];
  readonly clock: () => number;
  readonly startedAt: number;
  /** India's midnight before the start. The trading day that began then lasts as long as the sandbox runs. */
  readonly today: number;
  private readonly seed: number;
  private readonly past: History;
  private steppedAt: number;
  private readonly rate: number | undefined;
  private readonly random: () => number;
  private readonly tickers = new Map<Instrument, Ticker>();
  private readonly byKey: Map<string, Instrument>;
  private readonly watchers = new Map<Instrument, number>();
  private readonly listeners = new Set<PriceListener>();
  private timer: NodeJS.Timeout | undefined;

  constructor({ seed = 1, clock = Date.now, rate }: MarketOptions = {}) {
    this.seed = seed;
    this.clock = clock;
    this.startedAt = clock();
    this.today = dayStart(this.startedAt);
    this.past = new History(seed, this.today);
    this.steppedAt = this.startedAt;
    this.rate = rate;
    this.random = seededRandom(seed);
    this.instruments = listInstruments(this.startedAt);
    this.byKey = new Map(this.instruments.map((each) => [keyOf(each.mktSegId, each.token), each]));
  }

  /** India's last midnight. Unlike `today`, it moves on at night; trades and reports bear its date. */
  get presentDay(): number {
    return dayStart(this.clock());
  }

  find(mktSegId: string, token: string): Instrument | undefined {
    return this.byKey.get(keyOf(mktSegId, token));
  }

  search(text: string): Instrument[] {
    return searchInstruments(this.instruments, text);
  }

  /** The shares of one exchange, the well-known companies first. */
  shares(exch: Exchange = 'NSE'): Instrument[] {
    return this.instruments.filter((each) => each.kind === 'equity' && each.exch === exch);
  }

  members(index: Instrument): Instrument[] {
    const shares = this.shares(index.exch);
    const chosen = new Set(INDEX_MEMBERS[index.underlying.symbol]?.(shares.map((each) => each.underlying)));
    return shares.filter((each) => chosen.has(each.underlying));
  }

  /** The futures and options on whatever this instrument follows: futures first, each kind by expiry and strike. */
  contracts({ underlying }: Instrument): Instrument[] {
    return this.instruments.filter((each) => each.contract && each.underlying === underlying);
  }

  /** A candle for each weekday among the last `days` before today, oldest first. */
  history(instrument: Instrument, days: number): Candle[] {
    return this.past.candles(instrument, days);
  }

  closeOn(instrument: Instrument, moment: number): number {
    return this.past.closeOn(instrument, moment);
  }

  quote(instrument: Instrument): Quote {
    return this.upToDate(instrument).quote();
  }

  /** The day's prices minute by minute, the latest last. `market` names the length of the time axis. */
  inlineChart(instrument: Instrument) {
    const ticker = this.upToDate(instrument);
    const { lastPrice, low, high, previousClose } = ticker.quote();
    const market = instrument.exch;
    return {
      dataPoints: [...ticker.minutes, lastPrice].slice(-SESSION_MINUTES[market]),
      market,
      dayMin: low,
      dayMax: high,
      prevClose: previousClose,
    };
  }

  /** Keeps the instrument moving until the returned function is called. */
  watch(instrument: Instrument): () => void {
    this.upToDate(instrument);
    this.watchers.set(instrument, (this.watchers.get(instrument) ?? 0) + 1);
    let watching = true;
    return () => {
      if (!watching) return;
      watching = false;
      const others = (this.watchers.get(instrument) ?? 1) - 1;
      if (others > 0) this.watchers.set(instrument, others);
      else this.watchers.delete(instrument);
    };
  }

  /** The listener gets the watched instruments that changed, step by step. */
  onPrices(listener: PriceListener): () => void {
    this.listeners.add(listener);
    return () => this.listeners.delete(listener);
  }

  start(): void {
    this.timer ??= setInterval(() => this.step(), this.rate ? FAST_STEP : STEP);
  }

  stop(): void {
    clearInterval(this.timer);
    this.timer = undefined;
  }

  step(): void {
    const now = this.clock();
    const evenChance = this.rate && (this.rate * (now - this.steppedAt)) / 1000 / this.watchers.size;
    this.steppedAt = now;
    const changed = [...this.watchers.keys()].filter(
      (instrument) =>
        this.random() < (evenChance ?? 0.15 * instrument.activity) && this.ticker(instrument).trade(now),
    );
    if (changed.length === 0) return;
    for (const listener of this.listeners) listener(changed);
  }

  private ticker(instrument: Instrument): Ticker {
    const known = this.tickers.get(instrument);
    if (known) return known;
    const pastYear = rangeOf(this.history(instrument, 365));
    const ticker = new Ticker(instrument, this.seed, this.startedAt - TRADED_BEFORE, pastYear);
    ticker.trade(this.startedAt);
    this.tickers.set(instrument, ticker);
    return ticker;
  }

  /** Instruments that aren't watched are only updated when they are read. */
  private upToDate(instrument: Instrument): Ticker {
    const ticker = this.ticker(instrument);
    const now = this.clock();
    if (!this.watchers.has(instrument) && now - ticker.lastTradeTime >= 1000) ticker.trade(now);
    return ticker;
  }
}
