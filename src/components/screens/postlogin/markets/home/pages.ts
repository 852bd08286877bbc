import type { FilterType, SegmentType } from '@/utils/marketFilters';
import { type MoverName, moversOf } from '../movers/moverCalls';
import type { IndexKey } from './cardOrder';

export type FirstRequest = MoverName | 'filters' | 'live' | 'actions' | 'results';
export type Request = FirstRequest | 'fiiDii' | 'oi' | 'rollover';
export type SectionName = Exclude<Request, 'filters'>;

const cardsOf = (segmentType: SegmentType) => moversOf(segmentType).map(({ name }) => name);

interface PageConfig {
  indexKey: IndexKey;
  /** From the top, below the indices. The movers are cards side by side. */
  sections: readonly SectionName[];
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
    sections: ['live', ...cardsOf('Equity'), 'actions', 'results', 'fiiDii'],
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
    sections: [...cardsOf('Derivative'), 'oi', 'rollover'],
    asks: ['topGainers', 'topLosers', 'mostActiveByVolume', 'oiGainers', 'oiLosers', 'filters'],
    panels: ['oiAnalysis', 'rolloverAnalysis'],
    loadedWith: 'rollover',
  },
  Currency: {
    indexKey: 'symbol',
    sections: cardsOf('Currency'),
    asks: ['topGainers', 'topLosers', 'oiGainers', 'oiLosers', 'mostActiveByVolume', 'filters'],
    panels: [],
    loadedWith: 'mostActiveByVolume',
  },
  Commodity: {
    indexKey: 'symbol',
    sections: [...cardsOf('Commodity'), 'oi'],
    asks: ['topGainers', 'topLosers', 'mostActiveByVolume', 'oiGainers', 'oiLosers', 'filters'],
    panels: ['oiAnalysis'],
    loadedWith: 'oi',
    firstOICategory: true,
  },
};
