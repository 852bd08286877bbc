import { expect, test } from 'vitest';
import { HEADER_HEIGHT, ROW_HEIGHT, visibleRows } from './visibleRows';

const window = HEADER_HEIGHT + 5 * ROW_HEIGHT;

test.each([
  ['at the top', 0, 50, [0, 4]],
  ['scrolled by part of a row', HEADER_HEIGHT + 1, 50, [0, 7]],
  ['scrolled by whole rows', HEADER_HEIGHT + 3 * ROW_HEIGHT, 50, [3, 10]],
  ['at the end', HEADER_HEIGHT + 46 * ROW_HEIGHT, 50, [46, 49]],
  ['in a short list', 0, 2, [0, 1]],
  ['in an empty list', 0, 0, [0, -1]],
])('%s', (_, offset, count, rows) => {
  expect(visibleRows(offset, window, count)).toEqual(rows);
});
