import { MONTH_NAMES } from '@/utils/dateText';

export const DAY = 24 * 60 * 60 * 1000;
/** India keeps one time all year, five and a half hours ahead of UTC. */
export const INDIA_AHEAD = 5.5 * 60 * 60 * 1000;

const APRIL = 3;

/** A date whose UTC fields read as India's clock at that moment. */
export function inIndia(moment: number): Date {
  return new Date(moment + INDIA_AHEAD);
}

/** India's midnight before the moment. */
export function dayStart(moment: number): number {
  return Math.floor((moment + INDIA_AHEAD) / DAY) * DAY - INDIA_AHEAD;
}

export function isWeekend(moment: number): boolean {
  // The first of January 1970 was a Thursday.
  return (Math.floor((moment + INDIA_AHEAD) / DAY) + 3) % 7 >= 5;
}

/** The day itself, or the Monday after it. */
export function weekdayFrom(day: number): number {
  return isWeekend(day) ? weekdayFrom(day + DAY) : day;
}

/** The first of April that began the moment's financial year, or one so many years before it. */
export function financialYearStart(moment: number, yearsBack = 0): number {
  const date = inIndia(moment);
  const year = date.getUTCFullYear() - (date.getUTCMonth() < APRIL ? 1 : 0);
  return Date.UTC(year - yearsBack, APRIL, 1) - INDIA_AHEAD;
}

const twoDigits = (count: number) => String(count).padStart(2, '0');

/** "05 Mar 2024", in India. */
export function dayText(moment: number): string {
  const day = inIndia(moment);
  return `${twoDigits(day.getUTCDate())} ${MONTH_NAMES[day.getUTCMonth()]} ${day.getUTCFullYear()}`;
}

/** "05/03/2024", in India. */
export function slashedDate(moment: number): string {
  const date = inIndia(moment);
  return `${twoDigits(date.getUTCDate())}/${twoDigits(date.getUTCMonth() + 1)}/${date.getUTCFullYear()}`;
}

/** "03:05 PM", in India. */
export function clockText(moment: number): string {
  const time = inIndia(moment);
  const hour = time.getUTCHours();
  return `${twoDigits(hour % 12 || 12)}:${twoDigits(time.getUTCMinutes())} ${hour < 12 ? 'AM' : 'PM'}`;
}
