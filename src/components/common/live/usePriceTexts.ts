import { laterPrice, priceTexts } from '@/services/streaming/liveFields';
import type { LiveFields, SymbolRecord } from '@/utils/symbols';
import { useLive } from './useLive';

/** The symbol's own price and change, until the feed sends a later one. */
export function usePriceTexts(symbol: SymbolRecord): Pick<LiveFields, 'ltp' | 'change' | 'changePercent'> {
  const price = useLive(symbol, (live) => laterPrice(live, symbol));
  const { ltp, change, changePercent } = price ? priceTexts(price, Number(symbol.precision)) : symbol;
  // Also for those that the server sends as null.
  return { ltp: ltp ?? undefined, change: change ?? undefined, changePercent: changePercent ?? undefined };
}
