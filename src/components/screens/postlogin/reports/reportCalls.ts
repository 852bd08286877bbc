import { URL_PATHS } from '@/constants/urlPaths';
import type { FileRecord } from '@/services/api/readReply';
import { serverCall } from '@/services/api/serverCall';
import type {
  DownloadQuery,
  HoldingsReportResponse,
  LedgerData,
  MailQuery,
  PLTransactionPage,
  PLTransactionQuery,
  PortfolioReportData,
  RealisedData,
  ReportQuery,
  TaxReportData,
  TradeDateReportData,
  TransactionStatementData,
  UnrealisedData,
} from './reportRecords';

export const getLedgerReport = serverCall<ReportQuery, LedgerData>(URL_PATHS.LEDGER_REPORT, {
  needs: { reportList: [{ date: 'text' }] },
});

export const getPortfolio = serverCall<Record<string, never>, PortfolioReportData>(
  URL_PATHS.PORTFOLIO_REPORT,
);

export const getHoldings = serverCall<ReportQuery, HoldingsReportResponse>(URL_PATHS.HOLDINGS_REPORT, {
  needs: { totalSummary: {}, reportList: [{ symObj: {} }] },
});

export const getRealisedPL = serverCall<ReportQuery, RealisedData>(URL_PATHS.REALISEDPL_REPORT, {
  needs: { totalSummary: {} },
});
export const getUnrealisedPL = serverCall<ReportQuery, UnrealisedData>(URL_PATHS.UNREALISEDPL_REPORT, {
  needs: { totalSummary: {} },
});
export const getRealisedTransactions = serverCall<PLTransactionQuery, PLTransactionPage>(
  URL_PATHS.REALISEDPL_TRANSACTION_DETAILS,
);
export const getUnrealisedTransactions = serverCall<PLTransactionQuery, PLTransactionPage>(
  URL_PATHS.UNREALISEDPL_TRANSACTION_DETAILS,
);

export const getTaxReport = serverCall<ReportQuery, TaxReportData>(URL_PATHS.TAX_REPORT, {
  needs: { totalSummary: {} },
});

export const getTransactionReport = serverCall<ReportQuery, TransactionStatementData>(
  URL_PATHS.TRANSACTION_REPORT,
  { needs: { reportList: 'list' } },
);

export const getContractNote = serverCall<ReportQuery, TradeDateReportData>(URL_PATHS.CONTRACT_NOTE, {
  needs: { reportList: [{ date: 'text' }] },
});
export const getSaudaBills = serverCall<ReportQuery, TradeDateReportData>(URL_PATHS.SAUDA_BILLS, {
  needs: { reportList: [{ date: 'text' }] },
});

/** Makes the server send a report to the client's e-mail address. */
export const sendMail = serverCall<MailQuery, { msg?: string }>(URL_PATHS.EMAIL);

export const getDownloadApi = serverCall<DownloadQuery, FileRecord>(URL_PATHS.DOWNLOADS, {
  needs: { fileName: 'text', data: 'text' },
});
