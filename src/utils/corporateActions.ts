import type { SymbolRecord } from './symbols';

/** An announcement of a company, or an action with an ex-date. Missing members aren't shown. */
export interface CorporateActionRecord {
  action?: string;
  /** The text "true" for an announcement. */
  isSingleDate?: string;
  /** Name and symbol come only in lists of several companies. */
  companyName?: string;
  symObj?: SymbolRecord;
  exDate?: string;
  shortDesc?: string;
  announceDate?: string;
  detailDesc?: string;
  type?: string;
}
