import { URL_PATHS } from '@/constants/urlPaths';
import { type Empty, serverCall } from '@/services/api/serverCall';
import type { CorporateActionRecord } from '@/utils/corporateActions';
import type { FiiDiiRecord, OIAnalysisRecord, ResultsRow, RolloverRecord } from '../data/dataRecords';
import type { OfSegment } from '../marketCalls';

/** An empty object if there is no information. */
export interface MarketLive {
  description?: string;
  date?: string;
}

export const getMarketLive = serverCall<Empty, MarketLive>(URL_PATHS.MARKET_LIVE, { needs: {} });

export const getCorporateAction = serverCall<Empty, { corpActions: CorporateActionRecord[] }>(
  URL_PATHS.CORPORATE_ACTIONS_OVERVIEW,
  { needs: { corpActions: [{}] } },
);

export interface DatedResult extends ResultsRow {
  date: string;
}

export const getResultsOverview = serverCall<Empty, { resultRecords: DatedResult[] }>(
  URL_PATHS.RESULTS_OVERVIEW,
  { needs: { resultRecords: [{ symObj: {} }] } },
);

export const getFIIDIIoverview = serverCall<{ category: string }, { fiiDiiData: FiiDiiRecord[] }>(
  URL_PATHS.FII_DII_OVERVIEW,
  { needs: { fiiDiiData: [{}] } },
);

export const oiAnalysis = serverCall<
  OfSegment & { category: string },
  { oiAnalysisData: OIAnalysisRecord[] }
>(URL_PATHS.OIANALYSIS, { needs: { oiAnalysisData: [{ symObj: {} }] } });

export const getRollOver = serverCall<
  OfSegment & { instrument: string; category: string },
  { rolloverAnalysisData: RolloverRecord[] }
>(URL_PATHS.ROLLOVER_OVERVIEW, { needs: { rolloverAnalysisData: [{ symObj: {} }] } });
