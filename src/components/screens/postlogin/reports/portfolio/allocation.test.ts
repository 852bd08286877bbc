import { expect, test } from 'vitest';
import type { PortfolioReportData } from '../reportRecords';
import { barLength, FIRST_HOLDINGS, groupsOf, linesOf, ringSegments } from './allocation';

const entry = (allocPercent: number | string, type = '') => ({ type, allocPercent });
const holding = (symbol: string) => ({ symObj: { symbol } });

test.each([
  [100, 5 / 7],
  ['35.7', 0.25],
  [0, 0],
  ['n/a', 0],
  [-4, 0],
  [900, 1],
])('the bar of %s percent fills %d of its track', (percent, part) => {
  expect(barLength(entry(percent))).toBeCloseTo(part);
});

test.each([
  [
    [50, '50'],
    [0, 0.5, 0.5, 0.5],
  ],
  [
    ['7.5', 'n/a', 22.5],
    [0, 0.25, 0.25, 0, 0.25, 0.75],
  ],
  [[0], [0, 0]],
])('the ring of %j has the starts and sizes %j', (percents, turns) => {
  const segments = ringSegments(percents.map((percent) => entry(percent)));
  expect(segments.flatMap(({ start, size }) => [start, size])).toEqual(turns);
});

test('groups follow the allocation, and an expanded one has a line for each holding after the first ones', () => {
  const metals = ['IRON', 'ZINC', ...Array(FIRST_HOLDINGS).fill('GOLD')].reverse();
  const report = {
    allocation: { sector: [entry(50, 'Banking'), entry(30, 'Energy'), entry(20, 'Metals')] },
    myHoldings: {
      sector: [
        { type: 'Metals', holdingList: [holding('OLD')] },
        { type: 'Banking', holdingList: metals.map(holding) },
        { type: 'Metals', holdingList: metals.map(holding) },
      ],
    },
  } as PortfolioReportData;
  const groups = groupsOf(report, 'sector');
  const names = linesOf(groups, ['Energy', 'Metals'], ['Banking', 'Metals']).map((line) =>
    'group' in line ? line.group.type : line.holding.symObj.symbol,
  );
  expect(names).toEqual(['Banking', 'Energy', 'Metals', 'ZINC', 'IRON']);
});

test('what is no list, or no record in one, is left out', () => {
  const report = {
    allocation: { sector: 'none', marketcap: [null, entry(100, 'Large Cap')] },
    myHoldings: { marketcap: [{ type: 'Large Cap', holdingList: [null, {}] }] },
  } as unknown as PortfolioReportData;
  expect(groupsOf(report, 'sector')).toEqual([]);
  expect(groupsOf(report, 'marketcap')).toEqual([{ ...entry(100, 'Large Cap'), holdings: [] }]);
});
