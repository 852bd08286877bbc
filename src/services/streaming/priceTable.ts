import { recordError } from '@/platform/crashReporter';
import type { StreamingData } from './recordFields';
import type { StreamingResponse } from './records';

/** A symbol's price as it is drawn. Replaced, never changed, and only when something visible differs. */
export interface Price {
  readonly ltp: number;
  readonly change: number;
  readonly changePercent: number;
  /** Where the last move went, for a short while after it. */
  readonly flash: 'up' | 'down' | undefined;
}

/** Of each field the latest value that any record of a symbol brought. Empty until the first one. */
export type LiveValues = Readonly<Partial<StreamingData>>;

const NOTHING_YET: LiveValues = {};
const FLASH_TIME = 500;
const FRAME_TIME = 16;

interface Entry {
  newest: StreamingResponse;
  arrived: StreamingData;
  /** A copy of `arrived` for readers, made when the first one asks. */
  copy: LiveValues | undefined;
  /** Something has arrived since the last frame. */
  ticked: boolean;
  price: Price | undefined;
  flashEnds: number;
  flashTimer: ReturnType<typeof setTimeout> | undefined;
}

/** The newest prices of all symbols. However many records arrive, a price is painted once a frame at most. */
export class PriceTable {
  private readonly entries = new Map<string, Entry>();
  private readonly priceListeners = new Listeners();
  private readonly tickListeners = new Listeners();
  private readonly unpainted = new Set<string>();
  private frameIsDue = false;

  collect(record: StreamingResponse): void {
    const entry = this.entries.get(record.sym);
    // Everyone who subscribed the symbol hands the record in.
    if (entry?.newest === record) return;
    if (entry) {
      entry.newest = record;
      entry.copy = undefined;
      entry.ticked = true;
      takeOver(entry.arrived, record.getData());
    } else {
      this.entries.set(record.sym, {
        newest: record,
        arrived: { ...record.getData() },
        copy: undefined,
        ticked: true,
        price: undefined,
        flashEnds: 0,
        flashTimer: undefined,
      });
    }
    this.paintSoon(record.sym);
  }

  price(symbolKey: string): Price | undefined {
    return this.entries.get(symbolKey)?.price;
  }

  /** All that has arrived, painted or not: the same object until the next record. */
  values(symbolKey: string): LiveValues {
    const entry = this.entries.get(symbolKey);
    if (!entry) return NOTHING_YET;
    entry.copy ??= { ...entry.arrived };
    return entry.copy;
  }

  /** The level of the record that arrived last. */
  newestType(symbolKey: string): StreamingResponse['streaming_type'] | undefined {
    return this.entries.get(symbolKey)?.newest.streaming_type;
  }

  /** Calls the listener when the symbol's price has to be drawn again. */
  subscribe(symbolKey: string, listener: () => void): () => void {
    return this.priceListeners.add(symbolKey, listener);
  }

  /** Calls the listener in each frame before which a record of the symbol has arrived. */
  watch(symbolKey: string, listener: () => void): () => void {
    return this.tickListeners.add(symbolKey, listener);
  }

  private paintSoon(symbolKey: string): void {
    this.unpainted.add(symbolKey);
    if (this.frameIsDue) return;
    this.frameIsDue = true;
    onNextFrame(() => this.paint());
  }

  private paint(): void {
    this.frameIsDue = false;
    const now = Date.now();
    const keys = [...this.unpainted];
    this.unpainted.clear();
    for (const key of keys) {
      const entry = this.entries.get(key);
      if (!entry) continue;
      if (this.repaint(key, entry, now)) this.priceListeners.tell(key);
      if (entry.ticked) this.tickListeners.tell(key);
      entry.ticked = false;
    }
  }

  private repaint(key: string, entry: Entry, now: number): boolean {
    const before = entry.price;
    entry.price = nextPrice(entry, now);
    if (!entry.price?.flash) return entry.price !== before;
    if (entry.price.ltp !== before?.ltp) entry.flashEnds = now + FLASH_TIME;
    entry.flashTimer ??= setTimeout(() => {
      entry.flashTimer = undefined;
      this.paintSoon(key);
    }, entry.flashEnds - now);
    return entry.price !== before;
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
function takeOver(known: StreamingData, record: StreamingData): void {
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

/** The price to draw now: the same object while nothing visible has changed. */
function nextPrice({ arrived, price, flashEnds }: Entry, now: number): Price | undefined {
  const { LAST_TRADE_PRICE: ltp, CHANGE: change, CHANGE_PERCENTAGE: signedPercent } = arrived;
  if (ltp === undefined || change === undefined || signedPercent === undefined) return undefined;
  const changePercent = Math.abs(signedPercent);
  if (!price) return { ltp, change, changePercent, flash: undefined };
  const flash = ltp > price.ltp ? 'up' : ltp < price.ltp ? 'down' : now < flashEnds ? price.flash : undefined;
  const same =
    ltp === price.ltp &&
    change === price.change &&
    changePercent === price.changePercent &&
    flash === price.flash;
  return same ? price : { ltp, change, changePercent, flash };
}

function onNextFrame(run: () => void): void {
  if (typeof requestAnimationFrame === 'function') requestAnimationFrame(run);
  else setTimeout(run, FRAME_TIME);
}

export const priceTable = new PriceTable();
