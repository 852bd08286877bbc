import type { ScreenTable } from '@/constants/routes';
import { SCREEN_ID } from '@/constants/screens';
import type { SegmentType } from '@/utils/marketFilters';
import { MarketsBase } from './home/MarketsBase';
import { MarketMoversBase } from './movers/MarketMoversBase';

declare module '@/constants/routes' {
  interface RouteParams {
    [SCREEN_ID.MARKET_MOVERS]: { segment?: SegmentType };
  }
}

export const MARKET_SCREENS: ScreenTable = {
  [SCREEN_ID.MARKET]: () => MarketsBase,
  [SCREEN_ID.MARKET_MOVERS]: () => MarketMoversBase,
};
