/*
 * Answers the calls for index cards and market filters. Each index call first picks its
 * instruments, by segment or by exchange, and indexList then joins each one's symbol record with
 * its prices and adds the time to the whole list.
 */
import { answer } from '@sandbox/answer';
import { type Instrument, type Market, symbolRecord } from '@sandbox/market/market';
import {
  getFilterList,
  getIndex,
  getIndexOverview,
} from '@/components/screens/postlogin/markets/marketCalls';
import type { SegmentType } from '@/utils/marketFilters';
import { contractsOf } from './contractLists';
import { filterList } from './filters';
import { asOfNow, pricesOf, some } from './rows';

const indices = (market: Market) => market.instruments.filter(({ kind }) => kind === 'index');

/** Currencies and commodities have no indices here, so their next futures are used. */
function leaders(market: Market, segment: SegmentType): Instrument[] {
  // Ruling out Equity first also satisfies contractsOf, whose segment type excludes it. That
  // function returns futures of all expiries here, so month 1 is what leaves just the next ones.
  return segment === 'Equity' || segment === 'Derivative'
    ? indices(market)
    : contractsOf(market, segment).filter(({ contract }) => contract?.month === 1);
}

/**
 * Prices are spread last, so they win over any field of the same name in the symbol record.
 */
function indexList(market: Market, listed: Instrument[]) {
  return {
    indexList: some(listed).map((index) => ({ ...symbolRecord(index), ...pricesOf(market, index) })),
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
