import { type SymbolRecord, symbolKey } from '@/utils/symbols';
import { withLiveFields } from './liveFields';
import type { StreamedSymbol } from './manager';
import { type LiveValues, NO_LIMITS, NO_OFFERS, NOTHING_YET, priceTable } from './priceTable';

export const keyOf = (symbol: StreamedSymbol | undefined): string => symbolKey(symbol?.streamInfo);

/** The live prices of one screen. Where the price table has dropped a symbol, the values that were shown last. */
export class ScreenPrices {
  private readonly shown = new Map<string, LiveValues>();
  /** As they were when the screen last lost focus. */
  private left: ReadonlyMap<string, LiveValues> = new Map();

  /** To be called when the screen loses focus. */
  leave(): void {
    this.left = new Map(this.shown);
  }

  values(key: string): LiveValues {
    const now = this.withLimits(key, priceTable.values(key));
    if (now !== NOTHING_YET) {
      this.shown.set(key, now);
      return now;
    }
    const last = this.shown.get(key);
    if (!last) return NOTHING_YET;
    return { ...last, ...NO_OFFERS, ...(!priceTable.isCurrent(last) && NO_LIMITS) };
  }

  readonly of = (symbol: StreamedSymbol): LiveValues => this.values(keyOf(symbol));

  /** The symbol with the prices of this screen, for passing it to another screen or storing it. */
  readonly withPrices = (symbol: SymbolRecord): SymbolRecord => withLiveFields(symbol, this.of(symbol));

  /** A screen that covered this one may have subscribed to the symbol without its circuit limits. */
  private withLimits(key: string, now: LiveValues): LiveValues {
    if (now === NOTHING_YET || now.UPPER_CIRCUIT !== undefined) return now;
    const { LOWER_CIRCUIT, UPPER_CIRCUIT, receivedAt } = this.left.get(key) ?? NOTHING_YET;
    if (UPPER_CIRCUIT === undefined || !priceTable.isCurrent({ receivedAt })) return now;
    return { ...now, LOWER_CIRCUIT, UPPER_CIRCUIT };
  }
}
