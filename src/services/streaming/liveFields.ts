import { NUMERIC_CONSTANTS } from '@/constants/validations';
import { monotonicNow } from '@/utils/monotonicNow';
import { inrFormat } from '@/utils/numbers';
import type { LiveFields, SymbolRecord } from '@/utils/symbols';
import type { LiveValues } from './priceTable';

interface Price {
  ltp: number;
  change: number;
  changePercent: number;
}

/** The display texts of a price. Only `change` has the sign. */
export function priceTexts(
  { ltp, change, changePercent }: Price,
  precision: number,
): Required<Pick<LiveFields, 'ltp' | 'change' | 'changePercent'>> {
  return {
    ltp: inrFormat(ltp, precision),
    change: change.toFixed(precision),
    changePercent: Math.abs(changePercent).toFixed(NUMERIC_CONSTANTS.CHANGE_PRECISION),
  };
}

/** The feed's price, unless the symbol's own price was received later. */
export function laterPrice(live: LiveValues, { receivedAt = 0 }: LiveFields = {}): Price | undefined {
  const { LAST_TRADE_PRICE: ltp, CHANGE: change = 0, CHANGE_PERCENTAGE: changePercent = 0 } = live;
  if (ltp === undefined || (live.receivedAt ?? 0) < receivedAt) return undefined;
  return { ltp, change, changePercent };
}

/** The symbol with its live prices, for passing it to another screen or storing it. */
export function withLiveFields(symbol: SymbolRecord, live: LiveValues): SymbolRecord {
  const price = laterPrice(live, symbol);
  if (!price) return symbol;
  const { LAST_UPDATE_TIME: lastUpdateTime, LOWER_CIRCUIT, UPPER_CIRCUIT, receivedAt } = live;
  return {
    ...symbol,
    ...priceTexts(price, Number(symbol.precision)),
    lastUpdateTime,
    LOWER_CIRCUIT,
    UPPER_CIRCUIT,
    receivedAt,
  };
}

/**
 * Sets `receivedAt` on the symbols of a reply. Call it before the request is sent: the reply's prices are then newer
 * than what the feed has sent so far, but older than what it sends until a slow reply arrives.
 */
export function priceStamp(): (symbol: SymbolRecord) => SymbolRecord {
  const receivedAt = monotonicNow();
  return (symbol) => ({ ...symbol, receivedAt });
}
