/*
 * Runs the rankings on a generated market, to see that no list is empty and that the gainers are
 * complete and in order.
 */
import { Market } from '@sandbox/market/market';
import { expect, test } from 'vitest';
import { moversOf } from '@/components/screens/postlogin/markets/movers/moverCalls';
import { contractsOf } from './contractLists';
import { ranked } from './rankings';

/**
 * The clock stands still, so repeated quotes are taken at the same moment.
 */
const market = new Market({ clock: () => Date.UTC(2024, 2, 5, 7) });
const shares = market.shares().slice(0, 500);

test.each(['Equity', 'Derivative'] as const)('every list of the %s segment has rows', (segment) => {
  const among = segment === 'Equity' ? shares : contractsOf(market, segment);
  expect(moversOf(segment).filter(({ name }) => ranked(market, name, among).length === 0)).toEqual([]);
});

test('the gainers are those whose quotes have gained, the best first', () => {
  const gains = (among: typeof shares) => among.map((share) => market.quote(share).changePercent);
  const expected = gains(shares).filter((gain) => gain > 0);
  expect(gains(ranked(market, 'topGainers', shares))).toEqual(expected.sort((a, b) => b - a));
  // A full list in `movers.ts` takes 75 rows, so the gainers alone must be able to fill it.
  expect(expected.length).toBeGreaterThanOrEqual(75);
});
