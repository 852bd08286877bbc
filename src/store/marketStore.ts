/*
 * Caches the filter lists of the market segments. Storing one segment's list copies the record and
 * replaces just that entry, so lists loaded earlier for other segments stay.
 */
import type { MarketFilterEntry, SegmentType } from '@/utils/marketFilters';
import { makeSlice } from './makeSlice';
import { anotherClient } from './resetActions';

interface Market {
  /** Each segment's filter list, as it was loaded last. */
  marketFilter: Partial<Record<SegmentType, readonly MarketFilterEntry[]>>;
}

const market = makeSlice<Market>({ marketFilter: {} });

export const marketReducer = market.reducer;

// The lists outlive a logout; `anotherClient` is the only action here that clears them.
market.resetsOn([anotherClient]);

export const storeFilters = market.changes(
  'Market filters',
  (segmentType: SegmentType, payload: readonly MarketFilterEntry[]) => ({ segmentType, payload }),
  ({ segmentType, payload }, { marketFilter }) => ({
    marketFilter: { ...marketFilter, [segmentType]: payload },
  }),
);
