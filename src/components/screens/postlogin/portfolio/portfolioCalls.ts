import { URL_PATHS } from '@/constants/urlPaths';
import { type Empty, serverCall } from '@/services/api/serverCall';
import type {
  HoldingsResponse,
  PortfolioFilterList,
  PortfolioFilterSet,
  PositionsResponse,
} from './portfolioRecords';

export const NO_CHOICE: PortfolioFilterSet = { optedSortBy: '', optedSortOrder: '', optedFilter: [] };

const LIST = { positionsList: [{ symObj: { symbol: 'text', exch: 'text' } }], totalSummary: {} } as const;

export const getOrderFilter = serverCall<Empty, { filterList: PortfolioFilterList }>(
  URL_PATHS.ORDER_FILTERLIST,
  { needs: { filterList: {} } },
);

interface PositionsQuery {
  todaysFilterObj: PortfolioFilterSet;
  derivativesFilterObj: PortfolioFilterSet;
  isForceRefresh: boolean;
}

export const ALL_POSITIONS: PositionsQuery = {
  todaysFilterObj: NO_CHOICE,
  derivativesFilterObj: NO_CHOICE,
  isForceRefresh: false,
};

export const getPositions = serverCall<PositionsQuery, PositionsResponse>(URL_PATHS.ORDER_POSITIONS, {
  needs: { todaysPositions: LIST, derivativePositions: LIST },
});

export type HoldingsSort = Omit<PortfolioFilterSet, 'optedFilter'>;

export const UNSORTED: HoldingsSort = { optedSortBy: '', optedSortOrder: '' };

export const getHoldings = serverCall<{ filterObj: HoldingsSort; isForceRefresh: boolean }, HoldingsResponse>(
  URL_PATHS.ORDER_HOLDINGS,
  { needs: LIST },
);
