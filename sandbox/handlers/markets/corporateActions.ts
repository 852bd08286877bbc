/*
 * Makes up corporate actions that stay consistent between calls without storing any. Each share's
 * symbol seeds its numbers, from which datedActions derives a day, a place in ROUND and a size for
 * every turn. The list for one company and the calendar for all of them both draw on it, so for
 * the same market day they agree on a share's next action.
 */
import { groupBy } from '@sandbox/books/groupBy';
import { DAY, dayText, weekdayFrom } from '@sandbox/market/calendar';
import type { Listing } from '@sandbox/market/listings';
import { type Instrument, type Market, symbolRecord } from '@sandbox/market/market';
import { randomAt, seedFor } from '@sandbox/market/random';
import type { CorporateActionRecord } from '@/utils/corporateActions';

const withExDate = (day: number, shortDesc: string, type = '') => ({
  isSingleDate: 'false',
  exDate: dayText(day),
  shortDesc,
  type,
});

type Terms = (company: Listing, day: number, size: number) => CorporateActionRecord;

const KINDS: Record<string, Terms> = {
  // Size runs from 1 to 4, so a dividend is 0.25% to 1% of the price. At a price of 800 and size 2
  // it is Rs 4.00, an interim one.
  Dividend: ({ price }, day, size) =>
    withExDate(day, `Rs ${((price * size) / 400).toFixed(2)} per share`, size > 2 ? 'Final' : 'Interim'),
  Bonus: (_, day, size) => withExDate(day, `Bonus issue in the ratio 1:${size}`),
  Split: (_, day, size) => withExDate(day, `Face value from Rs 10 to Rs ${size > 2 ? 5 : 2}`),
  // At a price of 101 and size 2, this offers 1 share for 6 held at Rs 81, as 80.8 is rounded up.
  Rights: ({ price }, day, size) =>
    withExDate(day, `1 share for ${size * 3} held, at Rs ${Math.ceil(price * 0.8)}`),
  Announcement: ({ name }, day) => ({
    isSingleDate: 'true',
    announceDate: `${dayText(day)} 11:30:00`,
    detailDesc: `${name} has informed the exchange that its board meets on ${dayText(day)} to consider the raising of funds and the plan of capital spending. The trading window stays closed for designated persons until 48 hours after the outcome is made public.`,
    type: 'Board Meeting',
  }),
};

/** Every company goes through these in turn, each from a place of its own. */
const ROUND = ['Dividend', 'Announcement', 'Bonus', 'Dividend', 'Announcement', 'Split', 'Rights'];
const DAYS_APART = 90;
/**
 * One turn ahead and eight behind, 90 days apart, reach back about two years.
 */
const TURNS = 9;

function datedActions(market: Market, { underlying }: Instrument, turns: number) {
  const seed = seedFor(0, `actions ${underlying.symbol}`);
  // Each position gives its own number from 0 to limit - 1: position 0 sets the day, 1 the start
  // in ROUND, and 2 onwards the sizes. Reusing a position would tie two of these together.
  const upTo = (limit: number, position: number) => Math.floor(randomAt(seed, position) * limit);
  return Array.from({ length: turns }, (_, turn) => {
    // Turn 0 falls 1 to 90 days ahead and each further turn 90 days earlier. With an offset of 30,
    // the turns fall at +31, -59, -149 and so on, before weekdayFrom adjusts them.
    const day = weekdayFrom(market.today + (1 + upTo(DAYS_APART, 0) - turn * DAYS_APART) * DAY);
    // Starting at place 5, turn 3 gives (5 + 3) % 7 = 1, an Announcement.
    const action = ROUND[(upTo(ROUND.length, 1) + turn) % ROUND.length] ?? '';
    return { day, record: { action, ...KINDS[action]?.(underlying, day, 1 + upTo(4, 2 + turn)) } };
  });
}

/**
 * Both sides are upper-cased because the filters send "DIVIDEND" where the records say "Dividend".
 */
const isOf = (category: string, action: string) =>
  ['ALL', action.toUpperCase()].includes(category.toUpperCase());

/** A company's next action and those of the last two years, newest first. */
export function actionsOf(market: Market, share: Instrument, category = 'ALL'): CorporateActionRecord[] {
  return datedActions(market, share, TURNS)
    .map(({ record }) => record)
    .filter(({ action }) => isOf(category, action));
}

/** What all companies do in the next seven days, day by day. */
export function comingActions(market: Market, category = 'ALL') {
  const coming = market
    .shares()
    .flatMap((share) => datedActions(market, share, 1).map((next) => ({ ...next, share })))
    .filter(({ day, record }) => day <= market.today + 7 * DAY && isOf(category, record.action))
    .sort((a, b) => a.day - b.day);
  // A group's members share one day, so its first entry can supply the title.
  return groupBy(coming, ({ day }) => day).map((ofDay) => ({
    dateTitle: dayText(ofDay[0].day),
    symbolList: ofDay.map(({ record, share }) => ({
      ...record,
      companyName: share.underlying.name,
      symObj: symbolRecord(share),
    })),
  }));
}
