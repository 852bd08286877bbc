import { expect, test } from 'vitest';
import { byContent, byInstrument, rowKeys } from './rowKeys';

const arunvi = { symObj: { symbolToken: '1_NSE' }, ltp: '10' };
const girivant = { symObj: { symbolToken: '2_NSE' }, ltp: '20' };

const keysOf = (rows: unknown[], keyOf: (row: unknown) => string) =>
  rows.map((_, place) => rowKeys(rows, keyOf)(place));

test('a row keeps its key where it is moved to and when its figures change', () => {
  const [first, second] = keysOf([arunvi, girivant], byInstrument);
  expect(keysOf([{ ...girivant, ltp: '21' }, arunvi], byInstrument)).toEqual([second, first]);
});

test('rows that say the same, and gaps in the list, still have keys of their own', () => {
  const keys = keysOf([arunvi, arunvi, null, undefined, 'text', { total: 1 }, { total: 1 }], byContent);
  expect(new Set(keys).size).toBe(7);
  expect(byInstrument({ total: 1 })).toBe(byContent({ total: 1 }));
});
