import { STREAMING_TYPE } from '@/constants/codes';
import type { StreamingResponse } from './records';

/** A symbol's price as it is drawn. Replaced, never changed, and only when something visible differs. */
export interface Price {
  readonly ltp: number;
  readonly change: number;
  readonly changePercent: number;
  /** Where the last move went, for a short while after it. */
  readonly flash: 'up' | 'down' | undefined;
}

const FLASH_TIME = 500;
const FRAME_TIME = 16;

interface Entry {
  newest: StreamingResponse;
  /** The newest record that brought depth. */
  newestDepth: StreamingResponse | undefined;
  price: Price | undefined;
  flashEnds: number;
  flashTimer: ReturnType<typeof setTimeout> | undefined;
}

/** The newest prices of all symbols. However many records arrive, a price is painted once a frame at most. */
export class PriceTable {
  private readonly entries = new Map<string, Entry>();
  private readonly listeners = new Map<string, Set<() => void>>();
  private readonly unpainted = new Set<string>();
  private frameIsDue = false;

  collect(record: StreamingResponse): void {
    const depth = record.streaming_type === STREAMING_TYPE.LEVEL_2 ? record : undefined;
    const entry = this.entries.get(record.sym);
    if (entry) {
      entry.newest = record;
      entry.newestDepth = depth ?? entry.newestDepth;
    } else {
      this.entries.set(record.sym, {
        newest: record,
        newestDepth: depth,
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

  /** What arrived last, painted or not. */
  newest(symbolKey: string): Pick<Entry, 'newest' | 'newestDepth'> | undefined {
    return this.entries.get(symbolKey);
  }

  /** Calls the listener when the symbol's price has to be drawn again. */
  subscribe(symbolKey: string, listener: () => void): () => void {
    const listeners = this.listeners.get(symbolKey) ?? new Set();
    this.listeners.set(symbolKey, listeners.add(listener));
    return () => {
      listeners.delete(listener);
      if (listeners.size === 0 && this.listeners.get(symbolKey) === listeners)
        this.listeners.delete(symbolKey);
    };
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
      if (entry && this.repaint(key, entry, now)) {
        for (const listener of [...(this.listeners.get(key) ?? [])]) listener();
      }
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

/** The price to draw now: the same object while nothing visible has changed. */
function nextPrice({ newest, price, flashEnds }: Entry, now: number): Price | undefined {
  const data = newest.getData();
  const ltp = data.LAST_TRADE_PRICE ?? price?.ltp;
  const change = data.CHANGE ?? price?.change;
  const changePercent =
    data.CHANGE_PERCENTAGE === undefined ? price?.changePercent : Math.abs(data.CHANGE_PERCENTAGE);
  if (ltp === undefined || change === undefined || changePercent === undefined) return undefined;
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
