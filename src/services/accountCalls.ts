import { URL_PATHS } from '@/constants/urlPaths';
import { type Empty, serverCall } from '@/services/api/serverCall';
import type { ReportFilterEntry } from '@/utils/reportFilters';

/** Calls on the client's account that several features share. */

export interface MarginLimit {
  desc: string;
  balance: string;
}

export const getMarginReport = serverCall<{ fundType: 'Equity' }, { limits: MarginLimit[] }>(
  URL_PATHS.MARGIN_REPORT,
);

/** The funds available for trading, as display text. Undefined if the report lacks that row. */
export function tradingBalance(limits: readonly MarginLimit[] | undefined): string | undefined {
  return limits?.find(({ desc }) => desc === 'Funds available for trading')?.balance;
}

/** The address of a web page made for this client. */
export interface PageLink {
  url: string;
}

const pageLink = (path: string) => serverCall<Empty, PageLink>(path, { needs: { url: 'text' } });

export const getIPO = pageLink(URL_PATHS.IPO);
export const getPledge = pageLink(URL_PATHS.PLEDGE);
export const getMyProfLink = pageLink(URL_PATHS.MY_PROF_LINK);

export const getFilter = serverCall<Empty, { reportFilterList: ReportFilterEntry[] }>(
  URL_PATHS.LEDGER_GET_FILTER,
);
