/*
 * Answers the calls behind the market's index cards and its filters. Both index calls choose
 * instruments from the broker's market and pass them through indexList, which adds titles, prices
 * and the time. The overview chooses by segment through leaders, while the other call takes the
 * indices of one exchange.
 */
import { answer } from '@sandbox/answer';
import { type Instrument, type Market, symbolRecord } from '@sandbox/market/market';
import { contractsOf } from '@sandbox/markets/contractLists';
import { filterList } from '@sandbox/markets/filters';
import { asOfNow, pricesOf, some } from '@sandbox/markets/rows';
import {
  getFilterList,
  getIndex,
  getIndexOverview,
} from '@/components/screens/postlogin/markets/marketCalls';
import type { SegmentType } from '@/utils/marketFilters';

const indices = (market: Market) => market.instruments.filter(({ kind }) => kind === 'index');

/** Currencies and commodities have no index here: their next futures stand in. */
function leaders(market: Market, segment: SegmentType): Instrument[] {
  if (segment === 'Equity') return indices(market);
  // With no instrument named, contractsOf is relied on to give futures; month 1 then narrows them
  // to the next expiry.
  const nextFutures = contractsOf(market, segment).filter(({ contract }) => contract?.month === 1);
  if (segment !== 'Derivative') return nextFutures;
  // Futures on shares are dropped here. The index futures come first, followed by the BSE indices
  // themselves.
  return [
    ...nextFutures.filter(({ underlying }) => underlying.type === 'IDX'),
    ...indices(market).filter(({ exch }) => exch === 'BSE'),
  ];
}

/** The cards show nothing but the symbol, by which a future would pass for its index. */
const cardTitle = ({ contract, underlying: { symbol } }: Instrument) => (contract ? `${symbol} FUT` : symbol);

/**
 * The order of the spreads matters: the card title must follow symbolRecord to replace its symbol.
 * A future on ABC is thus titled "ABC FUT", while an index keeps its plain symbol.
 */
function indexList(market: Market, listed: Instrument[]) {
  return {
    indexList: some(listed).map((index) => ({
      ...symbolRecord(index),
      symbol: cardTitle(index),
      ...pricesOf(market, index),
    })),
    date: asOfNow(market),
  };
}

export const marketAnswers = [
  answer(getIndexOverview).by(({ segmentType }, { broker: { market } }) =>
    indexList(market, leaders(market, segmentType)),
  ),
  answer(getIndex).by(({ exchange }, { broker: { market } }) =>
    indexList(
      market,
      indices(market).filter(({ exch }) => exch === exchange),
    ),
  ),
  answer(getFilterList).by(({ segmentType }, { broker }) => ({
    marketFilter: filterList(broker.market, segmentType),
  })),
];
