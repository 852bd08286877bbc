import { makeSlice } from './makeSlice';
import { anotherClient } from './resetActions';

interface Market {
  /** The filters of the markets page that loaded last. */
  marketFilter: Record<string, unknown>[];
}

const market = makeSlice<Market>({ marketFilter: [] });

export const marketReducer = market.reducer;

market.resetsOn([anotherClient]);

export const storeFilters = market.sets('marketFilter', 'Market filters', 'payload');
