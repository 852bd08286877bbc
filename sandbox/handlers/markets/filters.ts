/*
 * Builds the filter choices that each market segment offers, as one entry for each kind of list.
 * Fixed choices come from the constants here, while contract instruments and expiries are read
 * from INSTRUMENTS and the market. The texts chosen come back as the category or instrument of
 * later calls, so they must match what those calls look up.
 */
import type { Market } from '@sandbox/market/market';
import type { Filter, MarketFilterEntry, SegmentType } from '@/utils/marketFilters';
import { type ContractSegment, contractsOf, expiryText, INSTRUMENTS } from './contractLists';

export const ACTION_CATEGORIES = ['ALL', 'DIVIDEND', 'BONUS', 'SPLIT', 'RIGHTS', 'ANNOUNCEMENT'];
const FII_DII_CATEGORIES = ['ALL', 'FII CASH', 'DII CASH', 'FII FUTURE', 'FII OPTION'];
const OI_CATEGORIES = ['LONG BUILDUP', 'SHORT BUILDUP', 'LONG UNWINDING', 'SHORT COVERING'];
const ROLLOVER_CATEGORIES = ['HIGHEST', 'LOWEST'];
const ROLLOVER_INSTRUMENTS = ['STOCK FUTURES', 'INDEX FUTURES'];

/**
 * The first text becomes the preselected one, so the order of the constants decides the defaults.
 * The list is copied to keep callers from changing the shared constant.
 */
const firstOf = (texts: readonly string[]): Filter => ({
  filterList: [...texts],
  optedFilter: texts[0] ?? '',
});

export const WIDEST_INDEX = 'DHRUVA 500';

/**
 * The same object is returned for every equity request, so a caller must not modify it.
 */
const EQUITY_MOVERS: MarketFilterEntry = {
  type: 'marketMovers',
  optedExchange: 'NSE',
  optedFilter: WIDEST_INDEX,
  indexFilter: {
    nseIndexFilter: [
      { title: 'Key Indices', indicesList: ['DHRUVA 50', 'DHRUVA 500', 'DHRUVA MIDCAP'] },
      {
        title: 'Sectoral Indices',
        indicesList: ['DHRUVA AUTO', 'DHRUVA BANK', 'DHRUVA IT', 'DHRUVA METAL', 'DHRUVA PHARMA'],
      },
    ],
    bseIndexFilter: [
      { title: 'Broad Indices', indicesList: ['SETU 30', 'SETU 200'] },
      { title: 'Sectoral Indices', indicesList: ['SETU BANK'] },
    ],
  },
};

function contractMovers(market: Market, segment: ContractSegment): MarketFilterEntry {
  const instruments = Object.keys(INSTRUMENTS[segment]);
  const expiriesOf = (instrument: string) => {
    // Many contracts share an expiry, and the Set keeps one text for each in order of first
    // appearance. The preselected expiry is therefore that of the first matching contract in the
    // market's list, as nothing is sorted here.
    const expiryList = [...new Set(contractsOf(market, segment, instrument).map(expiryText))];
    return { optedExpiry: expiryList[0] ?? '', expiryList };
  };
  // Expiries are keyed by instrument, so a Currency entry has one set under FUTURES and another
  // under OPTIONS.
  return {
    type: 'marketMovers',
    instrumentFilter: firstOf(instruments),
    expiryDates: Object.fromEntries(instruments.map((instrument) => [instrument, expiriesOf(instrument)])),
  };
}

export function filterList(market: Market, segment: SegmentType): MarketFilterEntry[] {
  const oiAnalysis: MarketFilterEntry = { type: 'oiAnalysis', categoryFilter: firstOf(OI_CATEGORIES) };
  // There is no default case, so under strict type checks a new segment fails to compile until it
  // is given its filters.
  switch (segment) {
    case 'Equity':
      return [
        EQUITY_MOVERS,
        { type: 'corpActions', categoryFilter: firstOf(ACTION_CATEGORIES) },
        { type: 'fiiDiiData', categoryFilter: firstOf(FII_DII_CATEGORIES) },
      ];
    case 'Derivative':
      return [
        contractMovers(market, segment),
        oiAnalysis,
        {
          type: 'rolloverAnalysis',
          categoryFilter: firstOf(ROLLOVER_CATEGORIES),
          instrumentFilter: firstOf(ROLLOVER_INSTRUMENTS),
        },
      ];
    case 'Currency':
      return [contractMovers(market, segment)];
    case 'Commodity':
      return [contractMovers(market, segment), oiAnalysis];
  }
}
