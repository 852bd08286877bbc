import { answer } from '@sandbox/answer';
import { sectorOf } from '@sandbox/market/companies';
import { type Instrument, type Market, symbolRecord } from '@sandbox/market/market';
import {
  type AboutAccounts,
  getPeerComparisonKeyParameters,
  getPeerComparisonPerformance,
  getPeerComparisonRatios,
} from '@/components/screens/postlogin/quotes/fundamentals/fundamentalsCalls';
import type { AboutSymbol } from '@/services/quotes/quoteCalls';
import { inrFormat } from '@/utils/numbers';
import { figuresOf, YEAR } from './accounts';
import { askedShare, gainText, keepsAccounts } from './company';

const PEERS = 7;

/** The share itself, and the best known of its sector on the same exchange. */
function peersOf(market: Market, data: AboutSymbol): Instrument[] {
  const share = askedShare(market, data);
  const sector = sectorOf(share.underlying);
  const others = market
    .shares(share.exch)
    .filter((each) => each !== share && sectorOf(each.underlying) === sector);
  return [share, ...others.slice(0, PEERS)];
}

/** A peer without such accounts is left out; if the share itself has none, there is nothing to compare. */
function peerAccounts(market: Market, data: AboutAccounts) {
  return peersOf(market, data)
    .filter((peer, place) => place === 0 || keepsAccounts(peer.underlying, data.type))
    .map((peer) => ({
      symObj: symbolRecord(peer),
      price: market.quote(peer).lastPrice,
      ...figuresOf(peer.underlying, data.type, { back: 0, quarters: YEAR }),
    }));
}

export const peerAnswers = [
  answer(getPeerComparisonRatios).by((data, { broker: { market } }) => ({
    ratios: peerAccounts(market, data).map((peer) => ({
      symObj: peer.symObj,
      ltp: inrFormat(peer.price),
      pe: inrFormat(peer.price / peer.eps),
      pb: inrFormat((peer.price * peer.shares) / peer.equity),
      ce: inrFormat(peer.onCapital),
      de: inrFormat(peer.debt / peer.equity),
      netProfRatio: inrFormat(peer.netMargin),
    })),
  })),

  answer(getPeerComparisonKeyParameters).by((data, { broker: { market } }) => ({
    keyParams: peerAccounts(market, data).map((peer) => ({
      symObj: peer.symObj,
      marketCap: inrFormat(peer.price * peer.shares),
      sales: inrFormat(peer.sales),
      netProf: inrFormat(peer.netProfit),
    })),
  })),

  answer(getPeerComparisonPerformance).by((data, { broker: { market } }) => ({
    performances: peersOf(market, data).map((peer) => ({
      symObj: symbolRecord(peer),
      ltp: inrFormat(market.quote(peer).lastPrice),
      '1M': gainText(market, peer, 30),
      '3M': gainText(market, peer, 91),
      '6M': gainText(market, peer, 182),
      '1Y': gainText(market, peer, 365),
      '2Y': gainText(market, peer, 2 * 365),
      '5Y': gainText(market, peer, 5 * 365),
    })),
  })),
];
