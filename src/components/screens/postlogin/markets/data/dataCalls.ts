import { URL_PATHS } from '@/constants/urlPaths';
import { serverCall } from '@/services/api/serverCall';
import type { OfSegment } from '../marketCalls';
import type {
  CorporateActionGroup,
  FiiDiiRecord,
  OIAnalysisRecord,
  ResultsListData,
  RolloverRecord,
} from './dataRecords';

/** All categories at once. */
export const ALL = 'ALL';

export const corporateActionsAll = serverCall<
  { date: string; category: string },
  { corpActions: CorporateActionGroup[] }
>(URL_PATHS.CORPORATE_ACTIONS, { needs: { corpActions: [{}] } });

export const ResultsAll = serverCall<{ date: string; exchange: string }, ResultsListData>(URL_PATHS.RESULTS, {
  needs: { resultRecords: [{ symbolList: [{ symObj: {} }] }] },
});

export const FiidiiAll = serverCall<{ date: string; category: string }, { fiiDiiData: FiiDiiRecord[] }>(
  URL_PATHS.FIIDII_ALL,
  { needs: { fiiDiiData: [{}] } },
);

export const oiAnalysisAll = serverCall<
  OfSegment & { category: string },
  { oiAnalysisData: OIAnalysisRecord[] }
>(URL_PATHS.OIANALYSIS_ALL, { needs: { oiAnalysisData: [{ symObj: {} }] } });

export const getRollOverAll = serverCall<
  OfSegment & { category: string; instrument: string },
  { rolloverAnalysisData: RolloverRecord[] }
>(URL_PATHS.ROLLOVER_ALL, { needs: { rolloverAnalysisData: [{ symObj: {} }] } });
