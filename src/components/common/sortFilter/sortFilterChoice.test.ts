import { expect, test } from 'vitest';
import { isFiltered, type SortFilterChoice, tapSortKey, tapTag } from './sortFilterChoice';

const start: SortFilterChoice = { optedSortBy: 'Date', optedSortOrder: 'Default order', optedFilter: [] };

test.each([
  [undefined, 'Date Ascending, Date Descending, Date Default order, Date Ascending, Amount Ascending'],
  [
    ['Descending', 'Ascending'],
    'Date Descending, Date Ascending, Date Descending, Date Ascending, Amount Descending',
  ],
] as const)('taps go round a key’s orders, and another key starts anew (%#)', (orders, expected) => {
  let choice = start;
  const steps = ['Date', 'Date', 'Date', 'Date', 'Amount'].map((key) => {
    choice = tapSortKey(choice, key, orders);
    return `${choice.optedSortBy} ${choice.optedSortOrder}`;
  });
  expect(steps.join(', ')).toBe(expected);
});

test('tags stand in the order in which they were chosen, and a second tap takes one out', () => {
  expect(['c', 'a', 'b', 'a'].reduce(tapTag, start).optedFilter).toEqual(['c', 'b']);
});

test.each<[Partial<SortFilterChoice>, boolean]>([
  [{}, false],
  [start, false],
  [{ optedSortOrder: '' }, false],
  [{ ...start, optedFilter: ['a'] }, true],
  [{ ...start, optedSortOrder: 'Descending' }, true],
])('%j counts as filtered: %s', (choice, filtered) => {
  expect(isFiltered(choice)).toBe(filtered);
});
