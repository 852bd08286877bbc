import { NUMERIC_CONSTANTS } from '@/constants/validations';
import { inrFormat } from '@/utils/numbers';
import { type LiveFields, type SymbolRecord, symbolKey } from '@/utils/symbols';
import { type LiveValues, type Price, priceTable } from './priceTable';

/** The texts of a row. Only `change` carries the sign. */
export function priceTexts(
  { ltp, change, changePercent }: Pick<Price, 'ltp' | 'change' | 'changePercent'>,
  precision: number,
): Required<Pick<LiveFields, 'ltp' | 'change' | 'changePercent'>> {
  return {
    ltp: inrFormat(ltp, precision),
    change: change.toFixed(precision),
    changePercent: Math.abs(changePercent).toFixed(NUMERIC_CONSTANTS.CHANGE_PRECISION),
  };
}

/** The numbers that the feed knows of a symbol at this moment, for code that doesn't draw them. */
export const liveValues = ({ streamInfo }: Pick<SymbolRecord, 'streamInfo'>): LiveValues =>
  priceTable.values(symbolKey(streamInfo));

/** What the feed knows of a symbol by now, as texts: for handing the symbol on and for keeping it. */
export function liveFields({ streamInfo, precision }: SymbolRecord): LiveFields {
  const key = symbolKey(streamInfo);
  const arrived = liveValues({ streamInfo });
  const price = priceTable.price(key);
  if (!price) return {};
  const decimals = Number(precision);
  return {
    ...priceTexts(price, decimals),
    stremingType: priceTable.newestType(key),
    lastUpdateTime: arrived.LAST_UPDATE_TIME ?? '',
    ...(arrived.BEST_FIVE_BUY && depthFields(arrived, decimals)),
  };
}

/** The symbol with the prices that a screen shows of it by now. */
export const withLiveFields = (symbol: SymbolRecord): SymbolRecord => ({ ...symbol, ...liveFields(symbol) });

function depthFields(data: LiveValues, decimals: number): LiveFields {
  const { BEST_FIVE_BUY = [], BEST_FIVE_SELL = [] } = data;
  return {
    buyPrice: inrFormat(data.BUY_PRICE, decimals),
    sellPrice: inrFormat(data.SELL_PRICE, decimals),
    BEST_FIVE_BUY,
    BEST_FIVE_SELL,
    BEST_BUY: String(BEST_FIVE_BUY[0]?.QUANTITY ?? 0),
    BEST_SELL: String(BEST_FIVE_SELL[0]?.QUANTITY ?? 0),
    TOTAL_BUY_QTY: data.TOTAL_BUY_QTY ?? 0,
    TOTAL_SELL_QTY: data.TOTAL_SELL_QTY ?? 0,
    UPPER_CIRCUIT: data.UPPER_CIRCUIT ?? 0,
    LOWER_CIRCUIT: data.LOWER_CIRCUIT ?? 0,
  };
}
