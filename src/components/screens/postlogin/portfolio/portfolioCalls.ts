import { NOTHING_CHOSEN, type SortFilterChoice } from '@/components/common/sortFilter/sortFilterChoice';
import { URL_PATHS } from '@/constants/urlPaths';
import { type Empty, serverCall } from '@/services/api/serverCall';
import type { HoldingsResponse, PortfolioFilterList, PositionsResponse } from './portfolioRecords';

/** A choice as it is sent, with all its members. */
export const choiceSent = (choice: Partial<SortFilterChoice>): SortFilterChoice => ({
  optedSortBy: '',
  optedSortOrder: '',
  optedFilter: [],
  ...choice,
});

const LIST = { positionsList: [{ symObj: { symbol: 'text', exch: 'text' } }], totalSummary: {} } as const;

export const getOrderFilter = serverCall<Empty, { filterList: PortfolioFilterList }>(
  URL_PATHS.ORDER_FILTERLIST,
  { needs: { filterList: {} } },
);

export interface PositionsQuery {
  todaysFilterObj: SortFilterChoice;
  derivativesFilterObj: SortFilterChoice;
  isForceRefresh: boolean;
}

export const ALL_POSITIONS: PositionsQuery = {
  todaysFilterObj: choiceSent(NOTHING_CHOSEN),
  derivativesFilterObj: choiceSent(NOTHING_CHOSEN),
  isForceRefresh: false,
};

export const getPositions = serverCall<PositionsQuery, PositionsResponse>(URL_PATHS.ORDER_POSITIONS, {
  needs: { todaysPositions: LIST, derivativePositions: LIST },
});

export type HoldingsSort = Omit<SortFilterChoice, 'optedFilter'>;

export const sortSent = ({
  optedSortBy = '',
  optedSortOrder = '',
}: Partial<SortFilterChoice>): HoldingsSort => ({ optedSortBy, optedSortOrder });

export const getHoldings = serverCall<{ filterObj: HoldingsSort; isForceRefresh: boolean }, HoldingsResponse>(
  URL_PATHS.ORDER_HOLDINGS,
  { needs: LIST },
);
