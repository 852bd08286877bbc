import { checkMonth } from '@/utils/dates';

const twoDigits = (count: number) => String(count).padStart(2, '0');

/** "05-09-2024", as SIP calls write dates. */
export function sipDate(day: Date): string {
  return `${twoDigits(day.getDate())}-${twoDigits(day.getMonth() + 1)}-${day.getFullYear()}`;
}

/** "5 SEPT 2024 3:04 PM". */
export function confirmationTime(now: Date): string {
  const day = `${now.getDate()} ${checkMonth(now.getMonth() + 1).toUpperCase()} ${now.getFullYear()}`;
  const hour = now.getHours();
  return `${day} ${hour % 12 || 12}:${twoDigits(now.getMinutes())} ${hour < 12 ? 'AM' : 'PM'}`;
}

/** "05-09-2024" as "05 Sept 24". */
export function instalmentDate(transactionDate: string | undefined): string {
  const [day = '', month, year = ''] = (transactionDate ?? '').split('-');
  return `${day} ${checkMonth(Number(month))} ${year.slice(-2)}`;
}
