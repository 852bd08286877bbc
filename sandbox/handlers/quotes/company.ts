import { answer } from '@sandbox/answer';
import { percentOf } from '@sandbox/books/money';
import { actionsOf } from '@sandbox/handlers/markets/corporateActions';
import { DAY, dayText } from '@sandbox/market/calendar';
import type { Listing } from '@sandbox/market/listings';
import type { Instrument, Market } from '@sandbox/market/market';
import { randomAt, seedFor } from '@sandbox/market/random';
import {
  getEvents,
  getKeyStatRequest,
  getStockAlerts,
} from '@/components/screens/postlogin/quotes/quoteCalls';
import type { Basis } from '@/components/screens/postlogin/quotes/quoteRecords';
import type { AboutSymbol } from '@/services/quotes/quoteCalls';
import { inrFormat } from '@/utils/numbers';
import { askedAbout, refuseNoData } from './quoteDetails';

const LATEST_EVENTS = 4;
const WITHOUT_SUBSIDIARIES = 'CHITRANK';

/** A number between two others that is the company's own, and the same at every start. */
export function trait({ symbol }: Listing, name: string, low: number, high: number): number {
  return low + (high - low) * randomAt(seedFor(1, symbol), seedFor(1, name) % 1000);
}

export const keepsAccounts = ({ symbol }: Listing, basis: Basis) =>
  basis === 'Standalone' || symbol !== WITHOUT_SUBSIDIARIES;

/** By how many percent the price has risen in so many days. */
export function gainText(market: Market, share: Instrument, days: number): string {
  const then = market.closeOn(share, market.today - days * DAY);
  return inrFormat(percentOf(market.quote(share).lastPrice - then, then));
}

/** What a company's accounts come to: its shares in crores, the rest in rupees a share. */
export function accountsOf(company: Listing, basis: Basis) {
  if (!keepsAccounts(company, basis)) refuseNoData();
  const group = basis === 'Consolidated' ? trait(company, 'group', 1.08, 1.35) : 1;
  const ownEarnings = company.price / trait(company, 'multiple', 14, 48);
  return {
    shares: (company.activity ** 3 * trait(company, 'size', 1500, 3000)) / company.price,
    eps: ownEarnings * group,
    bookValue: (company.price / trait(company, 'book', 1.5, 8)) * group,
    dividend: Math.ceil(ownEarnings * trait(company, 'payout', 0.1, 0.4) * 4) / 4,
  };
}

export function askedShare(market: Market, data: AboutSymbol): Instrument {
  const instrument = askedAbout(market, data);
  return instrument.kind === 'equity' ? instrument : refuseNoData();
}

export const companyAnswers = [
  answer(getKeyStatRequest).by((data, { broker: { market } }) => {
    const share = askedShare(market, data);
    const company = share.underlying;
    const { shares, eps, bookValue, dividend } = accountsOf(company, data.type);
    const price = market.quote(share).lastPrice;
    const gainOver = (days: number) => gainText(market, share, days);
    return {
      marketCap: `${inrFormat(shares * price, 0)} Cr`,
      beta: inrFormat(0.4 + company.swing / 2),
      eps: inrFormat(eps),
      bookValue: inrFormat(bookValue),
      dps: inrFormat(dividend),
      divYield: inrFormat(percentOf(dividend, price)),
      pe: inrFormat(price / eps),
      industryPE: inrFormat(trait(company, 'industry', 22, 34)),
      marketLot: String(share.lotSize),
      priceBookValue: inrFormat(price / bookValue),
      delPercent: inrFormat(trait(company, 'delivery', 25, 70)),
      '1M': gainOver(30),
      '6M': gainOver(182),
      '1Y': gainOver(365),
      '3Y': gainOver(3 * 365),
    };
  }),

  answer(getEvents).by((data, { broker: { market } }) => ({
    events: actionsOf(market, askedShare(market, data)).slice(0, LATEST_EVENTS),
  })),

  answer(getStockAlerts).by((data, { broker: { market } }) => {
    const share = askedShare(market, data);
    const { name } = share.underlying;
    const { yearHigh, lastPrice } = market.quote(share);
    const below = inrFormat(percentOf(yearHigh - lastPrice, yearHigh), 1);
    const alerts = [
      ['Price', `${name} trades ${below}% below its 52-week high of Rs ${inrFormat(yearHigh)}.`],
      ['Block Deal', `About 0.4% of the equity of ${name} changed hands in two block deals before the open.`],
      ['Credit Rating', `The rating of the long-term debt of ${name} was confirmed, with a stable outlook.`],
    ];
    return {
      newsArray: alerts.map(([category, desc], row) => ({
        category,
        desc,
        date: dayText(market.today - 2 * row * DAY),
      })),
    };
  }),
];
