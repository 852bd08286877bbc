/*
 * Answers two calls for each kind of mover: a short overview and the full list. Both first choose
 * which instruments compete, an index's members for equity and contracts for the other segments.
 * They then share `topRows`, which ranks, cuts and prices them.
 */
import { answer } from '@sandbox/answer';
import type { Instrument, Market } from '@sandbox/market/market';
import {
  MOVER_NAMES,
  MOVERS,
  type MoverName,
} from '@/components/screens/postlogin/markets/movers/moverCalls';
import { contractsOf, expiryText } from './contractLists';
import { WIDEST_INDEX } from './filters';
import { ranked } from './rankings';
import { asOfNow, pricedRow, some } from './rows';

const OVERVIEW_ROWS = 4;
const LIST_ROWS = 75;

function membersOf(market: Market, exchange?: string, indexName?: string): Instrument[] {
  const index = market.instruments.find(
    ({ kind, exch, underlying }) => kind === 'index' && exch === exchange && underlying.symbol === indexName,
  );
  // An unknown index gives no members, so the request ends in the refusal that `some` makes.
  return index ? market.members(index) : [];
}

/**
 * Cuts before it prices, so rows are built just for the instruments that are kept.
 */
function topRows(market: Market, name: MoverName, among: Instrument[], count: number) {
  const top = ranked(market, name, among).slice(0, count);
  return some(top).map((instrument) => pricedRow(market, instrument));
}

export const moverAnswers = MOVER_NAMES.flatMap((name) => [
  answer(MOVERS[name].overview).by(({ segmentType }, { broker: { market } }) => {
    // The overview reads nothing but the segment from the request, so exchange, index and month
    // are set here.
    const among =
      segmentType === 'Equity'
        ? membersOf(market, 'NSE', WIDEST_INDEX)
        : contractsOf(market, segmentType).filter(({ contract }) => contract?.month === 1);
    return { marketData: topRows(market, name, among, OVERVIEW_ROWS) };
  }),
  answer(MOVERS[name].all).by(
    ({ segmentType, exchange, indexName, instrument, expiry }, { broker: { market } }) => {
      const among =
        segmentType === 'Equity'
          ? membersOf(market, exchange, indexName)
          : contractsOf(market, segmentType, instrument).filter((each) => expiryText(each) === expiry);
      const rows = topRows(market, name, among, LIST_ROWS);
      return { marketData: MOVERS[name].nested ? [{ symbolList: rows }] : rows, date: asOfNow(market) };
    },
  ),
]);
