import { type SymbolRecord, symbolKey } from '@/utils/symbols';
import { withLiveFields } from './liveFields';
import type { StreamedSymbol } from './manager';
import { type LiveValues, NO_LIMITS, NO_OFFERS, NOTHING_YET, priceTable } from './priceTable';

export const keyOf = (symbol: StreamedSymbol | undefined): string => symbolKey(symbol?.streamInfo);

/** The live prices of one screen. Where the price table has dropped a symbol, the values that were shown last. */
export class ScreenPrices {
  private readonly shown = new Map<string, LiveValues>();

  values(key: string): LiveValues {
    const now = priceTable.values(key);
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
}
