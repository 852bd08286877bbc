/*
 * Invents the news of the sandbox. `series` draws a kind, a moment and a size for each story from
 * a seeded generator; the two exported functions turn these into news items for one share or for
 * the whole market. Moments count back from `market.startedAt` and not from the current time, so
 * the same market tells the same stories on every request.
 */
import { clockText, DAY } from '@sandbox/market/calendar';
import type { Listing } from '@sandbox/market/listings';
import { type Instrument, type Market, symbolRecord } from '@sandbox/market/market';
import { seededRandom, seedFor } from '@sandbox/market/random';
import { REQUEST_MODES } from '@/constants/codes';
import type { NewsItem } from '@/utils/news';
import { inrFormat } from '@/utils/numbers';

/** An invented piece of news. */
export interface Story {
  /**
   * A number on the same scale as `market.startedAt`; it sorts and dates the story, while `item`
   * carries just a clock time as text.
   */
  moment: number;
  item: NewsItem;
}

/** `size` lies between 2 and 20. */
type Telling = (size: number, company: Listing) => string;

/**
 * `series` walks through these in order and starts over after the sixth, so neighbours here become
 * neighbours in a company's news. The category is what `marketStories` filters by.
 */
const OF_A_COMPANY: [category: string, tell: Telling][] = [
  [REQUEST_MODES.NEWS_RESULT, (size) => `Net profit rises ${size}% on the year as margins widen.`],
  [
    REQUEST_MODES.NEWS_EQUITY,
    (size) => `Wins orders worth Rs ${size * 45} crore, to be delivered over two years.`,
  ],
  [
    REQUEST_MODES.NEWS_BLOCK_DETAILS,
    (size, { price }) => `${size} lakh shares change hands in a block at Rs ${inrFormat(price)} each.`,
  ],
  [REQUEST_MODES.NEWS_EQUITY, (size) => `The board approves capital spending of Rs ${size * 60} crore.`],
  [
    REQUEST_MODES.NEWS_RESULT,
    (size) => `Quarterly revenue slips ${size}%; management expects a better second half.`,
  ],
  [
    REQUEST_MODES.NEWS_COMMENTARY,
    (size) => `Analysts raise their earnings estimates by ${size}% after a call with management.`,
  ],
];

/**
 * Seven entries, told a seventh of a day apart, make one full round a day. An empty title sets
 * `hasTitle` to 'false'. The first text adds 25 to a size of 2 to 20, which gives 27 to 45 and so
 * stays below the fifty it speaks of.
 */
const OF_THE_MARKET: [category: string, title: string, tell: (size: number) => string][] = [
  [
    REQUEST_MODES.NEWS_COMMENTARY,
    '',
    (size) => `Banks lead the market; ${size + 25} of the fifty largest shares advance.`,
  ],
  [
    REQUEST_MODES.NEWS_GLOBAL,
    'Asia',
    (size) => `Markets trade ${(size / 10).toFixed(1)}% higher ahead of inflation figures.`,
  ],
  [
    REQUEST_MODES.NEWS_FIXED_INCOME,
    'Bonds',
    (size) => `The ten-year yield eases by ${size} basis points after the auction.`,
  ],
  [
    REQUEST_MODES.NEWS_COMMODITIES,
    'Gold',
    (size) => `Gains Rs ${size * 20} on festive demand and a softer dollar.`,
  ],
  [
    REQUEST_MODES.NEWS_GLOBAL,
    'Europe',
    (size) => `Factory orders fall ${(size / 10).toFixed(1)}% over the month.`,
  ],
  [
    REQUEST_MODES.NEWS_FIXED_INCOME,
    '',
    (size) => `States raise Rs ${inrFormat(size * 1000, 0)} crore in long-term loans.`,
  ],
  [REQUEST_MODES.NEWS_COMMODITIES, 'Crude oil', (size) => `Slips as stocks grow by ${size} lakh barrels.`],
];

/**
 * Sets both how many general stories are made and how far back any story is kept.
 */
const DAYS_OF_NEWS = 10;
const COMPANIES_IN_THE_NEWS = 25;

/** Goes through the tellings again and again, back in time from the sandbox's start. */
function series<Kind>(
  market: Market,
  name: string,
  kinds: readonly Kind[],
  count: number,
  daysApart: number,
) {
  // The order of the draws matters: first the starting kind, then a moment and a size for each
  // turn. An extra draw in between would change every story after it.
  const random = seededRandom(seedFor(0, `news ${name}`));
  const first = Math.floor(random() * kinds.length);
  // Each turn has a time slot of its own, which is why the result is newest first without sorting.
  // With `daysApart` at 2, turn 3 falls between 6 and 8 days before the start.
  return Array.from({ length: count }, (_, turn) => ({
    kind: kinds[(first + turn) % kinds.length] as Kind,
    moment: market.startedAt - (turn + random()) * daysApart * DAY,
    size: 2 + Math.floor(random() * 19),
  }));
}

/** Newest first. */
export function companyStories(market: Market, share: Instrument): Story[] {
  const { underlying } = share;
  const about = {
    hasTitle: 'true',
    isClickable: 'true',
    title: underlying.name,
    symObj: symbolRecord(share),
  };
  // 36 stories, 2 days apart, reach back 72 days, or six rounds of the tellings.
  return series(market, underlying.symbol, OF_A_COMPANY, 36, 2).map(
    ({ kind: [category, tell], moment, size }) => ({
      moment,
      item: { ...about, description: tell(size, underlying), time: clockText(moment), category },
    }),
  );
}

/** The last days' news of the market and of the well-known companies, newest first. */
export function marketStories(market: Market, category: string = REQUEST_MODES.NEWS_ALL): Story[] {
  const general = series(market, 'market', OF_THE_MARKET, 7 * DAYS_OF_NEWS, 1 / 7).map(
    ({ kind: [category, title, tell], moment, size }): Story => ({
      moment,
      item: {
        hasTitle: String(title !== ''),
        isClickable: 'false',
        title,
        description: tell(size),
        time: clockText(moment),
        category,
      },
    }),
  );
  // Who counts as well known is decided by the order of `market.shares()`.
  const companies = market.shares().slice(0, COMPANIES_IN_THE_NEWS);
  // Of a company's 36 stories the age limit leaves about five, since turn 5 begins 10 days back.
  // The merged series overlap in time, so they must be sorted again.
  return [...general, ...companies.flatMap((share) => companyStories(market, share))]
    .filter(({ moment }) => moment > market.startedAt - DAYS_OF_NEWS * DAY)
    .filter(({ item }) => category === REQUEST_MODES.NEWS_ALL || item.category === category)
    .sort((a, b) => b.moment - a.moment);
}
