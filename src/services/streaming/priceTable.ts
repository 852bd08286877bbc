import { recordError } from '@/platform/crashReporter';
import { nextMoment } from '@/utils/moment';
import type { StreamingData } from './recordFields';
import type { StreamingResponse } from './records';

type Known = Partial<StreamingData> & {
  /** The moment of the newest record. */
  heardAt?: number;
};

/** Of each field the latest value that any record of a symbol brought. Empty until the first one. */
export type LiveValues = Readonly<Known>;

export const NOTHING_YET: LiveValues = {};

/** What the market offers is old the moment that nobody follows it. */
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
  known: Known;
  /** A copy of `known` for readers, made when the first one asks. */
  copy: LiveValues | undefined;
}

/**
 * What the feed says now. The manager fills it, and empties it of what nobody takes any more. However many records
 * arrive, readers are told once a frame.
 */
export class PriceTable {
  private readonly entries = new Map<string, Entry>();
  private readonly listeners = new Listeners();
  private readonly changed = new Set<string>();
  private frameIsDue = false;
  /** What was handed over before the app began counts as little as what was heard before the feed stopped. */
  private emptiedAt = nextMoment();

  collect(record: StreamingResponse): void {
    const entry = this.entries.get(record.sym);
    if (entry) {
      takeOver(entry.known, record.getData());
      entry.known.heardAt = nextMoment();
      entry.copy = undefined;
    } else {
      const known = { ...record.getData(), heardAt: nextMoment() };
      this.entries.set(record.sym, { known, copy: undefined });
    }
    this.tellSoon(record.sym);
  }

  forgetDepth(symbolKey: string): void {
    const entry = this.entries.get(symbolKey);
    if (!entry) return;
    Object.assign(entry.known, NO_OFFERS, NO_LIMITS);
    entry.copy = undefined;
    this.tellSoon(symbolKey);
  }

  forget(symbolKey: string): void {
    if (this.entries.delete(symbolKey)) this.tellSoon(symbolKey);
  }

  forgetAll(): void {
    this.emptiedAt = nextMoment();
    for (const key of [...this.entries.keys()]) this.forget(key);
  }

  /** The same object until something changes. */
  values(symbolKey: string): LiveValues {
    const entry = this.entries.get(symbolKey);
    if (!entry) return NOTHING_YET;
    entry.copy ??= { ...entry.known };
    return entry.copy;
  }

  /** Whether something has been heard since the feed was stopped last. What is older may be another day's. */
  isCurrent({ heardAt = 0 }: Pick<LiveValues, 'heardAt'>): boolean {
    return heardAt > this.emptiedAt;
  }

  /** Calls the listener in each frame before which something of the symbol has changed. */
  watch(symbolKey: string, listener: () => void): () => void {
    return this.listeners.add(symbolKey, listener);
  }

  /** Tells what is known at once, because the feed sends nothing to a symbol's second taker, and then each change. */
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

  /** One that fails doesn't keep the prices from the others. */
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

/** What a record leaves out stays as it was; but with its depth it also says when a side has no offer left. */
function takeOver(known: Known, record: StreamingData): void {
  if (record.BEST_FIVE_BUY) {
    known.BUY_PRICE = undefined;
    known.BUY_QTY = undefined;
    known.SELL_PRICE = undefined;
    known.SELL_QTY = undefined;
  }
  const fields: Record<string, unknown> = record;
  for (const name in fields) {
    const value = fields[name];
    if (value !== undefined) (known as Record<string, unknown>)[name] = value;
  }
}

function onNextFrame(run: () => void): void {
  if (typeof requestAnimationFrame === 'function') requestAnimationFrame(run);
  else setTimeout(run, FRAME_TIME);
}

export const priceTable = new PriceTable();
