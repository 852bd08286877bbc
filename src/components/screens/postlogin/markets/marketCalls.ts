import { URL_PATHS } from '@/constants/urlPaths';
import { serverCall } from '@/services/api/serverCall';
import type { MarketFilterEntry, SegmentType } from '@/utils/marketFilters';
import type { SymbolRecord } from '@/utils/symbols';

export interface OfSegment {
  segmentType: SegmentType;
}

export interface IndexList {
  /** With `ltp`, `change` and `changePercent` at `date`. */
  indexList: SymbolRecord[];
  date: string;
}

/** `streamInfo` may be missing: such an index has no live price. */
const INDEX_LIST = { needs: { indexList: [{ symbol: 'text' }] } } as const;

export const getIndexOverview = serverCall<OfSegment, IndexList>(URL_PATHS.MARKET_INDICES, INDEX_LIST);

export const getIndex = serverCall<OfSegment & { exchange: string }, IndexList>(
  URL_PATHS.MARKET_ALLINDICES,
  INDEX_LIST,
);

export const getFilterList = serverCall<OfSegment, { marketFilter: MarketFilterEntry[] }>(
  URL_PATHS.MARKET_FILTERLIST,
  { needs: { marketFilter: [{}] } },
);
