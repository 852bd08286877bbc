import type { CorporateActionRecord } from '@/utils/corporateActions';
import type { SymbolRecord } from '@/utils/symbols';
import type { MoverRow } from '../movers/moverRecords';

// All figures are texts for display.

export interface CorporateActionGroup {
  dateTitle: string;
  symbolList?: CorporateActionRecord[];
}

export type ResultsRow = MoverRow;

export interface ResultsListData {
  date?: string;
  /** The text "true" when every day has a heading. */
  showTitle?: string;
  resultRecords: { dateTitle: string; symbolList: ResultsRow[] }[];
}

/** A day, month or year of the category "ALL", in crores of rupees. */
export interface FiiDiiAllRecord {
  date: string;
  fiiCash: string;
  diiCash: string;
  fiiFuture: string;
  fiiOption: string;
  /** The value of a bar of full length. */
  maxValue: string;
  recordDate: string;
}

/** The same of any other category. */
export interface FiiDiiSeriesRecord {
  date: string;
  value: string;
}

export type FiiDiiRecord = FiiDiiAllRecord | FiiDiiSeriesRecord;

export interface OIAnalysisRecord {
  symObj: SymbolRecord;
  ltp: string;
  change: string;
  changePercent: string;
  dispOI: string;
  /** The change of the open interest, in per cent. */
  oiPer: string;
}

export interface RolloverRecord {
  symObj: SymbolRecord;
  rolloverCost: string;
  /** With its unit, unlike `rolloverPer`. */
  rolloverCostPer: string;
  rolloverPer: string;
}
