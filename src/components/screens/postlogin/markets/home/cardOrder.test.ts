import { expect, test } from 'vitest';
import type { SymbolRecord } from '@/utils/symbols';
import { inCardOrder, indexID, withOnCard } from './cardOrder';

const rows = (names: string) => [...names].map((symbol) => ({ symbol, symbolToken: symbol }) as SymbolRecord);
const names = (ordered: readonly SymbolRecord[]) => ordered.map(({ symbol }) => symbol).join('');

test.each([
  ['AB', 'ABCDE'],
  ['BA', 'BACDE'],
  ['AC', 'ACBDE'],
  ['BC', 'BCADE'],
  ['CA', 'CABDE'],
  ['CD', 'CDABE'],
  ['DC', 'DCABE'],
  ['DB', 'DBACE'],
  ['CX', 'CBADE'],
  ['BX', 'BACDE'],
  ['XA', 'BACDE'],
  ['XY', 'ABCDE'],
  ['CC', 'CBADE'],
])('pinning %s orders ABCDE as %s', (pair, expected) => {
  expect(names(inCardOrder(rows('ABCDE'), rows(pair), 'symbol'))).toBe(expected);
});

test.each([[undefined], [null], ['BA'], [rows('B')], [[null, 7]]])('%j is no pair', (pair) => {
  expect(names(inCardOrder(rows('ABC'), pair, 'symbol'))).toBe('ABC');
});

test('a single index stays alone', () => {
  expect(names(inCardOrder(rows('A'), rows('BA'), 'symbol'))).toBe('A');
});

test('indices of one name are told apart, and a pinned one is found again by what its page goes by', () => {
  const namesake = { symbol: 'A', symbolToken: 'A2' } as SymbolRecord;
  const listed = [...rows('AB'), namesake];
  const pair = [{ ...namesake }, ...rows('B')];
  for (const key of ['symbol', 'symbolToken'] as const)
    expect(inCardOrder(listed, pair, key)[0]).toBe(namesake);
  expect(withOnCard(listed, 0, indexID(namesake))[0]).toBe(namesake);
  const later = [{ symbol: 'B', symbolToken: 'B7' }, listed[1]];
  expect(names(inCardOrder(rows('ABC'), later, 'symbol'))).toBe('BAC');
  expect(names(inCardOrder(rows('ABC'), later, 'symbolToken'))).toBe('ABC');
});

test.each([
  [0, 'D', 'DBACE'],
  [1, 'C', 'ACBDE'],
  [0, 'B', 'BACDE'],
  [1, 'A', 'BACDE'],
] as const)('card %i given %s makes ABCDE %s', (card, chosen, expected) => {
  expect(names(withOnCard(rows('ABCDE'), card, `${chosen} ${chosen}`))).toBe(expected);
});

test.each(['A', 'X'])('giving the first card %s changes nothing', (chosen) => {
  const shown = rows('ABC');
  expect(withOnCard(shown, 0, `${chosen} ${chosen}`)).toBe(shown);
});
