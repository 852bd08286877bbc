import { answer } from '@sandbox/answer';
import { actionsOf } from '@sandbox/handlers/markets/corporateActions';
import { ACTION_CATEGORIES } from '@sandbox/handlers/markets/filters';
import { newsPage } from '@sandbox/handlers/markets/newsPages';
import { companyStories } from '@sandbox/handlers/markets/stories';
import { DAY } from '@sandbox/market/calendar';
import { sectorOf } from '@sandbox/market/companies';
import type { Listing } from '@sandbox/market/listings';
import type { Market } from '@sandbox/market/market';
import {
  type AboutAccounts,
  aboutCompany,
  getAllEvents,
  getEventFilter,
  getKeyFinancials,
  getKeyFinancialsRatios,
  getNews,
  getShareHoldingPatternEquity,
} from '@/components/screens/postlogin/quotes/fundamentals/fundamentalsCalls';
import { flagText } from '@/services/api/serverCall';
import { inrFormat } from '@/utils/numbers';
import { figuresOf, spansOf, YEAR } from './accounts';
import { askedShare, trait } from './company';
import { askedAbout, refuseNoData } from './quoteDetails';
import { RESULT_FILTERS } from './statements';

function lastQuarters(market: Market, data: AboutAccounts) {
  const share = askedShare(market, data);
  return spansOf(market, 1, 2).map((span) => ({
    period: span.label,
    price: market.closeOn(share, market.today - (1 + 91 * span.back) * DAY),
    ...figuresOf(share.underlying, data.type, span),
  }));
}

function profile(company: Listing): string {
  const whole = (name: string, low: number, high: number) => Math.round(trait(company, name, low, high));
  return [
    `${company.name} was founded in ${whole('founded', 1948, 2004)} and belongs to India's ${sectorOf(company).toLowerCase()} sector.`,
    `It serves households and businesses in ${whole('states', 9, 26)} states and employs about ${inrFormat(whole('staff', 12, 240) * 100, 0)} people.`,
    'Its board has eleven members, six of them independent, and its accounts are drawn up to the end of March.',
    'Like every company of the sandbox it is invented, and so are its figures.',
  ].join(' ');
}

/** In percent. */
function holdersOf(company: Listing, back: number) {
  const held = (name: string, low: number, high: number) =>
    Number((trait(company, name, low, high) + trait(company, `${name} ${back}`, -0.8, 0.8)).toFixed(2));
  const promoters = held('promoters', 35, 60);
  const fii = held('fii', 6, 20);
  const funds = held('funds', 3, 9);
  const insurers = held('insurers', 1, 5);
  const totalDii = funds + insurers;
  return { promoters, fii, funds, insurers, totalDii, others: 100 - promoters - fii - totalDii };
}

const HOLDING_ROWS = [
  ['Promoters', 'promoters', true],
  ['FII', 'fii', true],
  ['DII & MFF', 'totalDii', true],
  ['Mutual Funds', 'funds', false],
  ['Insurance', 'insurers', false],
  ['Others', 'others', true],
] as const;

export const fundamentalsAnswers = [
  answer(getNews).by((data, { broker: { market } }) =>
    newsPage(companyStories(market, askedAbout(market, data)), data.paginationObj),
  ),

  answer(getEventFilter).by(({ type }) => ({
    filterList: type === 'Results' ? Object.keys(RESULT_FILTERS) : ACTION_CATEGORIES,
  })),

  answer(getAllEvents).by((data, { broker: { market } }) => {
    const events = actionsOf(market, askedShare(market, data), data.action);
    return events.length > 0 ? { events } : refuseNoData();
  }),

  answer(getKeyFinancials).by((data, { broker: { market } }) => ({
    keyFinancials: lastQuarters(market, data).map((quarter) => ({
      period: quarter.period,
      totIncome: inrFormat(quarter.income),
      ebitda: inrFormat(quarter.ebitda),
      netProfLoss: inrFormat(quarter.netProfit),
      eps: inrFormat(quarter.eps),
    })),
  })),

  answer(getKeyFinancialsRatios).by((data, { broker: { market } }) => ({
    keyFinancialsRatios: lastQuarters(market, data).map((quarter) => ({
      period: quarter.period,
      pe: inrFormat(quarter.price / (YEAR * quarter.eps)),
      pbv: inrFormat((quarter.price * quarter.shares) / quarter.equity),
      debtEquity: inrFormat(quarter.debt / quarter.equity),
      retOnAsset: inrFormat(quarter.onAssets),
      retOnEquity: inrFormat(quarter.onEquity),
    })),
  })),

  answer(aboutCompany).by((data, { broker: { market } }) => ({
    aboutCompany: [{ companyDesc: profile(askedShare(market, data).underlying) }],
  })),

  answer(getShareHoldingPatternEquity).by((data, { broker: { market } }) => {
    const company = askedShare(market, data).underlying;
    const quarters = spansOf(market, 1, YEAR)
      .reverse()
      .map(({ label, back }) => ({ period: label.replace(' 20', ' '), ...holdersOf(company, back) }));
    const diagram = quarters.map(({ period, promoters, fii, totalDii, others }) => [
      period,
      {
        promoters: inrFormat(promoters),
        fii: inrFormat(fii),
        totalDii: inrFormat(totalDii),
        others: inrFormat(others),
      },
    ]);
    return {
      shareHoldEquity: {
        period: quarters.map(({ period }) => period),
        diagram: Object.fromEntries(diagram),
        table: HOLDING_ROWS.map(([key, holder, highlight]) => ({
          key,
          value: quarters.map((quarter) => inrFormat(quarter[holder])),
          highlight: flagText(highlight),
        })),
      },
    };
  }),
];
