import type { SymbolRecord } from '@/utils/symbols';

export interface ResearchCallsResponse {
  /** Two groups; any further ones aren't shown. */
  researchData: ResearchCallGroup[];
}

export interface ResearchCallGroup {
  /** The group's caption. */
  type: string;
  callRecords?: ResearchCall[];
}

/** One of the broker's trade ideas. All its values are display texts. */
export interface ResearchCall {
  /** Its stage: "ENTRY", "EXIT" or anything between. */
  callAction: string;
  date: string;
  callType: string;
  symObj: SymbolRecord;
  /** `type` says whether the value is the target or the price of the exit. */
  tgtOrExitInfo?: { value: string; return: string; type: string };
  /** "BUY" or "SELL", in any letter case. */
  orderAction: string;
  isRevised?: string;
  entryPrice: string;
  slPrice: string;
  ltp: string;
  /** Percentages, without the percent sign. */
  partialGainLoss: string;
  totalGainLoss: string;
  startDate: string;
  endDate: string;
  callHistory?: CallStep[];
}

export interface CallStep {
  callAction: string;
  actionDetails: string;
  date: string;
}
