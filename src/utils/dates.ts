import { DateList } from '@/constants/dateList';

const MONTHS = ['Jan', 'Feb', 'Mar', 'Apr', 'May', 'Jun', 'Jul', 'Aug', 'Sept', 'Oct', 'Nov', 'Dec'];

/** The short name of a month, counted from 1; empty when there is none. */
export function checkMonth(month: number): string {
  return MONTHS[month - 1] ?? '';
}

/** The feed's "2023-01-05 150405" as "5th Jan 2023, 03:04:05 PM"; empty when it is no such text. */
export function formatTime(text: string): string {
  const parts = /^(\d+)-(\d+)-(\d+) (\d\d)(\d\d)(\d\d)/.exec(text);
  if (!parts) return '';
  const [, year, month, day, hours, minutes, seconds] = parts;
  const hour = Number(hours);
  // Midnight stays "00"; only noon reads "12".
  const clock = String(hour > 12 ? hour - 12 : hour).padStart(2, '0');
  const suffix = DateList[Number(day) - 1]?.suffix ?? '';
  return `${Number(day)}${suffix} ${checkMonth(Number(month))} ${year}, ${clock}:${minutes}:${seconds} ${hour < 12 ? 'AM' : 'PM'}`;
}

/** Reads the server's "5 Jan 2023 3:04 PM", with or without seconds. */
export function returnDate(text: string): Date | undefined {
  const parts = /^(\d+) ([A-Za-z]{3})[a-z]* (\d+) (\d+):(\d+)(?::(\d+))? (AM|PM)$/.exec(text);
  if (!parts) return undefined;
  const [, day, name = '', year, hours, minutes, seconds = 0, half] = parts;
  const month = MONTHS.findIndex((known) => known.startsWith(name));
  if (month < 0) return undefined;
  const hour = (Number(hours) % 12) + (half === 'PM' ? 12 : 0);
  return new Date(Number(year), month, Number(day), hour, Number(minutes), Number(seconds));
}
