import { NUMERIC_CONSTANTS } from '@/constants/validations';
import { nextMoment } from '@/utils/moment';
import { inrFormat } from '@/utils/numbers';
import type { LiveFields, SymbolRecord } from '@/utils/symbols';
import type { LiveValues } from './priceTable';

interface Price {
  ltp: number;
  change: number;
  changePercent: number;
}

/** The texts of a row. Only `change` carries the sign. */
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

/** The feed's price, unless the symbol came with one that was heard later. */
export function laterPrice(live: LiveValues, { heardAt = 0 }: LiveFields = {}): Price | undefined {
  const { LAST_TRADE_PRICE: ltp, CHANGE: change = 0, CHANGE_PERCENTAGE: changePercent = 0 } = live;
  if (ltp === undefined || (live.heardAt ?? 0) < heardAt) return undefined;
  return { ltp, change, changePercent };
}

/** The symbol with what the feed has said of it: for handing it on and for keeping it. */
export function withLiveFields(symbol: SymbolRecord, live: LiveValues): SymbolRecord {
  const price = laterPrice(live, symbol);
  if (!price) return symbol;
  const { LAST_UPDATE_TIME: lastUpdateTime, LOWER_CIRCUIT, UPPER_CIRCUIT, heardAt } = live;
  return {
    ...symbol,
    ...priceTexts(price, Number(symbol.precision)),
    lastUpdateTime,
    LOWER_CIRCUIT,
    UPPER_CIRCUIT,
    heardAt,
  };
}

/**
 * Dates the symbols of a reply. Made before the question goes out, it puts their prices after all that the feed has
 * told by then, and before whatever that tells until a slow reply is there.
 */
export function heardFromNow(): (symbol: SymbolRecord) => SymbolRecord {
  const heardAt = nextMoment();
  return (symbol) => ({ ...symbol, heardAt });
}
