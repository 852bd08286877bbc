import { URL_PATHS } from '@/constants/urlPaths';
import { type Empty, type FlagText, serverCall } from '@/services/api/serverCall';
import type { SymbolRecord } from '@/utils/symbols';

/** A holding is discrepant while the broker doesn't know the trades behind it. The client can state them. */

export interface ScripDetails {
  scripName: string;
  scripCode: string;
}

export interface DiscrepancyRecord {
  symObj: SymbolRecord;
  scripDetails: ScripDetails;
  /** The trades may add up to this. */
  discQty: string | number;
  dispDiscQty: string;
  resolvedQty: string | number;
  /** No trades have been stated yet. */
  addTrade: FlagText;
}

export interface DiscrepancyTrade {
  qty: string | number;
  price: string | number;
  transDate: string;
  /** Empty for a trade that the server doesn't have yet. */
  referenceNo: string;
}

export interface DiscrepancyResolution {
  scripDetails: ScripDetails;
  transactions: DiscrepancyTrade[];
}

export const getDiscrepancyHoldings = serverCall<Empty, { discrepancies?: DiscrepancyRecord[] }>(
  URL_PATHS.DISCREPANCY_HOLDINGS,
);

export const resolvedDiscrepancyHoldings = serverCall<
  { scripDetails: ScripDetails },
  { transactions?: DiscrepancyTrade[] }
>(URL_PATHS.RESOLVED_DISCREPANCY);

/** Adds these trades. */
export const resolveDiscrepancyHoldings = serverCall<DiscrepancyResolution, { msg?: string }>(
  URL_PATHS.RESOLVE_DISCREPANCY,
);

/** Puts these trades in place of those stated before. */
export const ModifyDiscrepancyHoldings = serverCall<DiscrepancyResolution, { msg?: string }>(
  URL_PATHS.MODIFY_DISCREPANCY,
);
