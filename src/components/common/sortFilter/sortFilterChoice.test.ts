import { expect, test } from 'vitest';
import {
  isFiltered,
  type SortFilterChoice,
  THREE_WAY,
  TWO_WAY,
  tapSortKey,
  tapTag,
} from './sortFilterChoice';

const date = { dispName: 'Date', type: 'date' };
const amount = { dispName: 'Amount', type: 'amt' };
const start: SortFilterChoice = { optedSortBy: 'Date', optedSortOrder: 'Default order', optedFilter: [] };

test.each([
  [THREE_WAY, 'Date Ascending, Date Descending, Date Default order, Date Ascending, Amount Ascending'],
  [TWO_WAY, 'date Descending, date Ascending, date Descending, date Ascending, amt Descending'],
])('taps go round a key’s orders, and another key starts anew (%#)', (cycle, expected) => {
  let choice = start;
  const steps = [date, date, date, date, amount].map((key) => {
    choice = tapSortKey(choice, key, cycle);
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
