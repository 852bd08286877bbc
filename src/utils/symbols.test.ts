import { expect, test } from 'vitest';
import { CONSTANT_VALUES } from '@/constants/values';
import { sortingSymbols } from './symbolSorting';
import { rearrangeSymbols, rmvStreamingFields, type SymbolRecord, symbolKey } from './symbols';

const { SORTING_TYPE_ALPHA, SORTING_TYPE_CHANGE, SORTING_TYPE_LTP } = CONSTANT_VALUES;

function symbol(name: string, live: Partial<SymbolRecord> = {}): SymbolRecord {
  const streamInfo = { mktSegId: '1', token: name };
  return { symbol: name, symbolToken: `${name}_1`, streamInfo, ...live } as SymbolRecord;
}

const rows = [
  symbol('delta', { ltp: null, change: null, changePercent: null } as object),
  symbol('Beta', { ltp: '1,050.00', change: '-3.2', changePercent: '1.5' }),
  symbol('alpha', { ltp: '999.95', change: '0.10', changePercent: '0.2' }),
  symbol('BETA'),
  symbol('gamma', { ltp: '10,000.00', change: '-0.1', changePercent: '-0.1' }),
];

test.each([
  [SORTING_TYPE_ALPHA, true, ['alpha', 'Beta', 'BETA', 'delta', 'gamma']],
  [SORTING_TYPE_ALPHA, false, ['gamma', 'delta', 'Beta', 'BETA', 'alpha']],
  [SORTING_TYPE_LTP, true, ['alpha', 'Beta', 'gamma', 'delta', 'BETA']],
  [SORTING_TYPE_LTP, false, ['gamma', 'Beta', 'alpha', 'delta', 'BETA']],
  [SORTING_TYPE_CHANGE, true, ['Beta', 'gamma', 'alpha', 'delta', 'BETA']],
] as const)('%s, ascending %s', (type, ascending, names) => {
  const before = [...rows];
  expect(sortingSymbols(rows, type, ascending).map((row) => row.symbol)).toEqual(names);
  expect(rows).toEqual(before);
});

test('restores an order and keeps the live prices', () => {
  const ordered = [symbol('gamma'), symbol('new'), symbol('Beta')];
  expect(rearrangeSymbols(rows, ordered)).toEqual([rows[4], ordered[1], rows[1]]);
});

test('a symbol goes back to the server without live figures', () => {
  const foreign = { BEST_FIVE_BUY: [], buyPrice: '1.00', stremingType: 'quote' };
  const shown = symbol('alpha', { ltp: '1.00', UPPER_CIRCUIT: 2, chartData: [1], xMax: 375, ...foreign });
  expect(rmvStreamingFields(shown)).toEqual(symbol('alpha'));
  expect(shown.ltp).toBe('1.00');
});

test('the feed key has a fixed order and nothing else in it', () => {
  const sent = { token: '22', mktSegId: '1', exch: 'NSE' };
  expect(symbolKey(sent)).toBe('{"mktSegId":"1","token":"22"}');
});
