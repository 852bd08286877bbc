import { DAY, financialYearStart, INDIA_AHEAD, inIndia } from '@sandbox/market/calendar';
import { refuse } from '@sandbox/refusal';
import type { ReportPeriod } from '@/components/screens/postlogin/reports/reportRecords';
import { ERROR_INFOID } from '@/constants/codes';
import { MONTH_NAMES } from '@/utils/dateText';

/** India's midnights before its first and its last day. */
export interface Range {
  from: number;
  to: number;
}

const YEARS_OFFERED = 3;

/** Reads both ways of writing a day. */
export function readDay(text: string): number {
  const [, day, month = '', year] = /^(\d\d)[ /](\w+)[ /](\d{4})$/.exec(text) ?? [];
  const index = Number(month) ? Number(month) - 1 : MONTH_NAMES.indexOf(month);
  if (index < 0) refuse(ERROR_INFOID.ERROR_MSG, `"${text}" is no date.`);
  return Date.UTC(Number(year), index, Number(day)) - INDIA_AHEAD;
}

/** The financial years by their names, the running one first. */
export function namedPeriods(today: number): Map<string, Range> {
  return new Map(
    Array.from({ length: YEARS_OFFERED }, (_, back) => {
      const from = financialYearStart(today, back);
      const year = inIndia(from).getUTCFullYear();
      const to = Math.min(today, financialYearStart(today, back - 1) - DAY);
      return [`FY ${year}-${String(year + 1).slice(-2)}`, { from, to }];
    }),
  );
}

/** Until the end of May little has happened in a financial year, so the reports open on the one before too. */
export const openingYearStart = (today: number): number => financialYearStart(today - 61 * DAY);

/** A name goes before dates; without either it is what the reports open on. */
export function rangeOf({ dateFilter, fromDate, toDate }: ReportPeriod, today: number): Range {
  return (
    namedPeriods(today).get(dateFilter) ?? {
      from: fromDate ? readDay(fromDate) : openingYearStart(today),
      to: toDate ? readDay(toDate) : today,
    }
  );
}

export const within = ({ from, to }: Range, moment: number): boolean => moment >= from && moment < to + DAY;
