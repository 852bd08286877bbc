import type { SegmentType } from '@/utils/marketFilters';
import type { MoverName } from '../movers/moverCalls';
import type { IndexKey } from './cardOrder';

export type PanelName = 'live' | 'actions' | 'results' | 'fiiDii' | 'oi' | 'rollover';

export interface PageConfig {
  indexKey: IndexKey;
  /** In the order in which they are asked for. */
  movers: readonly MoverName[];
  panels: readonly PanelName[];
  /** With its outcome the page counts as loaded, even while others are still out. */
  loadedWith: PanelName | MoverName;
  /** The open-interest category to begin with is the list's first, not the one that the server opts for. */
  firstOICategory?: true;
}

const CONTRACT_MOVERS = ['topGainers', 'topLosers', 'mostActiveByVolume', 'oiGainers', 'oiLosers'] as const;

/** All in which the four pages differ. */
export const PAGES: Record<SegmentType, PageConfig> = {
  Equity: {
    indexKey: 'symbol',
    movers: [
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
    panels: ['live', 'actions', 'results', 'fiiDii'],
    loadedWith: 'results',
  },
  Derivative: {
    indexKey: 'symbolToken',
    movers: CONTRACT_MOVERS,
    panels: ['oi', 'rollover'],
    loadedWith: 'rollover',
  },
  Currency: {
    indexKey: 'symbol',
    movers: ['topGainers', 'topLosers', 'oiGainers', 'oiLosers', 'mostActiveByVolume'],
    panels: [],
    loadedWith: 'mostActiveByVolume',
  },
  Commodity: {
    indexKey: 'symbol',
    movers: CONTRACT_MOVERS,
    panels: ['oi'],
    loadedWith: 'oi',
    firstOICategory: true,
  },
};
