import type { FilterType, SegmentType } from '@/utils/marketFilters';
import type { MoverName } from '../movers/moverCalls';
import type { IndexKey } from './cardOrder';

export type FirstRequest = MoverName | 'filters' | 'live' | 'actions' | 'results';
export type Request = FirstRequest | 'fiiDii' | 'oi' | 'rollover';

interface PageConfig {
  indexKey: IndexKey;
  /** What is asked for once the indices have come, in order. */
  asks: readonly FirstRequest[];
  /** The entries of the filter list that each bring a panel. */
  panels: readonly FilterType[];
  /** With its outcome the page counts as loaded, even while others are still out. */
  loadedWith: Request;
  /** The open-interest category to begin with is the list's first, not the one that the server opts for. */
  firstOICategory?: true;
}

/** All in which the four pages differ. */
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
