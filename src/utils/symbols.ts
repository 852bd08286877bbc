/** Identifies an instrument on the price feed. */
export interface StreamInfo {
  mktSegId: string;
  token: string;
}

/** What screens add to a symbol from the price feed and the inline chart. */
export interface LiveFields {
  /** Display text with separators. */
  ltp?: string;
  /** Carries the sign; `changePercent` comes without it. */
  change?: string;
  changePercent?: string;
  lastUpdateTime?: string | undefined;
  UPPER_CIRCUIT?: number | undefined;
  LOWER_CIRCUIT?: number | undefined;
  /** When this price was received: see `monotonicNow`. */
  receivedAt?: number | undefined;
  chartData?: readonly number[];
  yMin?: number;
  yMax?: number;
  prevClose?: number;
  hasChart?: boolean;
  xMax?: number;
}

/** A tradable instrument as the server describes it. */
export interface SymbolRecord extends LiveFields {
  /** Token and market segment, joined by "_". */
  symbolToken: string;
  symbol: string;
  exch: string;
  compName: string;
  symDetails: string;
  symDetails1: string;
  symDetails2: string;
  /** Parts joined by "_": the instrument first, the expiry fourth. */
  mappingSymbolUniqDesc: string;
  precision: string;
  lotSize: string;
  /** Lot size in the unit in which quantities are entered. */
  dispLotSize: string;
  priceTick: string;
  dispPriceTick: string;
  streamInfo: StreamInfo;
}

/** Identifies an instrument in the price table and in subscriptions. */
export function symbolKey(info: StreamInfo | undefined): string {
  return info ? JSON.stringify({ mktSegId: info.mktSegId, token: info.token }) : '';
}

/** The name with exchange and contract: "ARUNVI NSE", "USDINR CDS 31 Dec Fut". */
export function fullName({ symbol, exch, symDetails }: SymbolRecord): string {
  return joinTexts(symbol, exch, symDetails);
}

/** Joins texts with spaces, without missing ones. */
export const joinTexts = (...texts: (string | undefined)[]): string => texts.filter(Boolean).join(' ');

/** How analytics events name a symbol. */
export function eventNames({ compName, mappingSymbolUniqDesc }: SymbolRecord) {
  return { symbolName: compName, key_map: mappingSymbolUniqDesc };
}

/** Whether both lists hold the same symbols in the same order. */
export function compareSymbols(first: readonly SymbolRecord[], second: readonly SymbolRecord[]): boolean {
  return (
    first.length === second.length &&
    first.every((symbol, index) => symbol.symbolToken === second[index]?.symbolToken)
  );
}

/** The symbols of `ordered` in its order, each as `current` shows it with its live fields. */
export function rearrangeSymbols(
  current: readonly SymbolRecord[],
  ordered: readonly SymbolRecord[],
): SymbolRecord[] {
  const shown = new Map(current.map((symbol) => [symbol.symbolToken, symbol]));
  return ordered.map((symbol) => shown.get(symbol.symbolToken) ?? symbol);
}

const CHART_FIELDS: ReadonlySet<string> = new Set(['chartData', 'yMin', 'yMax', 'prevClose', 'hasChart']);

/** All fields that the app adds. The type makes sure that a new one is listed here. */
const LIVE_FIELDS: Record<keyof LiveFields, true> = {
  ltp: true,
  change: true,
  changePercent: true,
  lastUpdateTime: true,
  UPPER_CIRCUIT: true,
  LOWER_CIRCUIT: true,
  receivedAt: true,
  chartData: true,
  yMin: true,
  yMax: true,
  prevClose: true,
  hasChart: true,
  xMax: true,
};

/** Other live figures that a symbol may carry, although this app adds none of them. */
const FOREIGN_FIELDS: ReadonlySet<string> = new Set([
  'BEST_BUY',
  'BEST_SELL',
  'BEST_FIVE_BUY',
  'BEST_FIVE_SELL',
  'TOTAL_BUY_QTY',
  'TOTAL_SELL_QTY',
  'buyPrice',
  'sellPrice',
  'stremingType',
]);

/** The symbol without live figures. Apply this to every symbol that is sent to the server. */
export function rmvStreamingFields(symbol: SymbolRecord): SymbolRecord {
  return without(symbol, (field) => field in LIVE_FIELDS || FOREIGN_FIELDS.has(field));
}

/** For passing a symbol to another screen: keeps the prices, but not the inline chart. */
export function removeStreamingDataLevel1(symbol: SymbolRecord): SymbolRecord {
  return without(symbol, (field) => CHART_FIELDS.has(field));
}

function without(symbol: SymbolRecord, isDropped: (field: string) => boolean): SymbolRecord {
  return Object.fromEntries(Object.entries(symbol).filter(([field]) => !isDropped(field))) as typeof symbol;
}

/** Whether a value is an object without members. False for arrays and missing values. */
export function isEmptyObject(value: unknown): boolean {
  if (typeof value !== 'object' || value === null || Array.isArray(value)) return false;
  return Object.values(value).every((field) => field === undefined);
}
