/*
 * Pins down the rules for the date boxes: what a keystroke or the done key leaves in a box and
 * where it leads, when a digit gets its zero, and how a whole date is judged. Today is passed in
 * as a fixed date, so the results don't depend on the day the tests run.
 */
import { describe, expect, it, it as test } from 'vitest';
import { type BirthDate, type Box, finish, judge, NO_DATE, pad, typeInto } from './birthDate';

/**
 * Months count from 0 here, so this is 10 May 2026.
 */
const TODAY = new Date(2026, 4, 10);
const date = (day: string, month: string, year: string): BirthDate => ({ day, month, year });

describe('a keystroke', () => {
  // `left` is what the box holds afterwards, and a row without `next` expects the focus to stay. A
  // refused day or month keeps its first digit, so '32' leaves '3', while a whole year out of
  // range empties the box.
  const cases: [title: string, before: BirthDate, box: Box, text: string, left: string, next?: string][] = [
    ['keeps the first digit of a day', NO_DATE, 'day', '3', '3'],
    ['keeps a leading zero', NO_DATE, 'day', '0', '0'],
    ['goes on to the month', date('0', '', ''), 'day', '07', '07', 'month'],
    ['checks when the month is there already', date('1', '05', '1990'), 'day', '12', '12', 'check'],
    ['goes on to the year', date('12', '1', ''), 'month', '12', '12', 'year'],
    ['refuses day 32', date('3', '', ''), 'day', '32', '3'],
    ['refuses day 00', date('0', '', ''), 'day', '00', '0'],
    ['refuses month 13', date('12', '1', ''), 'month', '13', '1'],
    ['refuses letters', date('12', '05', '19'), 'year', '19a', '19'],
    ['empties a box', date('12', '05', '1'), 'year', '', ''],
    ['checks a whole year', date('12', '05', '199'), 'year', '1990', '1990', 'check'],
    ['empties the year 1899', date('12', '05', '189'), 'year', '1899', ''],
    ['empties next year', date('12', '05', '202'), 'year', '2027', ''],
  ];
  it.each(cases)('%s', (_title, before, box, text, left, next) => {
    // Only the box typed in may change. `toEqual` treats an undefined `next` like an absent one.
    expect(typeInto(before, box, text, TODAY)).toEqual({ date: { ...before, [box]: left }, next });
  });
});

// A lone 0 may still become 01 to 09, so it isn't padded. A year never is, as its box takes four
// digits.
test('gives a single digit its zero when its box is left, but not a lone zero', () => {
  expect(pad(date('4', '', ''), 'day').day).toBe('04');
  expect(pad(date('0', '', ''), 'day').day).toBe('0');
  expect(pad(date('', '', '4'), 'year').year).toBe('4');
});

// While typing, a 4 could be the whole day or an unfinished entry. The done key settles that: it
// becomes 04, and with month and year present the date is checked. From the year box it leads to
// the check even when the year is unfinished or empty, so that `judge` can say what is missing.
describe('the done key', () => {
  const cases: [title: string, before: BirthDate, box: Box, left: string, next?: string][] = [
    ['gives a single digit its zero and checks', date('4', '05', '1990'), 'day', '04', 'check'],
    ['does nothing on a lone zero', date('0', '', ''), 'day', '0'],
    ['goes on from a whole day', date('12', '', ''), 'day', '12', 'month'],
    ['checks an unfinished year', date('12', '05', '199'), 'year', '199', 'check'],
    ['checks an empty year', date('', '', ''), 'year', '', 'check'],
  ];
  it.each(cases)('%s', (_title, before, box, left, next) => {
    expect(finish(before, box, TODAY)).toEqual({ date: { ...before, [box]: left }, next });
  });
});

describe('the whole date', () => {
  it('is sent with its leading zeros, today and 29 February of any year included', () => {
    expect(judge(date('04', '07', '1988'), TODAY)).toEqual({ kind: 'token', token: '04071988' });
    expect(judge(date('10', '05', '2026'), TODAY)).toEqual({ kind: 'token', token: '10052026' });
    // 1990 had no 29 February, yet the date is expected to pass: the day isn't held against the
    // year.
    expect(judge(date('29', '02', '1990'), TODAY)).toEqual({ kind: 'token', token: '29021990' });
  });

  it('is refused when it lies ahead', () => {
    // One day after the fixed today. Together with 10 May above, this marks the exact limit.
    expect(judge(date('11', '05', '2026'), TODAY)).toEqual({ kind: 'future' });
  });

  it('names what is missing', () => {
    // Only the message matters for an empty date. The next case also compares the boxes to be
    // marked, where a year of three digits is the sole fault.
    expect(judge(NO_DATE, TODAY)).toMatchObject({ message: 'Date Of Birth cannot be empty' });
    expect(judge(date('12', '05', '199'), TODAY)).toEqual({
      kind: 'incomplete',
      message: 'Invalid Date Format Entered',
      boxes: ['year'],
    });
  });
});
