import { recordError } from '@/platform/crashReporter';
import { monotonicNow } from '@/utils/monotonicNow';
import type { StreamingData } from './recordFields';
import type { StreamingResponse } from './records';

type Values = Partial<StreamingData> & {
  /** When the newest price arrived: see `monotonicNow`. */
  receivedAt?: number;
};

/** The latest value of each field of a symbol. Empty until its first record. */
export type LiveValues = Readonly<Values>;

export const NOTHING_YET: LiveValues = {};

/** Clears the bids and offers, which are outdated as soon as the symbol is unsubscribed. */
export const NO_OFFERS = {
  BEST_FIVE_BUY: undefined,
  BEST_FIVE_SELL: undefined,
  BUY_PRICE: undefined,
  BUY_QTY: undefined,
  SELL_PRICE: undefined,
  SELL_QTY: undefined,
  TOTAL_BUY_QTY: undefined,
  TOTAL_SELL_QTY: undefined,
};
export const NO_LIMITS = { LOWER_CIRCUIT: undefined, UPPER_CIRCUIT: undefined };

const FRAME_TIME = 16;

interface Entry {
  values: Values;
  /** An immutable copy of `values`, made when it is first read. */
  copy: LiveValues | undefined;
}

/**
 * The current prices of all subscribed symbols, kept by the streaming manager. However many records arrive, listeners
 * are called at most once a frame.
 */
export class PriceTable {
  private readonly entries = new Map<string, Entry>();
  private readonly listeners = new Listeners();
  private readonly changed = new Set<string>();
  private frameIsDue = false;
  /** When the feed was last stopped, or else when the app was started. Earlier prices are outdated. */
  private emptiedAt = monotonicNow();
  private distrustedAt = this.emptiedAt;

  /** Returns whether the symbol's known price has changed. */
  collect(record: StreamingResponse): boolean {
    this.tellSoon(record.sym);
    const data = record.getData();
    const entry = this.entries.get(record.sym);
    if (!entry) {
      this.entries.set(record.sym, { values: { ...data, receivedAt: monotonicNow() }, copy: undefined });
      return false;
    }
    const { values } = entry;
    const before = values.LAST_TRADE_PRICE;
    takeOver(values, data);
    entry.copy = undefined;
    if (data.LAST_TRADE_PRICE !== undefined) values.receivedAt = monotonicNow();
    return before !== undefined && before !== values.LAST_TRADE_PRICE;
  }

  forgetDepth(symbolKey: string): void {
    const entry = this.entries.get(symbolKey);
    if (!entry) return;
    Object.assign(entry.values, NO_OFFERS, NO_LIMITS);
    entry.copy = undefined;
    this.tellSoon(symbolKey);
  }

  forget(symbolKey: string): void {
    if (this.entries.delete(symbolKey)) this.tellSoon(symbolKey);
  }

  forgetAll(): void {
    this.distrust();
    this.emptiedAt = this.distrustedAt;
    for (const key of [...this.entries.keys()]) this.forget(key);
  }

  /** The feed is silent although it was asked: its prices may have changed since. They are still shown. */
  distrust(): void {
    this.distrustedAt = monotonicNow();
  }

  /** Returns the same object until a value changes. */
  values(symbolKey: string): LiveValues {
    const entry = this.entries.get(symbolKey);
    if (!entry) return NOTHING_YET;
    entry.copy ??= { ...entry.values };
    return entry.copy;
  }

  /** Whether a price was received since the feed was last stopped. An older one may be from another day. */
  isCurrent({ receivedAt = 0 }: Pick<LiveValues, 'receivedAt'>): boolean {
    return receivedAt > this.emptiedAt;
  }

  /** Whether a price is current and the feed has been alive since. Otherwise nobody should trade at it. */
  isTrusted({ receivedAt = 0 }: Pick<LiveValues, 'receivedAt'>): boolean {
    return receivedAt > this.distrustedAt;
  }

  /** Calls the listener once a frame while the symbol changes. */
  watch(symbolKey: string, listener: () => void): () => void {
    return this.listeners.add(symbolKey, listener);
  }

  /**
   * Also calls `onTick` at once with the known values: for a symbol that is already subscribed no record may come soon.
   */
  follow(symbolKey: string, onTick: (live: LiveValues) => void): () => void {
    const tell = () => {
      const live = this.values(symbolKey);
      if (live !== NOTHING_YET) onTick(live);
    };
    tell();
    return this.watch(symbolKey, tell);
  }

  private tellSoon(symbolKey: string): void {
    this.changed.add(symbolKey);
    if (this.frameIsDue) return;
    this.frameIsDue = true;
    onNextFrame(() => this.tell());
  }

  private tell(): void {
    this.frameIsDue = false;
    const keys = [...this.changed];
    this.changed.clear();
    for (const key of keys) this.listeners.tell(key);
  }
}

class Listeners {
  private readonly byKey = new Map<string, Set<() => void>>();

  add(key: string, listener: () => void): () => void {
    const listeners = this.byKey.get(key) ?? new Set();
    this.byKey.set(key, listeners.add(listener));
    return () => {
      listeners.delete(listener);
      if (listeners.size === 0 && this.byKey.get(key) === listeners) this.byKey.delete(key);
    };
  }

  /** An error in one listener doesn't stop the others. */
  tell(key: string): void {
    for (const listener of [...(this.byKey.get(key) ?? [])]) {
      try {
        listener();
      } catch (error) {
        recordError('Live price', String(error));
      }
    }
  }
}

/** A field that a record leaves out keeps its value. But a record with depth also says when one side has no offers. */
function takeOver(values: Values, record: StreamingData): void {
  if (record.BEST_FIVE_BUY) {
    values.BUY_PRICE = undefined;
    values.BUY_QTY = undefined;
    values.SELL_PRICE = undefined;
    values.SELL_QTY = undefined;
  }
  const fields: Record<string, unknown> = record;
  for (const name in fields) {
    const value = fields[name];
    if (value !== undefined) (values as Record<string, unknown>)[name] = value;
  }
}

function onNextFrame(run: () => void): void {
  if (typeof requestAnimationFrame === 'function') requestAnimationFrame(run);
  else setTimeout(run, FRAME_TIME);
}

export const priceTable = new PriceTable();
