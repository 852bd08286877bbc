import { expect, test } from 'vitest';
import { MARKET_MOVER_KEYS } from '@/constants/localStore';
import { MOVERS, moversOf } from './moverCalls';
import { BY_INDEX, byContract, readChoice, rowsOf, withInstrument } from './moverChoices';
import type { MoverRow } from './moverRecords';

const ON_BSE = { nseData: [], bseData: [], optedExchange: 'BSE', optedfilter: 'SETU 30' };
const FUTURES = withInstrument(
  { filterList: ['FUT', 'OPT'], expiryDates: { FUT: { optedExpiry: 'Jan', expiryList: ['Jan', 'Feb'] } } },
  'FUT',
);
const equity = BY_INDEX.query(ON_BSE);

test.each([
  [
    'topLosers',
    equity,
    '{"segmentType":"Equity","exchange":"BSE","instrument":"","indexName":"SETU 30","expiry":""}',
  ],
  ['allTimeHigh', equity, '{"segmentType":"Equity","exchange":"BSE","indexName":"SETU 30"}'],
  [
    'mostActiveByVolume',
    byContract('Derivative').query(FUTURES),
    '{"segmentType":"Derivative","exchange":"","instrument":"FUT","indexName":"","expiry":"Jan"}',
  ],
  [
    'oiLosers',
    byContract('Currency').query(FUTURES),
    '{"segmentType":"Currency","exchange":"NSECDS","instrument":"FUT","expiry":"Jan"}',
  ],
] as const)('%s sends its own members, in order', (name, query, sent) => {
  expect(JSON.stringify(MOVERS[name].body(query))).toBe(sent);
});

test('each list of each segment has a key of its own, and a logout forgets them all', () => {
  const lists = (['Equity', 'Derivative', 'Currency', 'Commodity'] as const).map(moversOf);
  expect(lists.map(({ length }) => length)).toEqual([12, 5, 5, 5]);
  expect(
    lists
      .flat()
      .map(({ storageKey }) => storageKey)
      .sort(),
  ).toEqual([...MARKET_MOVER_KEYS].sort());
});

test('a stored choice is read back', () => {
  expect(readChoice(JSON.stringify(ON_BSE), BY_INDEX)).toEqual(ON_BSE);
  expect(readChoice(JSON.stringify(FUTURES), byContract('Commodity'))).toEqual(FUTURES);
});

test.each([undefined, '', '{"nseData', 'null', '{}', JSON.stringify({ ...ON_BSE, nseData: [7] })])(
  '%j is no choice',
  (text) => expect(readChoice(text, BY_INDEX)).toBeUndefined(),
);

test('an instrument begins with its own expiry, whichever was chosen for it before', () => {
  const options = withInstrument({ ...FUTURES, optedExpiry: 'Feb' } as typeof FUTURES, 'OPT');
  expect(options).toMatchObject({ optedFilter: 'OPT', optedExpiry: '', expiryList: [] });
  expect(withInstrument(options, 'FUT')).toEqual(FUTURES);
});

test('rows are found flat or nested; a reply with others in their place is refused', () => {
  const rows = [{ symObj: {} }] as MoverRow[];
  const nested = { marketData: [{ symbolList: rows }], date: '' };
  expect(rowsOf({ marketData: rows, date: '' }, false)).toBe(rows);
  expect(rowsOf(nested, true)).toBe(rows);
  expect(rowsOf({ marketData: [], date: '' }, true)).toEqual([]);
  expect(rowsOf({ marketData: [{}], date: '' }, true)).toEqual([]);
  expect(() => rowsOf(nested, false)).toThrow('symObj');
});
