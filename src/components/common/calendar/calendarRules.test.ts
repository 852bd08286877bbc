import { describe, expect, test as it, test } from 'vitest';
import { dateText, readDateText } from '@/utils/dateText';
import { CALENDAR_YEARS, FINANCIAL_YEARS, monthStrip, weeksOf, yearStrip } from './monthPage';
import { carryToMonth, carryToYear, chosenDay } from './pastDayChoice';
import { canPick, editEnd, openRange, pickDay, showYear } from './rangeChoice';

const on = (text: string) => readDateText(text) as Date;
const today = on('17 Feb 2026');

test.each([
  ['01 Feb 2026', 4, '01 Feb 2026', '28 Feb 2026'],
  ['01 Sep 2024', 5, '01 Sep 2024', '05 Oct 2024'],
  ['01 Mar 2024', 6, '25 Feb 2024', '06 Apr 2024'],
  ['01 Jan 2025', 5, '29 Dec 2024', '01 Feb 2025'],
])('the month of %s fills %i whole weeks', (month, count, first, last) => {
  const weeks = weeksOf(on(month));
  const days = weeks.flat().map(dateText);
  expect([weeks.length, days.length, days[0], days.at(-1)]).toEqual([count, count * 7, first, last]);
});

describe('strips', () => {
  it('calendar years run from 1980 to two years ahead', () => {
    const years = yearStrip(on('01 Feb 2026'), today, CALENDAR_YEARS);
    expect([years[0]?.label, years.at(-1)?.label]).toEqual(['1980', '2028']);
  });

  it('February belongs to the financial year that began the year before', () => {
    const years = yearStrip(on('01 Feb 2026'), today, FINANCIAL_YEARS);
    expect(years.map(({ label, month, shown }) => [label, dateText(month), shown])).toEqual([
      ['2024 - 25', '01 Feb 2025', false],
      ['2025 - 26', '01 Feb 2026', true],
      ['2026 - 27', '01 Feb 2027', false],
      ['2027 - 28', '01 Feb 2028', false],
    ]);
    const months = monthStrip(on('01 Feb 2026'), FINANCIAL_YEARS);
    expect(months.map(({ label }) => label).join(' ')).toBe(
      'Apr May Jun Jul Aug Sep Oct Nov Dec Jan FEB Mar',
    );
    expect([months[0]?.month, months[11]?.month]).toEqual([on('01 Apr 2025'), on('01 Mar 2026')]);
  });
});

describe('a range', () => {
  const given = openRange(on('20 Dec 2025'), on('10 Jan 2026'), today);
  const blank = openRange(undefined, on('10 Jan 2026'), today);
  const limits = { today, earliest: on('01 Apr 2020'), assumedStart: on('18 Jan 2026') };

  it.each([
    ['a start', given, '01 Apr 2020', '31 Mar 2020'],
    ['a start', given, '10 Jan 2026', '11 Jan 2026'],
    ['an end', editEnd(given, 'end'), '20 Dec 2025', '19 Dec 2025'],
    ['an end', editEnd(given, 'end'), '17 Feb 2026', '18 Feb 2026'],
    ['a first start', blank, '17 Feb 2026', '18 Feb 2026'],
    ['an end without a start', editEnd(blank, 'end'), '18 Jan 2026', '17 Jan 2026'],
  ])('%s has its bound (%#)', (_, choice, within, beyond) => {
    expect([canPick(choice, on(within), limits), canPick(choice, on(beyond), limits)]).toEqual([true, false]);
  });

  it('opens on its start, and a new start leads over the year’s end to the end', () => {
    expect(given).toMatchObject({ month: on('01 Dec 2025'), marked: on('20 Dec 2025'), editing: 'start' });
    expect(pickDay(given, on('05 Dec 2025'))).toEqual({
      start: on('05 Dec 2025'),
      end: on('10 Jan 2026'),
      editing: 'end',
      month: on('01 Jan 2026'),
      marked: on('10 Jan 2026'),
    });
  });

  it('is chosen from nothing with two taps', () => {
    const choice = pickDay(pickDay(blank, on('03 Feb 2026')), on('09 Feb 2026'));
    expect(choice).toMatchObject({ start: on('03 Feb 2026'), end: on('09 Feb 2026'), editing: 'end' });
  });

  it('outlives a change of the calendar year, but not of the financial year', () => {
    const month = on('01 Dec 2024');
    expect(showYear(given, month, false)).toEqual({ ...given, month, marked: undefined });
    expect(showYear(editEnd(given, 'end'), month, true)).toEqual({ editing: 'start', month });
  });
});

test.each([
  [carryToMonth, 3, '01 Jan 2026', 17, '17 Jan 2026'],
  [carryToMonth, 3, '01 Mar 2026', 0, undefined],
  [carryToMonth, 31, '01 Apr 2025', 31, undefined],
  [carryToYear, 17, '01 Feb 2026', 17, '17 Feb 2026'],
  [carryToYear, 18, '01 Feb 2026', 0, undefined],
  [carryToYear, 29, '01 Feb 2024', 29, '29 Feb 2024'],
])('a past day is carried to another month (%#)', (carry, day, month, carried, text) => {
  const choice = carry({ month: on('01 Jan 2025'), day }, on(month), today);
  expect([choice.day, chosenDay(choice, today)]).toEqual([carried, readDateText(text)]);
});
