/*
 * Checks that reading and writing a day are inverse, and which texts are refused.
 */
import { expect, test } from 'vitest';
import { dateText, readDateText } from './dateText';

test.each([
  ['05 Sep 2026', new Date(2026, 8, 5)],
  ['29 Feb 2024', new Date(2024, 1, 29)],
])('%s is read and written again unchanged', (text, day) => {
  expect(readDateText(text)).toEqual(day);
  expect(dateText(day)).toBe(text);
});

// "29 Feb 2023" and "05 Foo 2026" fit the pattern and fail only as dates.
test.each(['', undefined, '29 Feb 2023', '05 Sept 2026', '05 Foo 2026', '05/09/2026'])(
  '%s is no day',
  (text) => {
    expect(readDateText(text)).toBeUndefined();
  },
);
