/*
 * Builds the rows of two futures tables from live quotes. One sorts contracts into four patterns
 * by the direction of open interest and price; the other measures, per underlying, how much open
 * interest sits beyond the first contract. Both compute with plain numbers, then sort, and turn
 * them into text last.
 */
import { groupBy } from '@sandbox/books/groupBy';
import { type Market, symbolRecord } from '@sandbox/market/market';
import type {
  OIAnalysisRecord,
  RolloverRecord,
} from '@/components/screens/postlogin/markets/data/dataRecords';
import { CONSTANT_VALUES } from '@/constants/values';
import type { SegmentType } from '@/utils/marketFilters';
import { inrFormat } from '@/utils/numbers';
import { contractsOf } from './contractLists';
import { pricedRow } from './rows';

function patternOf(oiChange: number, priceChange: number): string {
  // No change counts as a rise, for both figures, so each pair falls into exactly one of the four
  // patterns.
  if (oiChange >= 0)
    return priceChange >= 0 ? CONSTANT_VALUES.LONG_BUILD_CAP : CONSTANT_VALUES.SHORT_BUILD_CAP;
  return priceChange >= 0 ? CONSTANT_VALUES.SHORT_UNWIND_CAP : CONSTANT_VALUES.LONG_UNWIND_CAP;
}

/** The futures whose open interest and price have moved in this pattern, the greatest move first. */
export function oiAnalysisRows(market: Market, segment: SegmentType, category: string): OIAnalysisRecord[] {
  if (segment === 'Equity') return [];
  return contractsOf(market, segment)
    .map((future) => {
      const { openInterest, previousOpenInterest, change } = market.quote(future);
      // A previous open interest of 0 gives 0 instead of a division by zero. Going from 1000 to
      // 1200 gives 20.
      const moved = previousOpenInterest && (openInterest / previousOpenInterest - 1) * 100;
      return { future, openInterest, moved, change };
    })
    .filter(({ moved, change }) => patternOf(moved, change) === category)
    .sort((a, b) => Math.abs(b.moved) - Math.abs(a.moved))
    .map(({ future, openInterest, moved }) => ({
      ...pricedRow(market, future),
      dispOI: inrFormat(openInterest, 0),
      oiPer: moved.toFixed(2),
    }));
}

/** How much of each underlying's open interest has moved on to the later months, and what the move costs. */
export function rolloverRows(market: Market, instrument: string, category: string): RolloverRecord[] {
  const order = category === CONSTANT_VALUES.LOWEST ? 1 : -1;
  return groupBy(contractsOf(market, 'Derivative', instrument), ({ underlying }) => underlying)
    .map(([next, ...later]) => {
      // The first contract of a group is taken as the near one, so the result depends on the order
      // in which they arrive.
      const near = market.quote(next);
      const far = later.map((future) => market.quote(future));
      const rolled = far.reduce((sum, { openInterest }) => sum + openInterest, 0);
      // Without a later contract the near one stands in, and the cost is 0.
      const cost = (far[0] ?? near).lastPrice - near.lastPrice;
      // The sum is taken before `||`, so 1 replaces only a total of 0. With 300 rolled and 700
      // near the share is 0.3.
      return { next, cost, price: near.lastPrice, share: rolled / (rolled + near.openInterest || 1) };
    })
    .sort((a, b) => order * (a.share - b.share))
    .map(({ next, cost, price, share }) => ({
      symObj: symbolRecord(next),
      rolloverCost: cost.toFixed(2),
      rolloverCostPer: `${((cost / price) * 100).toFixed(2)}%`,
      rolloverPer: (share * 100).toFixed(2),
    }));
}
