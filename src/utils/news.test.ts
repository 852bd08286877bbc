/*
 * Follows news from the server's pages to rows on screen: pages are joined by day, the cursor
 * decides whether another follows, and the groups are flattened.
 */
import { expect, test } from 'vitest';
import { changeToNewsData, joinNews, type NewsGroup, nextCursor } from './news';

const day = (date: string, ...texts: string[]): NewsGroup => ({
  date,
  news: texts.map((description) => ({ description, time: '' })),
});

test.each([
  [
    'a day across two pages',
    [day('5', 'a'), day('4', 'b')],
    [day('4', 'c'), day('3', 'd')],
    [day('5', 'a'), day('4', 'b', 'c'), day('3', 'd')],
  ],
  ['a page that begins a day', [day('5', 'a')], [day('4', 'b')], [day('5', 'a'), day('4', 'b')]],
  ['an empty page', [day('5', 'a')], [], [day('5', 'a')]],
  ['nothing shown yet', [], [day('5', 'a')], [day('5', 'a')]],
])('joins %s', (_, shown, page, joined) => {
  // A copy taken beforehand shows that joining a continued day builds a new group and leaves the
  // list already shown untouched.
  const before = structuredClone(shown);
  expect(joinNews(shown, page)).toEqual(joined);
  expect(shown).toEqual(before);
});

// An empty text or object ends the list, just as a missing cursor does.
test.each([
  ['', undefined],
  [{}, undefined],
  [null, undefined],
  [undefined, undefined],
  ['p2', 'p2'],
  [{ after: 7 }, { after: 7 }],
])('the cursor %j leads on to %j', (paginationObj, next) => {
  expect(nextCursor({ newsArray: [], paginationObj })).toEqual(next);
});

test('every row knows its day, and whether it is the first of it', () => {
  // Day 4 has no news and so gives no row; "c" still opens day 3.
  const rows = changeToNewsData([day('5', 'a', 'b'), day('4'), day('3', 'c')]);
  expect(rows.map(({ item, date, opensDay }) => [item.description, date, opensDay])).toEqual([
    ['a', '5', true],
    ['b', '5', false],
    ['c', '3', true],
  ]);
});
