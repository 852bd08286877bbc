import { expect, test } from 'vitest';
import { typedNumber } from './typedNumber';

test.each([
  ['a decimal comma', '1640', '1640,', '1640.'],
  ['a first comma', '', ',', '0.'],
  ['a first point, after a sign', '-', '-.', '-0.'],
  ['a comma between digits', '165', '1,65', '1.65'],
  ['a digit, before the field shows the comma as a point', '84.25', '84,250', '84.250'],
  ['a second comma', '1.6', '1.6,', '1.6.'],
  ['Devanagari digits', '16', '16५', '165'],
  ['Bengali digits at once', '', '১৬৫', '165'],
  ['Persian digits with their decimal sign', '', '۱۶۴۰٫۵۰', '1640.50'],
  ['Arabic digits with both signs', '', '١٬٦٤٠٫٥٠', '1640.50'],
  ['full-width text', '', '１，６４０．５', '1640.5'],
  ['a sign', '', '-', '-'],
  ['a letter, which the field itself refuses', '1', '1x', '1x'],
])('typing: %s', (_, before, after, text) => {
  expect(typedNumber(before, after)).toBe(text);
});

test.each([
  ['', '1,640.50', '1640.50'],
  ['', '1,640', '1640'],
  ['', '12,34,567.89', '1234567.89'],
  ['', '-1,234,567', '-1234567'],
  ['', ' 1640.50 ', '1640.50'],
  ['1640', '1,640', '1640'],
  ['1.64', '1,640.50', '1640.50'],
  ['1640.50', '1,650.50', '1650.50'],
  ['', '1,65', undefined],
  ['7', '500,50', undefined],
  ['', '1.640,50', undefined],
  ['', '1,2345', undefined],
])('pasting over "%s": "%s" gives %s', (before, after, text) => {
  expect(typedNumber(before, after)).toBe(text);
});

test.each([
  ['1,640.50', '1,640.5', '1640.5'],
  ['1,640.50', '1,60.50', '160.50'],
  ['12,000', '12,0005', '120005'],
  ['1,640', '1,640,', '1640.'],
  ['1,640', '', ''],
])('what the app has written as %s, changed to "%s", is %s', (before, after, text) => {
  expect(typedNumber(before, after)).toBe(text);
});
