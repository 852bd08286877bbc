import type { FilterType, SegmentType } from '@/utils/marketFilters';
import type { MoverName } from '../movers/moverCalls';
import type { IndexKey } from './cardOrder';

export type FirstRequest = MoverName | 'filters' | 'live' | 'actions' | 'results';
export type Request = FirstRequest | 'fiiDii' | 'oi' | 'rollover';

interface PageConfig {
  indexKey: IndexKey;
  /** The requests that follow the indices, in order. */
  asks: readonly FirstRequest[];
  /** The entries of the filter list that have a panel. */
  panels: readonly FilterType[];
  /** The page counts as loaded once this request has ended, even if others are still running. */
  loadedWith: Request;
  /** Starts with the first open-interest category, not with the server's preselected one. */
  firstOICategory?: true;
}

/** The differences between the four pages. */
export const PAGES: Record<SegmentType, PageConfig> = {
  Equity: {
    indexKey: 'symbol',
    asks: [
      'live',
      'filters',
      'actions',
      'results',
      'topGainers',
      'topLosers',
      'mostActiveByVolume',
      'allTimeHigh',
      'allTimeLow',
      'mostActiveByValue',
      'upperCircuit',
      'lowerCircuit',
      'weeksHigh',
      'weeksLow',
      'priceShockers',
      'volumeShockers',
    ],
    panels: ['fiiDiiData'],
    loadedWith: 'results',
  },
  Derivative: {
    indexKey: 'symbolToken',
    asks: ['topGainers', 'topLosers', 'mostActiveByVolume', 'oiGainers', 'oiLosers', 'filters'],
    panels: ['oiAnalysis', 'rolloverAnalysis'],
    loadedWith: 'rollover',
  },
  Currency: {
    indexKey: 'symbol',
    asks: ['topGainers', 'topLosers', 'oiGainers', 'oiLosers', 'mostActiveByVolume', 'filters'],
    panels: [],
    loadedWith: 'mostActiveByVolume',
  },
  Commodity: {
    indexKey: 'symbol',
    asks: ['topGainers', 'topLosers', 'mostActiveByVolume', 'oiGainers', 'oiLosers', 'filters'],
    panels: ['oiAnalysis'],
    loadedWith: 'oi',
    firstOICategory: true,
  },
};
