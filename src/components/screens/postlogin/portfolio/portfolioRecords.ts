import type { FlagText } from '@/services/api/serverCall';
import type { OrderAction } from '@/utils/orders';
import type { SymbolRecord } from '@/utils/symbols';

/** The server calculates all figures. Texts are shown unchanged. */

export type Count = number | string;

interface PortfolioFilterEntry {
  sortBy: { dispName: string; type: string }[];
  filterBy: string[];
}

export interface PortfolioFilterList {
  /** Today's, then derivatives. */
  positionsFilter?: PortfolioFilterEntry[];
  holdingsFilter?: PortfolioFilterEntry[];
}

/** What positions and holdings have in common. */
export interface PortfolioRecord {
  symObj: SymbolRecord;
  /** Net, without separators. */
  Qty: string;
  dispQty: string;
  avgPrice: string;
  ltp: string;
  change: string;
  changePercent: string;
  profitLoss: string;
  pnlPercent: string;
  marketValue: string;
  /** For a holding, the invested amount. */
  openValue: string;
  productType: string;
  dispProductType: string;
  orderAction: OrderAction;

  /** The order that closes it. */
  toConvertAction: OrderAction;
  orderType: string;
  validity: string;

  // MTF shares were bought with the broker's money. A position may lack the quantities.
  isMTF: FlagText;
  /** Only a part of it is MTF. */
  mtfIncluded?: FlagText;
  nrmlQty?: Count;
  mtfQty?: Count;
  dispNrmlQty?: string;
  dispMtfQty?: string;

  // What the client is offered
  isSquareOff: FlagText;
  isBuyMore: FlagText;
  isSellMore: FlagText;
  showQuote: FlagText;
  showChart: FlagText;
  showAddWatchlist: FlagText;
}

/** "bod" is the beginning of the day. */
export interface PositionRecord extends PortfolioRecord {
  buyQty: string;
  buyAvg: string;
  buyValue: string;
  sellQty: string;
  sellAvg: string;
  sellValue: string;
  bodQty: string;
  bodRate: string;
  bodValue: string;
  isConvert: FlagText;
  convertProductTypes?: string[];
}

export interface HoldingRecord extends PortfolioRecord {
  dayPnL: string;
  mtfProductType: string;
  isDiscrepancy: FlagText;
}

interface TotalSummary {
  recordsCount: Count;
  currentAmt: string;
  investmentAmt: string;
  totalPnL: string;
  totalPnLPercent: string;
}

export interface PositionsSection {
  positionsList: PositionRecord[];
  totalSummary: TotalSummary;
}

/** Has both sections, whichever was requested. */
export interface PositionsResponse {
  todaysPositions: PositionsSection;
  derivativePositions: PositionsSection;
  totalCount: Count;
}

export interface HoldingsSummary extends TotalSummary {
  dispTotalPnL: string;
  dayPnL: string;
  dayPnLChPercent: string;
  discrepancyCount: Count;
}

/** A holding whose sale isn't authorised yet. */
export interface EdisApprovalEntry {
  symbol: string;
  /** The `symbolToken` of the holding. */
  token: string;
  /** Proposed. */
  qty: Count;
  /** Not yet approved. */
  totalQty: Count;
}

export interface HoldingsResponse {
  positionsList: HoldingRecord[];
  totalSummary: HoldingsSummary;
  isAuthRequired: FlagText;
  edisApprovalDetails: EdisApprovalEntry[];
}
