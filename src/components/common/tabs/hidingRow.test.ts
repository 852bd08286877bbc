import { expect, test } from 'vitest';
import { hidingRow } from './hidingRow';

const END = 1000;

test.each([
  ['leaves twice as fast as the list', [10], 20],
  ['is gone after half its room', [10, 30], 60],
  ['stays away for the first half of the way back', [500, 470], 60],
  ['comes back in the second half', [500, 450], 20],
  ['ignores the bounce at the top', [-40, 0], 0],
  ['ignores the bounce at the end', [990, 1080, 999], 60],
])('the row %s', (_, offsets, expected) => {
  let lift = 0;
  const row = hidingRow((next) => {
    lift = next;
  });
  for (const offset of offsets) row.follow(offset, END);
  expect(lift).toBe(expected);
});
