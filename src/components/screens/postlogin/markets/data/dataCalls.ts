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
  { date: 'Next Week'; category: string },
  { corpActions: CorporateActionGroup[] }
>(URL_PATHS.CORPORATE_ACTIONS, { needs: { corpActions: [{}] } });

export const ResultsAll = serverCall<{ date: 'Later'; exchange: 'NSE' | 'BSE' }, ResultsListData>(
  URL_PATHS.RESULTS,
  {
    needs: { resultRecords: [{ symbolList: [{ symObj: {} }] }] },
  },
);

export type FiiDiiPeriod = 'Daily' | 'Monthly' | 'Yearly';

export const FiidiiAll = serverCall<{ date: FiiDiiPeriod; category: string }, { fiiDiiData: FiiDiiRecord[] }>(
  URL_PATHS.FIIDII_ALL,
  { needs: { fiiDiiData: [{}] } },
);

/** Whether open interest and price have risen or fallen. */
export type OIPattern = 'LONG BUILDUP' | 'SHORT BUILDUP' | 'LONG UNWINDING' | 'SHORT COVERING';

export const oiAnalysisAll = serverCall<
  OfSegment & { category: OIPattern },
  { oiAnalysisData: OIAnalysisRecord[] }
>(URL_PATHS.OIANALYSIS_ALL, { needs: { oiAnalysisData: [{ symObj: {} }] } });

export type RolloverRank = 'HIGHEST' | 'LOWEST';

export const getRollOverAll = serverCall<
  OfSegment & { category: RolloverRank; instrument: string },
  { rolloverAnalysisData: RolloverRecord[] }
>(URL_PATHS.ROLLOVER_ALL, { needs: { rolloverAnalysisData: [{ symObj: {} }] } });
