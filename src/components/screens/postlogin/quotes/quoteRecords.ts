import type { FlagText } from '@/services/api/serverCall';
import type { SymbolRecord } from '@/utils/symbols';

/** A company's own accounts, or those including its subsidiaries. */
export type Basis = 'Standalone' | 'Consolidated';

/** Display texts, of which any may be missing. */
export type Figures<Name extends string> = Partial<Record<Name, string>>;

export interface FnoOverview
  extends Figures<
    | 'oi'
    | 'oiChg'
    | 'oiPerChg'
    | 'rollover'
    | 'rolloverCost'
    | 'pcr'
    | 'impVolatility'
    | 'premium'
    | 'maxOrderSize'
    | 'tenderOpen'
    | 'tenderClose'
    | 'contractStart'
    | 'contractEnd'
    | 'delUnits'
  > {
  /** The underlying of a contract. */
  spotInfo?: SymbolRecord;
}

export type StockAlert = Figures<'category' | 'desc' | 'date'>;

export type KeyStats = Figures<
  | 'bookValue'
  | 'beta'
  | 'marketCap'
  | 'eps'
  | 'dps'
  | 'divYield'
  | 'pe'
  | 'industryPE'
  | 'marketLot'
  | 'priceBookValue'
  | 'delPercent'
  | '1M'
  | '6M'
  | '1Y'
  | '3Y'
>;

interface PricedContract extends Figures<'ltp' | 'change' | 'changePercent'> {
  symObj: SymbolRecord;
}

export interface Future extends PricedContract {
  expiryDate: string;
}

export type Option = PricedContract & Figures<'oi' | 'oiChg' | 'volume'>;

export interface Strike {
  strikePrice: string;
  highlight: FlagText;
  callObj?: Option;
  putObj?: Option;
}

export interface ChainFilter {
  filterList: string[];
  optedFilter: string;
}

/** The member with the strikes is named after the requested value. */
export interface OptionChainReply {
  filterObj?: ChainFilter;
  [optedFilter: string]: Strike[] | ChainFilter | undefined;
}
