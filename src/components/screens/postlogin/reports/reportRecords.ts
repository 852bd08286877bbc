import type { ReportFilterEntry } from '@/utils/reportFilters';
import type { SortOrder } from '@/utils/sortOrder';
import type { SymbolRecord } from '@/utils/symbols';

/** Empty texts and an empty list where nothing is chosen. Dates are written "05 Mar 2024". */
export interface ReportPeriod {
  dateFilter: string;
  fromDate: string;
  toDate: string;
  filterBy: string[];
}

export interface ReportFilter extends ReportPeriod {
  sortOrder: SortOrder;
  /** The displayed name of the sort key, not its `type`. */
  sortBy: string;
}

export interface ReportQuery {
  /** The holdings have none. */
  segmentType: string | undefined;
  filterObj: ReportFilter;
}

export interface MailQuery extends ReportQuery {
  segmentType: string;
  reportType: string;
}

/** Without a sort order. */
export interface DownloadQuery {
  reportType: string;
  segmentType: string;
  filterObj: ReportPeriod;
}

export type AdvancedFilter = ReportFilterEntry['advancedFilter'];

/** The period and filters of a reply. */
interface FilterInForce extends Partial<AdvancedFilter> {
  optedFilterBy?: string[];
  optedSortBy?: string;
  optedSortOrder?: SortOrder;
}

/** Every value in a report is a text that the server made for display. */
export interface ReportReply<Row = unknown> {
  asOnDate?: string;
  reportList?: Row[];
  advancedFilter?: FilterInForce;
}

export interface LedgerRow {
  /** DD/MM/YYYY */
  date: string;
  creditOrDebit: string;
  balance: string;
  desc: string;
}

export type LedgerData = ReportReply<LedgerRow>;

export interface PLReportRow {
  symbol: string;
  symbolDetails: string;
  /** Sent back unchanged to load the row's trades. */
  transApiObj: unknown;
}

export interface RealisedRow extends PLReportRow {
  realisedPnL: string;
  buyQty: string;
  sellQty: string;
  buyAvg: string;
  sellAvg: string;
  buyValue: string;
  sellValue: string;
}

/** An indicator is "+", "-" or anything else for neither. */
export interface RealisedData extends ReportReply<RealisedRow> {
  totalSummary: {
    totalRealisedPnL: string;
    realisedPnLIndicator: string;
    totalCharges: string;
    netRealisedPnL: string;
    netRealisedPnLIndicator: string;
  };
}

export interface UnrealisedRow extends PLReportRow {
  unRealisedPnL: string;
  openQty: string;
  avgPrice: string;
  prevClose: string;
  openValue: string;
  marketValue: string;
}

export interface UnrealisedData extends ReportReply<UnrealisedRow> {
  totalSummary: {
    totalMarketValue: string;
    totalInvestmentValue: string;
    totalUnRealisedPnL: string;
    unRealisedPnLIndicator: string;
    discrepancyCount?: number | string;
  };
}

/** Both members are sent back unchanged: the row's `transApiObj`, and each page's `nextIndex`. */
export interface PLTransactionQuery {
  transApiObj: unknown;
  startIndex: string;
}

export interface PLTransactionRow {
  date: string;
  type: string;
  price: string;
  qty: string;
}

export interface PLTransactionPage {
  reportList?: PLTransactionRow[];
  nextIndex: string;
}

/** Shares have the members by term, the other segments `symbolDetails`, `profitLoss` and `taxAmt`. */
export interface TaxReportRow {
  symbol: string;
  intradayPnL?: string;
  shortTermPnL?: string;
  longTermPnL?: string;
  totalTax?: string;
  intradayTaxAmt?: string;
  shortTermTaxAmt?: string;
  longTermTaxAmt?: string;
  symbolDetails?: string;
  profitLoss?: string;
  taxAmt?: string;
}

/** Rates come without "%". */
export interface TaxTotals {
  totalTaxAmt?: string;
  totalCharges?: string;
  totalIntradayPercent?: string;
  totalShortTermPercent?: string;
  totalLongTermPercent?: string;
  totalIntradayPnL?: string;
  totalShortTermPnL?: string;
  totalLongTermPnL?: string;
  totalIntradayTax?: string;
  totalShortTermTax?: string;
  totalLongTermTax?: string;
  totalBuyValue?: string;
  totalSellValue?: string;
  totalValue?: string;
  totalPnL?: string;
  totalTaxRate?: string;
}

export interface TaxReportData extends ReportReply<TaxReportRow> {
  totalSummary: TaxTotals;
}

export interface StatementRow {
  symbol: string;
  symbolDetails: string;
  /** Anything but "Buy" is a sale. */
  buyOrSell: string;
  /** DD/MM/YYYY */
  date: string;
  qty: string | number;
  price: string | number;
}

export type TransactionStatementData = ReportReply<StatementRow>;

/** The days on which there were trades, each as DD/MM/YYYY. */
export type TradeDateReportData = ReportReply<{ date: string }>;

/** A holding and its change today. Percentages have no "%". */
interface PricedHolding {
  symObj: SymbolRecord;
  marketValue: string;
  dayPnL: string;
  ltp: string;
  change: string;
  changePercent: string;
}

export interface HoldingsReportRow extends PricedHolding {
  totalQty: string;
  hasUnSettledQty: string;
  unsettledQty: string;
  dayPnLChangePercent: string;
  netQty: string;
  buyAvg: string;
  investmentValue: string;
  unRealisedPnL: string;
  marketCap: string;
}

export interface HoldingsReportResponse extends ReportReply<HoldingsReportRow> {
  totalSummary: {
    asOnDate: string;
    holdingsValue: string;
    /** Of the day, despite their names. */
    totalPnL: string;
    totalPnLPercent: string;
    discrepancyCount?: number | string;
  };
}

export interface ReportHoldingRow extends PricedHolding {
  productType: string;
  dayPnLChPercent: string;
}

export interface AllocationEntry {
  /** The name of a sector or a size class, as in its `HoldingGroup`. */
  type: string;
  allocPercent: number | string;
}

interface HoldingGroup {
  type: string;
  holdingList?: ReportHoldingRow[];
}

export type Grouping = 'sector' | 'marketcap';

export interface PortfolioMover {
  symbol: string;
  dayPnL: string;
  dayPnLChPercent: string;
}

/** Each part may be missing or empty. The others are still shown. */
export interface PortfolioReportData {
  asOnDate?: string;
  totalSummary?: {
    marketValue?: string;
    purchaseValue?: string;
    unRealisedPnL?: string;
    unRealisedPnLIndicator?: string;
    dayPnL?: string;
    dayPnLIndicator?: string;
    discrepancyCount?: number | string;
  };
  /** The server spells it "looser". */
  todayMovers?: { gainer?: PortfolioMover; looser?: PortfolioMover };
  allocation?: Partial<Record<Grouping, AllocationEntry[]>>;
  myHoldings?: Partial<Record<Grouping, HoldingGroup[]>>;
}
