import { eachDayOfInterval } from 'date-fns/eachDayOfInterval';
import { endOfMonth } from 'date-fns/endOfMonth';
import { endOfWeek } from 'date-fns/endOfWeek';
import { startOfWeek } from 'date-fns/startOfWeek';
import { MONTH_NAMES } from '@/utils/dateText';

/** The weeks that a month touches, each from Sunday to Saturday. */
export function weeksOf(month: Date): Date[][] {
  const days = eachDayOfInterval({ start: startOfWeek(month), end: endOfWeek(endOfMonth(month)) });
  return Array.from({ length: days.length / 7 }, (_, week) => days.slice(week * 7, week * 7 + 7));
}

/** An entry of the strip of years or of months. */
export interface StripEntry {
  label: string;
  /** First day of the month that a tap shows. */
  month: Date;
  shown: boolean;
}

/** Calendar years or financial years. */
export interface YearKind {
  firstMonth: number;
  /** The years offered, each named by the calendar year in which it begins. */
  span(thisYear: number): [first: number, last: number];
  label(year: number): string;
  /** Entries of a strip in view at once. */
  across: number;
}

export const CALENDAR_YEARS: YearKind = {
  firstMonth: 0,
  span: (thisYear) => [1980, thisYear + 2],
  label: String,
  across: 5,
};

/** April to March. */
export const FINANCIAL_YEARS: YearKind = {
  firstMonth: 3,
  span: (thisYear) => [thisYear - 2, thisYear + 1],
  label: (year) => `${year} - ${String(year + 1).slice(-2)}`,
  across: 3,
};

export function yearOf(day: Date, { firstMonth }: YearKind): number {
  return day.getFullYear() - (day.getMonth() < firstMonth ? 1 : 0);
}

/** Each year leads to the same month of that year. */
export function yearStrip(shown: Date, today: Date, kind: YearKind): StripEntry[] {
  const [first, last] = kind.span(today.getFullYear());
  return Array.from({ length: last - first + 1 }, (_, index) => {
    const ahead = first + index - yearOf(shown, kind);
    const month = new Date(shown.getFullYear() + ahead, shown.getMonth());
    return { label: kind.label(first + index), month, shown: ahead === 0 };
  });
}

/** Each month stays within the year shown. */
export function monthStrip(shown: Date, kind: YearKind): StripEntry[] {
  return MONTH_NAMES.map((_, index) => {
    const month = new Date(yearOf(shown, kind), kind.firstMonth + index);
    const name = MONTH_NAMES[month.getMonth()] ?? '';
    const isShown = month.getMonth() === shown.getMonth();
    return { label: isShown ? name.toUpperCase() : name, month, shown: isShown };
  });
}
