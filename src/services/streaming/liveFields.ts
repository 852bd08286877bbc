import { NUMERIC_CONSTANTS } from '@/constants/validations';
import { monotonicNow } from '@/utils/monotonicNow';
import { inrFormat } from '@/utils/numbers';
import type { LiveFields, SymbolRecord } from '@/utils/symbols';
import type { LiveValues } from './priceTable';

interface Price {
  ltp: number;
  change: number | undefined;
  changePercent: number | undefined;
}

/** Display texts. Only `change` has the sign. */
export type PriceTexts = Pick<LiveFields, 'ltp' | 'change' | 'changePercent'>;

/** A change that the feed hasn't sent stays as it was `known` before. */
export function priceTexts(
  { ltp, change, changePercent }: Price,
  precision: number,
  known: PriceTexts = {},
): PriceTexts {
  return {
    ltp: inrFormat(ltp, precision),
    change: change?.toFixed(precision) ?? known.change,
    changePercent:
      changePercent === undefined
        ? known.changePercent
        : Math.abs(changePercent).toFixed(NUMERIC_CONSTANTS.CHANGE_PRECISION),
  };
}

/** The feed's price, unless the symbol's own price was received later. */
export function laterPrice(live: LiveValues, { receivedAt = 0 }: LiveFields = {}): Price | undefined {
  const { LAST_TRADE_PRICE: ltp, CHANGE: change, CHANGE_PERCENTAGE: changePercent } = live;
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
    ...priceTexts(price, Number(symbol.precision), symbol),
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
