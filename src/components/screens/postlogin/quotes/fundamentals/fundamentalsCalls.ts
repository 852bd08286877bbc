import { URL_PATHS } from '@/constants/urlPaths';
import { serverCall } from '@/services/api/serverCall';
import type { AboutSymbol } from '@/services/quotes/quoteCalls';
import type { CorporateActionRecord } from '@/utils/corporateActions';
import { NEWS_PAGE, type NewsCursor, type NewsPage } from '@/utils/news';
import type { Basis } from '../quoteRecords';
import type {
  KeyFinancial,
  KeyFinancialRatio,
  PeerComparisonRow,
  PeerParameter,
  PeerPerformance,
  PeerRatio,
  ShareHoldEquity,
  StatementPeriod,
  StatementSection,
} from './fundamentalsRecords';

export type AboutAccounts = AboutSymbol & { type: Basis };

/** An empty text requests the first page. */
export const getNews = serverCall<{ paginationObj: NewsCursor } & AboutSymbol, NewsPage>(
  URL_PATHS.GET_NEWS_QUOTES,
  NEWS_PAGE,
);

export const getKeyFinancials = serverCall<AboutAccounts, { keyFinancials?: KeyFinancial[] }>(
  URL_PATHS.KEY_FINANCE,
);

export const getKeyFinancialsRatios = serverCall<
  AboutAccounts,
  { keyFinancialsRatios?: KeyFinancialRatio[] }
>(URL_PATHS.KEY_FINANCE_RATIO);

export const aboutCompany = serverCall<AboutSymbol, { aboutCompany?: { companyDesc?: string }[] }>(
  URL_PATHS.ABOUT_THE_COMPANY,
);

export const getShareHoldingPatternEquity = serverCall<AboutSymbol, { shareHoldEquity: ShareHoldEquity }>(
  URL_PATHS.SHARE_HOLDING_EQUITY,
  { needs: { shareHoldEquity: {} } },
);

export const getEventFilter = serverCall<{ type: 'Events' | 'Results' }, { filterList: string[] }>(
  URL_PATHS.EVENT_FILTER,
  { needs: { filterList: 'list' } },
);

export const getAllEvents = serverCall<{ action: string } & AboutSymbol, { events: CorporateActionRecord[] }>(
  URL_PATHS.ALL_EVENTS,
  { needs: { events: [{}] } },
);

export const getPeerComparisonRatios = serverCall<AboutAccounts, { ratios?: PeerComparisonRow<PeerRatio>[] }>(
  URL_PATHS.PEER_COMPARISON_RATIOS,
);

export const getPeerComparisonKeyParameters = serverCall<
  AboutAccounts,
  { keyParams?: PeerComparisonRow<PeerParameter>[] }
>(URL_PATHS.PEER_COMPARISON_KEY_PARAMETERS);

export const getPeerComparisonPerformance = serverCall<
  AboutSymbol,
  { performances?: PeerComparisonRow<PeerPerformance>[] }
>(URL_PATHS.PEER_COMPARISON_PERFORMANCE);

export const getKeyRatioDetails = serverCall<
  AboutAccounts,
  { periodTxt?: string; keyRatio: StatementPeriod<'ratioData', StatementSection[]>[] }
>(URL_PATHS.GET_KEY_RATIO, { needs: { keyRatio: 'list' } });

export const getProfitLoss = serverCall<
  AboutAccounts,
  { periodTxt?: string; profitLoss: StatementPeriod<'plData', StatementSection>[] }
>(URL_PATHS.GET_PROFIT_LOSS, { needs: { profitLoss: 'list' } });

export const getBalanceSheet = serverCall<
  AboutAccounts,
  { periodTxt?: string; balanceSheet: StatementPeriod<'balanceData', StatementSection[]>[] }
>(URL_PATHS.GET_BALANCE_SHEET, { needs: { balanceSheet: 'list' } });

/** `period` is one of the reply's filters, and left out if there are none. */
export const getResultRequest = serverCall<
  AboutAccounts & { period?: string },
  { result: StatementPeriod<'resultData', StatementSection>[] }
>(URL_PATHS.GET_RESULTS_FINANCIALS, { needs: { result: 'list' } });
