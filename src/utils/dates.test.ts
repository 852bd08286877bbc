/*
 * Covers two separate formats: the feed's 24-hour times are turned into text, the server's 12-hour
 * dates into local `Date` values.
 */
import { expect, test } from 'vitest';
import { formatTime, returnDate } from './dates';

test.each([
  ['2023-01-05 150405', '5th Jan 2023, 03:04:05 PM'],
  ['2023-09-21 000730', '21st Sept 2023, 00:07:30 AM'],
  ['2023-12-02 120000', '2nd Dec 2023, 12:00:00 PM'],
  ['2024-03-11 090000', '11th Mar 2024, 09:00:00 AM'],
  ['2024-03-23 235959', '23rd Mar 2024, 11:59:59 PM'],
  ['', ''],
])('shows the feed time "%s" as "%s"', (text, shown) => {
  expect(formatTime(text)).toBe(shown);
});

// Only the first three letters of a month are compared, so "Sep" and "Sept" both match; 12:30 AM
// becomes hour 0.
test.each([
  ['5 Jan 2023 3:04 PM', new Date(2023, 0, 5, 15, 4)],
  ['21 Sep 2023 12:30:15 AM', new Date(2023, 8, 21, 0, 30, 15)],
  ['21 Sept 2023 12:05 PM', new Date(2023, 8, 21, 12, 5)],
  ['yesterday', undefined],
])('reads the server date "%s"', (text, date) => {
  expect(returnDate(text)).toEqual(date);
});
