/*
 * Gives each share a made-up results day and lists those that fall within the next days, grouped
 * under their date.
 */
import { groupBy } from '@sandbox/books/groupBy';
import { DAY, dayText, weekdayFrom } from '@sandbox/market/calendar';
import type { Exchange } from '@sandbox/market/instruments';
import type { Instrument, Market } from '@sandbox/market/market';
import { randomAt, seedFor } from '@sandbox/market/random';
import { pricedRow } from './rows';

const QUARTER = 91;
const DAYS_AHEAD = 10;

function resultsDay(market: Market, { underlying }: Instrument): number {
  // The seed comes from the symbol alone, so a company's wait stays the same from one request to
  // the next. Adding 1 to it below keeps today itself out.
  const wait = Math.floor(randomAt(seedFor(0, `results ${underlying.symbol}`), 0) * QUARTER);
  return weekdayFrom(market.today + (1 + wait) * DAY);
}

/** The companies that publish their results soon, day by day. */
export function comingResults(market: Market, exchange: Exchange = 'NSE') {
  const coming = market
    .shares(exchange)
    .map((share) => ({ share, day: resultsDay(market, share) }))
    .filter(({ day }) => day <= market.today + DAYS_AHEAD * DAY)
    .sort((a, b) => a.day - b.day);
  // The sort by day has to come first, because it sets the order of the companies that are grouped
  // here.
  return groupBy(coming, ({ day }) => day).map((ofDay) => ({
    dateTitle: dayText(ofDay[0].day),
    symbolList: ofDay.map(({ share }) => pricedRow(market, share)),
  }));
}
