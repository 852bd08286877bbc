import { ANALYTICS_IDS } from '@/constants/analyticsIds';
import { CONSTANT_VALUES } from '@/constants/values';
import type { SegmentType } from '@/utils/marketFilters';

/** The segments by the server's names, in the order of the tabs. */
export const SEGMENTS = {
  Equity: {
    label: CONSTANT_VALUES.EQUITY_TXT,
    assetType: CONSTANT_VALUES.ASSET_EQUITY,
    screenEvent: ANALYTICS_IDS.MARKETS_EQUITY,
  },
  Derivative: {
    label: CONSTANT_VALUES.DERIVATIVES_TXT,
    assetType: CONSTANT_VALUES.ASSET_DERIVATIVE,
    screenEvent: ANALYTICS_IDS.MARKETS_DERIVATIVES,
  },
  Currency: {
    label: CONSTANT_VALUES.CURRENCY_TXT,
    assetType: CONSTANT_VALUES.ASSET_CURRENCY,
    screenEvent: ANALYTICS_IDS.MARKETS_CURRENCY,
  },
  Commodity: {
    label: CONSTANT_VALUES.COMMODITY_TXT,
    assetType: CONSTANT_VALUES.ASSET_COMMODITY,
    screenEvent: ANALYTICS_IDS.MARKETS_COMMODITY,
  },
} as const satisfies Record<SegmentType, object>;
