import { expect, test } from 'vitest';
import { confirmationTime, instalmentDate } from './sipDates';

test.each([
  [new Date(2024, 8, 5, 0, 5), '5 SEPT 2024 12:05 AM'],
  [new Date(2024, 11, 25, 12, 30), '25 DEC 2024 12:30 PM'],
  [new Date(2024, 0, 1, 15, 0), '1 JAN 2024 3:00 PM'],
])('a confirmation at %s reads "%s"', (now, text) => {
  expect(confirmationTime(now)).toBe(text);
});

test.each([
  ['05-11-2024', '05 Nov 24'],
  ['05-09-2024', '05 Sept 24'],
  ['5-9-2024', '5 Sept 24'],
  ['05-13-2024', '05  24'],
])('an instalment of %s reads "%s"', (date, text) => {
  expect(instalmentDate(date)).toBe(text);
});
