import { groupBy } from '@sandbox/books/groupBy';
import { DAY, dayText, isWeekend } from '@sandbox/market/calendar';
import type { Market } from '@sandbox/market/market';
import { randomAt, seedFor } from '@sandbox/market/random';
import type { FiiDiiRecord } from '@/components/screens/postlogin/markets/data/dataRecords';
import { inrFormat } from '@/utils/numbers';

/** The most that is bought or sold in a day, in crores. */
const DAILY_REACH = { 'FII CASH': 4200, 'DII CASH': 3600, 'FII FUTURE': 2400, 'FII OPTION': 9000 };
type Category = keyof typeof DAILY_REACH;

/** Periods are named by the end of a day's text: "05 Mar 2024", "Mar 2024", "2024". */
const PERIODS: Record<string, { nameLength: number; count: number }> = {
  Daily: { nameLength: 11, count: 10 },
  Monthly: { nameLength: 8, count: 12 },
  Yearly: { nameLength: 4, count: 5 },
};

function netBought(category: Category, days: number[]): number {
  const seed = seedFor(0, category);
  const onDay = (day: number) => (2 * randomAt(seed, Math.round(day / DAY)) - 1) * DAILY_REACH[category];
  return days.reduce((sum, day) => sum + onDay(day), 0);
}

/** The latest first. A month or a year is the sum of its days; an unknown period or category has no figures. */
export function fiiDiiFigures(market: Market, period: string, category: string): FiiDiiRecord[] {
  const { nameLength, count } = PERIODS[period] ?? { nameLength: 0, count: 0 };
  if (category !== 'ALL' && !Object.hasOwn(DAILY_REACH, category)) return [];
  const nameOf = (day: number) => dayText(day).slice(-nameLength);
  const past = Array.from({ length: 5 * 366 }, (_, back) => market.today - (back + 1) * DAY);
  const periods = groupBy(
    past.filter((day) => !isWeekend(day)),
    nameOf,
  ).slice(0, count);
  return periods.map((days) => {
    const date = nameOf(days[0]);
    const figure = (of: Category) => inrFormat(netBought(of, days));
    if (category !== 'ALL') return { date, value: figure(category as Category) };
    const sizes = Object.keys(DAILY_REACH).map((each) => Math.abs(netBought(each as Category, days)));
    return {
      date,
      fiiCash: figure('FII CASH'),
      diiCash: figure('DII CASH'),
      fiiFuture: figure('FII FUTURE'),
      fiiOption: figure('FII OPTION'),
      maxValue: inrFormat(Math.max(...sizes)),
      recordDate: dayText(days[0]),
    };
  });
}
