import { isExists } from 'date-fns/isExists';

/** As the server writes them: always three letters. */
export const MONTH_NAMES = 'Jan Feb Mar Apr May Jun Jul Aug Sep Oct Nov Dec'.split(' ');

/** A day as "05 Mar 2024". */
export function dateText(day: Date): string {
  return `${String(day.getDate()).padStart(2, '0')} ${MONTH_NAMES[day.getMonth()]} ${day.getFullYear()}`;
}

/** Local midnight of a day written as "05 Mar 2024"; undefined when there is no such day. */
export function readDateText(text: string | undefined): Date | undefined {
  const [, day, name = '', year] = /^(\d\d?) ([A-Za-z]{3}) (\d{4})$/.exec(text ?? '') ?? [];
  const parts = [Number(year), MONTH_NAMES.indexOf(name), Number(day)] as const;
  return isExists(...parts) ? new Date(...parts) : undefined;
}
