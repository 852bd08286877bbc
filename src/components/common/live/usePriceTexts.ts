import { laterPrice, type PriceTexts, priceTexts } from '@/services/streaming/liveFields';
import type { SymbolRecord } from '@/utils/symbols';
import { useLive } from './useLive';

/** The symbol's own price and change, until the feed sends a later one. */
export function usePriceTexts(symbol: SymbolRecord): PriceTexts {
  const price = useLive(symbol, (live) => laterPrice(live, symbol));
  const { ltp, change, changePercent } = price ? priceTexts(price, Number(symbol.precision), symbol) : symbol;
  // Also for those that the server sends as null.
  return { ltp: ltp ?? undefined, change: change ?? undefined, changePercent: changePercent ?? undefined };
}
