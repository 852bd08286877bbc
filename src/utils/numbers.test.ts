/*
 * Checks how amounts, volumes and typed prices are turned into text or judged, with the platform's
 * own Indian format as the measure for grouping.
 */
import { expect, test } from 'vitest';
import { inrFormat, priceValidationSize, removeComma, volumeParse } from './numbers';

test('groups digits as India does, whatever the size and sign', () => {
  const digits = { minimumFractionDigits: 2, maximumFractionDigits: 2 };
  const indian = new Intl.NumberFormat('en-IN', digits);
  // Grows by about 1.225 times a step and stays on quarters, which binary numbers hold exactly, so
  // rounding can't blur a comparison of the grouping.
  for (let amount = 0.25; amount < 1e14; amount = Math.ceil(amount * 4.9) / 4) {
    for (const value of [amount, -amount, Math.ceil(amount)]) {
      expect(inrFormat(value)).toBe(indian.format(value));
    }
  }
});

test.each([
  // The stored value of 2.675 lies just below it.
  [2.675, 2, '2.67'],
  [0.125, 2, '0.13'],
  [999.5, 0, '1,000'],
  [-12345.678, 2, '-12,345.68'],
  [100, 4, '100.0000'],
  ['12,34,567.891', 2, '12,34,567.89'],
  ['12.5 abc', 2, '12.50'],
  ['', 2, '0.00'],
  ['--', 4, '0.0000'],
  [undefined, 2, '0.00'],
])('formats %j with %i decimals as %s', (value, decimals, text) => {
  expect(inrFormat(value, decimals)).toBe(text);
  // The third argument cuts the decimals off the rounded text: -12345.678 gives "-12,345", not
  // "-12,346".
  expect(inrFormat(value, decimals, true)).toBe(text.split('.')[0]);
});

test('reads back what it formats', () => {
  expect(removeComma(inrFormat(-1234567.5))).toBe(-1234567.5);
  expect(removeComma('')).toBeNaN();
});

// Digits are cut, not rounded, so 99999 stays "99.9K"; from 1000000000 on the number is shown in
// full.
test.each([
  [999, '999'],
  [1250, '1.2K'],
  [99999, '99.9K'],
  ['100000', '1L'],
  ['23,45,678', '23.4L'],
  [10000000, '1Cr'],
  [999999999, '99.9Cr'],
  [1000000000, '1000000000'],
  ['-', '-'],
])('shortens the volume %j to %s', (volume, text) => {
  expect(volumeParse(volume)).toBe(text);
});

test.each([
  ['12345678.12', 2, true],
  ['123456789', 2, false],
  ['1.123', 2, false],
  ['1.', 0, true],
])('a typed price of %s with %i decimals fits: %s', (text, decimals, fits) => {
  expect(priceValidationSize(text, decimals)).toBe(fits);
});
