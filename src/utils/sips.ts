import type { Flag } from './flags';
import type { SymbolRecord } from './symbols';

/** The server writes some figures as text and others as numbers, and expects them back unchanged. */
export type Figure = string | number;

/** An equity SIP as the server lists it. */
export interface EsipOrderRecord {
  sipID: Figure;
  symObj: SymbolRecord;
  /** "ACTIVE", "PAUSED", "PENDING", "COMPLETED" or "CANCELLED", in any letter case. */
  status: string;
  orderAction: string;
  /** The quantity of one instalment. */
  investedValue: Figure;
  frequencyName: string;
  /** The schedule in words, such as "5th of every Month". The spelling is the server's. */
  frequencyDetais?: string;
  /** DD-MM-YYYY. */
  startDate?: string;
  nextExecutionDate?: string;
  currentValue: string;
  investmentValue: string;
  totalTradedQty?: Figure;
  avgPrice?: Figure;
  /** Whether it has instalments, which another call loads. */
  viewDetails: Flag;
  isStoppable: Flag;
  isModifiable: Flag;
  isResumable: Flag;
  isCancellable: Flag;
  isRepeatOrder: Flag;
}

export type EsipOrderpadParams = { symObj: SymbolRecord } & (
  | { orderMode: 'NEW'; orderData?: undefined }
  | { orderMode: 'MODIFY' | 'RESTART'; orderData: EsipOrderRecord }
);

export type SipSection = 'All' | 'Active' | 'Cancelled' | 'Paused';

/** The filters and sort keys for the lists of SIPs. */
export interface SipFilterEntry {
  advancedFilter?: { filterBy?: string[]; sortBy?: { dispName: string; type: string }[] };
}
