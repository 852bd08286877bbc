import type { FlagText } from '@/services/api/serverCall';
import type { SymbolRecord } from '@/utils/symbols';
import type { Figures } from '../quoteRecords';

export type KeyFinancial = Figures<'period' | 'totIncome' | 'ebitda' | 'netProfLoss' | 'eps'>;

export type KeyFinancialRatio = Figures<
  'period' | 'pe' | 'pbv' | 'debtEquity' | 'retOnAsset' | 'retOnEquity'
>;

export type Holder = 'promoters' | 'fii' | 'totalDii' | 'others';

export interface HoldingRow {
  key: string;
  value: string[];
  highlight?: FlagText;
}

export interface ShareHoldEquity {
  period?: string[];
  /** Percentages, by period. */
  diagram?: Record<string, Figures<Holder>>;
  table?: HoldingRow[];
}

export type PeerComparisonRow<Field extends string> = { symObj: SymbolRecord } & Figures<Field>;
export type PeerRatio = 'ltp' | 'pe' | 'pb' | 'ce' | 'de' | 'netProfRatio';
export type PeerParameter = 'marketCap' | 'sales' | 'netProf';
export type PeerPerformance = 'ltp' | '1M' | '3M' | '6M' | '1Y' | '2Y' | '5Y';

export interface NameValue {
  name: string;
  val?: string;
  highlight?: FlagText;
}

export interface StatementSection {
  /** Undefined for a statement without sections. */
  type?: string;
  nameValues?: NameValue[];
}

/** The member with a period's figures has another name in each statement. */
export type StatementPeriod<Member extends string, Data> = { period: string } & Partial<Record<Member, Data>>;
