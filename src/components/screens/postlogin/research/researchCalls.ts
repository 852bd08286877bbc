import { URL_PATHS } from '@/constants/urlPaths';
import { serverCall } from '@/services/api/serverCall';
import type { SegmentType } from '@/utils/marketFilters';
import type { ResearchCallsResponse } from './researchRecords';

export const getResearch = serverCall<{ segmentType: SegmentType }, ResearchCallsResponse>(
  URL_PATHS.RESEARCH,
  {
    needs: { researchData: [{ type: 'text' }] },
  },
);
