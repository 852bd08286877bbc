/*
 * Makes up a company's financial statements from its key statistics and a set of named traits.
 * spansOf picks the finished periods to report, and figuresOf works out the figures for one of
 * them. Both count time in quarters back from the last one finished, so back and quarters are all
 * that ties a span to its figures.
 */
import { inIndia } from '@sandbox/market/calendar';
import type { Listing } from '@sandbox/market/listings';
import type { Market } from '@sandbox/market/market';
import type { Basis } from '@/components/screens/postlogin/quotes/quoteRecords';
import { MONTH_NAMES } from '@/utils/dateText';
import { accountsOf, trait } from './company';

export const YEAR = 4;
const TAX = 0.25;
const INTEREST = 0.08;

/** The quarters that a statement covers. */
export interface Span {
  /** "Mar 2026". */
  label: string;
  /** How many quarters lie between its end and that of the last one reported. */
  back: number;
  /**
   * 1 for a quarter, 2 for a half-year, 4 for a year.
   */
  quarters: number;
}

/** The latest that are over, newest first. Years end in March, and half-years in September too. */
export function spansOf(market: Market, quarters: number, count: number): Span[] {
  const today = inIndia(market.today);
  // Numbers quarters in one running count and takes the last finished one. In August 2026 this is
  // 2026 * 4 + 2 - 1 = 8105, the June quarter.
  const last = today.getUTCFullYear() * YEAR + Math.floor(today.getUTCMonth() / 3) - 1;
  return Array.from({ length: count }, (_, place) => {
    // The remainder steps back to the last full period. From 8105 a year goes back 1 to 8104,
    // which is labelled March 2026.
    const back = (last % quarters) + place * quarters;
    const end = last - back;
    return { label: `${MONTH_NAMES[(end % YEAR) * 3 + 2]} ${Math.floor(end / YEAR)}`, back, quarters };
  });
}

/** A company's figures over a span, in crores. Those of the last four quarters come to about its key statistics. */
export function figuresOf(company: Listing, basis: Basis, { back, quarters }: Omit<Span, 'label'>) {
  const { shares, eps, bookValue } = accountsOf(company, basis);
  const growth = trait(company, 'growth', 1.005, 1.04);
  const overSpan = (name: string, yearly: number, spread: number) => {
    let sum = 0;
    // The exponents 1.5 to -1.5 balance over quarters 0 to 3, so these add up to about the yearly
    // figure. Traits are named by quarter, not by span, so a year draws on the same ones as its
    // quarters.
    for (let quarter = back; quarter < back + quarters; quarter++)
      sum +=
        (yearly / YEAR) *
        growth ** (1.5 - quarter) *
        trait(company, `${name} ${quarter}`, 1 - spread, 1 + spread);
    return sum;
  };

  // Equity is a balance at the end of the span, so it is scaled back by growth and not added up
  // over quarters.
  const equity = (bookValue * shares) / growth ** back;
  const debt = equity * trait(company, `debt ${basis}`, 0.1, 0.7) * trait(company, `debt ${back}`, 0.9, 1.1);
  const payables = equity * trait(company, `payables ${back}`, 0.2, 0.3);
  const assets = equity + debt + payables;

  const netProfit = overSpan('profit', eps * shares, 0.1);
  const beforeTax = netProfit / (1 - TAX);
  // Interest is charged for the length of the span: a debt of 100 over two quarters costs 4.
  const interest = (debt * INTEREST * quarters) / YEAR;
  const sales = overSpan('sales', (eps * shares) / trait(company, `margin ${basis}`, 0.06, 0.16), 0.04);
  const depreciation = sales * 0.04;
  const otherIncome = sales * 0.015;
  const ebitda = beforeTax + interest + depreciation;
  // Brings returns to a yearly rate: a quarter's profit is multiplied by 400, a full year's by
  // 100.
  const percentAYear = (100 * YEAR) / quarters;
  return {
    shares,
    sales,
    otherIncome,
    income: sales + otherIncome,
    expenses: sales + otherIncome - ebitda,
    ebitda,
    depreciation,
    interest,
    beforeTax,
    netProfit,
    eps: netProfit / shares,
    capital: bookValue * shares * 0.05,
    equity,
    debt,
    payables,
    assets,
    netMargin: (100 * netProfit) / sales,
    onAssets: (percentAYear * netProfit) / assets,
    onEquity: (percentAYear * netProfit) / equity,
    onCapital: (percentAYear * (beforeTax + interest)) / (equity + debt),
  };
}

export type Figures = ReturnType<typeof figuresOf>;
