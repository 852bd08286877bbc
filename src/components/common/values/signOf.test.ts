import { expect, test } from 'vitest';
import { signOf } from './signOf';

test.each([
  ['+1.5', 'up'],
  ['1,234.55', 'up'],
  ['-0.01', 'down'],
  ['₹12.50', 'up'],
  ['-₹ 12.50', 'down'],
  ['₹ -1,212.50', 'down'],
  ['₹ 0.00', 'none'],
  ['0.00', 'none'],
  ['', 'none'],
  ['-', 'none'],
  [undefined, 'none'],
  [-3.5, 'down'],
])('%s', (value, sign) => {
  expect(signOf(value)).toBe(sign);
});
