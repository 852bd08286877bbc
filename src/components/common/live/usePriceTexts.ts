import { priceTexts } from '@/services/streaming/liveFields';
import type { LiveFields, SymbolRecord } from '@/utils/symbols';
import { useLive } from './useLive';

/** Price and change as the symbol's record has them, until the feed tells of a later price. */
export function usePriceTexts(symbol: SymbolRecord): Pick<LiveFields, 'ltp' | 'change' | 'changePercent'> {
  const streamed = useLive(symbol, ({ LAST_TRADE_PRICE: ltp, CHANGE = 0, CHANGE_PERCENTAGE = 0 }) =>
    ltp === undefined
      ? undefined
      : priceTexts({ ltp, change: CHANGE, changePercent: CHANGE_PERCENTAGE }, Number(symbol.precision)),
  );
  const { ltp, change, changePercent } = streamed ?? symbol;
  return { ltp, change, changePercent };
}
