import { KeptReply } from '@/services/api/KeptReply';
import type { MarketFilterEntry, SegmentType } from '@/utils/marketFilters';
import { getFilterList } from './marketCalls';

const filtersOf = (segmentType: SegmentType) =>
  new KeptReply<readonly MarketFilterEntry[]>(
    async ({ ask }) => (await ask(getFilterList, { segmentType })).marketFilter,
  );

/** Each segment's filters. Its page loads them anew, and the screens that open from it use them. */
export const MARKET_FILTERS = {
  Equity: filtersOf('Equity'),
  Derivative: filtersOf('Derivative'),
  Currency: filtersOf('Currency'),
  Commodity: filtersOf('Commodity'),
};
