/*
 * Works out the tax on realised results, by one of two schemes. Equity is taxed by the term of
 * each lot, the other segments at a single rate for contracts. `reply` takes the results from the
 * profit report, narrows and orders them, and then picks the totals and the row function as a
 * pair; the table is laid out from that same reply. Tax is worked out separately for the totals
 * and for each row, so the rows needn't add up to the total.
 */
import type { ClosedLot } from '@sandbox/books/lots';
import { type Paise, sum } from '@sandbox/books/money';
import type {
  TaxReportData,
  TaxReportRow,
  TaxTotals,
} from '@/components/screens/postlogin/reports/reportRecords';
import { chargesOf, PROFIT_CHOICES, type Result, realisedResults } from './profit';
import { type Asked, type Choices, chosen, fullName, nameOf, rupees, type SandboxReport } from './report';

type Term = ClosedLot['term'];
type Results = Result<ClosedLot>[];

/** Percent of a profit. Contracts are business income, however long they were held. */
const RATES = { intraday: 30, short: 20, long: 12.5, contracts: 30 };

/**
 * A loss is taxed at 0, never below. The result is rounded to whole paise: 12.5 percent of 1001 is
 * 125.125, so 125.
 */
const taxOn = (profit: Paise, rate: number): Paise => Math.round((Math.max(0, profit) * rate) / 100);

/** Losses are set off among the results that are taxed together: a total may be less than its rows. */
function byTerm(results: Results) {
  const of = (term: Term) => {
    // The term belongs to the lot and not to the result, as one share can have lots of several
    // terms. Profits of 1000 and losses of 400 in the short term leave 600 and a tax of 120, even
    // when they come from different shares.
    const profit = sum(results, ({ lots }) => sum(lots, (lot) => (lot.term === term ? lot.profit : 0)));
    return { profit, tax: taxOn(profit, RATES[term]) };
  };
  const [intraday, short, long] = [of('intraday'), of('short'), of('long')];
  // Each term was taxed by itself before this sum, so a loss in one doesn't lower the tax on
  // another.
  return { intraday, short, long, tax: intraday.tax + short.tax + long.tax };
}

/**
 * Total Tax orders by what a result would owe alone, which is also the figure its row shows.
 */
export const TAX_CHOICES: Choices<Result<ClosedLot>> = {
  tags: PROFIT_CHOICES.tags,
  sortKeys: {
    Alphabetically: ({ name }) => name,
    'Profit & Loss': ({ profit }) => profit,
    'Total Tax': (result) =>
      result.instrument.contract ? taxOn(result.profit, RATES.contracts) : byTerm([result]).tax,
  },
};

function shareTotals(results: Results): TaxTotals {
  const { intraday, short, long, tax } = byTerm(results);
  return {
    totalTaxAmt: rupees(tax),
    totalIntradayPercent: String(RATES.intraday),
    totalShortTermPercent: String(RATES.short),
    totalLongTermPercent: String(RATES.long),
    totalIntradayPnL: rupees(intraday.profit),
    totalShortTermPnL: rupees(short.profit),
    totalLongTermPnL: rupees(long.profit),
    totalIntradayTax: rupees(intraday.tax),
    totalShortTermTax: rupees(short.tax),
    totalLongTermTax: rupees(long.tax),
  };
}

/**
 * With a single result in the list, losses are set off within this share and term only.
 */
function shareRow(result: Result<ClosedLot>): TaxReportRow {
  const { intraday, short, long, tax } = byTerm([result]);
  return {
    symbol: result.name,
    intradayPnL: rupees(intraday.profit),
    shortTermPnL: rupees(short.profit),
    longTermPnL: rupees(long.profit),
    totalTax: rupees(tax),
    intradayTaxAmt: rupees(intraday.tax),
    shortTermTaxAmt: rupees(short.tax),
    longTermTaxAmt: rupees(long.tax),
  };
}

/**
 * The total value is what was bought plus what was sold: with 1000 bought and a profit of 200,
 * sales are 1200 and the total is 2200.
 */
function contractTotals(results: Results): TaxTotals {
  const bought = sum(results, ({ cost }) => cost);
  const profit = sum(results, (result) => result.profit);
  return {
    totalTaxAmt: rupees(taxOn(profit, RATES.contracts)),
    totalBuyValue: rupees(bought),
    totalSellValue: rupees(bought + profit),
    totalValue: rupees(2 * bought + profit),
    totalPnL: rupees(profit),
    totalTaxRate: String(RATES.contracts),
  };
}

/**
 * Taxed alone, rows with a profit of 1000 and a loss of 400 show 300 and 0, while the totals tax
 * the remaining 600 and show 180.
 */
function contractRow({ instrument, profit }: Result<ClosedLot>): TaxReportRow {
  return {
    ...nameOf(instrument),
    profitLoss: rupees(profit),
    taxAmt: rupees(taxOn(profit, RATES.contracts)),
  };
}

function reply(asked: Asked) {
  const results = chosen(realisedResults(asked), TAX_CHOICES, asked.filter);
  // The two functions must be chosen together, because totals and rows fill different fields for
  // shares and for contracts.
  const [totals, row] = asked.segment === 'equity' ? [shareTotals, shareRow] : [contractTotals, contractRow];
  return {
    totalSummary: { ...totals(results), totalCharges: rupees(chargesOf(results)) },
    reportList: results.map(row),
  };
}

export const tax: SandboxReport<TaxReportData> = {
  title: 'Tax Report',
  names: ['tax'],
  reply,
  table(asked) {
    const { totalSummary: sums, reportList } = reply(asked);
    const totals = { 'Total Tax Amount': sums.totalTaxAmt, 'Total Charges': sums.totalCharges };
    // A share's row already has its full name as the symbol. A contract's row keeps the details
    // apart, so `fullName` has to join them.
    return asked.segment === 'equity'
      ? {
          totals,
          columns: ['Symbol', 'Intraday P&L', 'Short Term P&L', 'Long Term P&L', 'Total Tax'],
          rows: reportList.map((row) => [
            row.symbol,
            row.intradayPnL,
            row.shortTermPnL,
            row.longTermPnL,
            row.totalTax,
          ]),
        }
      : {
          totals,
          columns: ['Symbol', 'P&L', 'Tax'],
          rows: reportList.map((row) => [fullName(row), row.profitLoss, row.taxAmt]),
        };
  },
};
