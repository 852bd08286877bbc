import { URL_PATHS } from '@/constants/urlPaths';
import type { FileRecord } from '@/services/api/readReply';
import { type Empty, serverCall } from '@/services/api/serverCall';

/** Calls on the client's account that several features share. */

export interface MarginLimit {
  desc: string;
  balance: string;
}

export const getMarginReport = serverCall<{ fundType: 'Equity' }, { limits: MarginLimit[] }>(
  URL_PATHS.MARGIN_REPORT,
);

/** What the client may spend, as display text; undefined when the statement lacks that row. */
export function tradingBalance(limits: readonly MarginLimit[] | undefined): string | undefined {
  return limits?.find(({ desc }) => desc === 'Funds available for trading')?.balance;
}

/** The address of a web page made for this client. */
export interface PageLink {
  url: string;
}

export const getIPO = serverCall<Empty, PageLink>(URL_PATHS.IPO);
export const getPledge = serverCall<Empty, PageLink>(URL_PATHS.PLEDGE);
export const getMyProfLink = serverCall<Empty, PageLink>(URL_PATHS.MY_PROF_LINK);

/** What one report offers for one segment; `type` names both. */
export interface ReportFilterEntry {
  type: string;
  advancedFilter: {
    dateFilter: {
      filterList: string[];
      optedFilter: string;
      /** Both as DD/MM/YYYY. */
      fromDate: string;
      toDate: string;
      isFYCalendar: string;
    };
    filterBy: string[];
    sortBy: { dispName: string; type: string }[];
  };
}

export const getFilter = serverCall<Empty, { reportFilterList: ReportFilterEntry[] }>(
  URL_PATHS.LEDGER_GET_FILTER,
);

/** Empty texts and an empty list where nothing is chosen. */
export interface ReportPeriod {
  dateFilter: string;
  fromDate: string;
  toDate: string;
  filterBy: string[];
}

export interface ReportFilter extends ReportPeriod {
  sortOrder: string;
  sortBy: string;
}

export interface ReportQuery {
  segmentType: string;
  filterObj: ReportFilter;
}

/** Display texts in an order of the server's own; the screen of a report narrows its entry's type. */
export type ReportReply = Readonly<Record<string, unknown>>;

export const getLedgerReport = serverCall<ReportQuery, ReportReply>(URL_PATHS.LEDGER_REPORT);
export const getTransactionReport = serverCall<ReportQuery, ReportReply>(URL_PATHS.TRANSACTION_REPORT);
export const getRealisedPL = serverCall<ReportQuery, ReportReply>(URL_PATHS.REALISEDPL_REPORT);
export const getUnrealisedPL = serverCall<ReportQuery, ReportReply>(URL_PATHS.UNREALISEDPL_REPORT);
export const getContractNote = serverCall<ReportQuery, ReportReply>(URL_PATHS.CONTRACT_NOTE);
export const getSaudaBills = serverCall<ReportQuery, ReportReply>(URL_PATHS.SAUDA_BILLS);
export const getTaxReport = serverCall<ReportQuery, ReportReply>(URL_PATHS.TAX_REPORT);
export const getPortfolio = serverCall<Empty, ReportReply>(URL_PATHS.PORTFOLIO_REPORT);

/** Holdings have no segments. */
export const getHoldings = serverCall<{ filterObj: ReportFilter }, ReportReply>(URL_PATHS.HOLDINGS_REPORT);

/** Both members go back as the server gave them: the row's record, then each page's `nextIndex`. */
export interface PLTransactionQuery {
  transApiObj: unknown;
  startIndex: string;
}

export interface PLTransactionPage {
  reportList: { date: string; type: string; price: string; qty: string }[];
  nextIndex: string;
}

export const getRealisedTransactions = serverCall<PLTransactionQuery, PLTransactionPage>(
  URL_PATHS.REALISEDPL_TRANSACTION_DETAILS,
);
export const getUnrealisedTransactions = serverCall<PLTransactionQuery, PLTransactionPage>(
  URL_PATHS.UNREALISEDPL_TRANSACTION_DETAILS,
);

/** Has the server send a report to the client's e-mail address. */
export const sendMail = serverCall<{ reportType: string } & ReportQuery, { msg?: string }>(URL_PATHS.EMAIL);

/** A document has no order of its own, so no sorting is sent. */
export const getDownloadApi = serverCall<
  { reportType: string; segmentType: string; filterObj: ReportPeriod },
  FileRecord
>(URL_PATHS.DOWNLOADS);
