/*
 * Words moments as Indian dates and times and moves weekend days on to Monday; the UTC getters
 * read what inIndia returns.
 */
import { DAY, inIndia, isWeekend } from '@sandbox/market/calendar';
import { MONTH_NAMES } from '@/utils/dateText';

const twoDigits = (count: number) => String(count).padStart(2, '0');

/** "05 Mar 2024", in India. */
export function dayText(moment: number): string {
  const day = inIndia(moment);
  return `${twoDigits(day.getUTCDate())} ${MONTH_NAMES[day.getUTCMonth()]} ${day.getUTCFullYear()}`;
}

/** "03:05 PM", in India. */
export function clockText(moment: number): string {
  const time = inIndia(moment);
  const hour = time.getUTCHours();
  // Hours 0 and 12 both leave 0, which has to read 12.
  return `${twoDigits(hour % 12 || 12)}:${twoDigits(time.getUTCMinutes())} ${hour < 12 ? 'AM' : 'PM'}`;
}

/** The day itself, or the Monday after it. */
export function weekdayFrom(day: number): number {
  // A Saturday takes two steps, a Sunday one.
  return isWeekend(day) ? weekdayFrom(day + DAY) : day;
}
