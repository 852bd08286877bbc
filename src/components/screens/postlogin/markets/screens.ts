/*
 * Ties each market screen's id to a function that returns its component, and adds the opening
 * parameters of three of these screens to the app's route types.
 */
import { SCREEN_ID } from '@/constants/screens';
import type { ScreenTable } from '@/services/routes';
import type { SegmentType } from '@/utils/marketFilters';
import { AllIndicesScreen } from './data/AllIndices';
import { CorporateActionsScreen } from './data/CorporateActions';
import { FiiDiiScreen } from './data/FiiDii';
import { OIAnalysisScreen } from './data/OIAnalysis';
import { ResultsScreen } from './data/Results';
import { RolloverScreen } from './data/Rollover';
import { MarketsBase } from './home/MarketsBase';
import { MarketMoversBase } from './movers/MarketMoversBase';
import { NewsBaseScreen } from './news/NewsBase';

/**
 * Merges with the RouteParams interface of the routes module. All fields are optional, so these
 * screens must cope with being opened without them.
 */
declare module '@/services/routes' {
  interface RouteParams {
    [SCREEN_ID.MARKET_MOVERS]: { segment?: SegmentType };
    [SCREEN_ID.OI_ANALYSIS]: { segment?: SegmentType };
    [SCREEN_ID.ALL_INDICES]: { segmentType?: SegmentType; exchange?: readonly string[] };
  }
}

/**
 * The check with satisfies holds the table to ScreenTable but keeps its exact keys and component
 * types. A component is read only when its function is called, though its module is already loaded
 * by the imports above.
 */
export const MARKET_SCREENS = {
  [SCREEN_ID.MARKET]: () => MarketsBase,
  [SCREEN_ID.MARKET_MOVERS]: () => MarketMoversBase,
  [SCREEN_ID.ALL_INDICES]: () => AllIndicesScreen,
  [SCREEN_ID.CORPORATE_ACTIONS]: () => CorporateActionsScreen,
  [SCREEN_ID.RESULTS]: () => ResultsScreen,
  [SCREEN_ID.FIIDII]: () => FiiDiiScreen,
  [SCREEN_ID.OI_ANALYSIS]: () => OIAnalysisScreen,
  [SCREEN_ID.ROLLOVER]: () => RolloverScreen,
  [SCREEN_ID.NEWS_BASE]: () => NewsBaseScreen,
} satisfies ScreenTable;
