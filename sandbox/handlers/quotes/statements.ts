import { answer } from '@sandbox/answer';
import type { Market } from '@sandbox/market/market';
import {
  type AboutAccounts,
  getBalanceSheet,
  getKeyRatioDetails,
  getProfitLoss,
  getResultRequest,
} from '@/components/screens/postlogin/quotes/fundamentals/fundamentalsCalls';
import { flagText } from '@/services/api/serverCall';
import { inrFormat } from '@/utils/numbers';
import { type Figures, figuresOf, spansOf, YEAR } from './accounts';
import { askedShare } from './company';
import { refuseNoData } from './quoteDetails';

const PERIODS = 5;
const periodTxt = 'Year Ended';

/** How many quarters each filter of the results covers. */
export const RESULT_FILTERS: Record<string, number> = { Quarterly: 1, 'Half Yearly': 2, Yearly: YEAR };

const row = (name: string, value: number) => ({ name, val: inrFormat(value), highlight: flagText(false) });
const total = (name: string, value: number) => ({ ...row(name, value), highlight: flagText(true) });

const earnings = (f: Figures) => ({
  nameValues: [
    row('Net Sales', f.sales),
    row('Other Income', f.otherIncome),
    total('Total Income', f.income),
    row('Expenses', f.expenses),
    total('EBITDA', f.ebitda),
    row('Depreciation', f.depreciation),
    row('Interest', f.interest),
    total('Profit Before Tax', f.beforeTax),
    row('Tax', f.beforeTax - f.netProfit),
    total('Net Profit', f.netProfit),
    row('EPS (Rs)', f.eps),
  ],
});

const balance = (f: Figures) => [
  {
    type: 'Equity and Liabilities',
    nameValues: [
      row('Share Capital', f.capital),
      row('Reserves', f.equity - f.capital),
      row('Borrowings', f.debt),
      row('Payables', f.payables),
      total('Total Liabilities', f.assets),
    ],
  },
  {
    type: 'Assets',
    nameValues: [
      row('Fixed Assets', f.assets * 0.46),
      row('Investments', f.assets * 0.22),
      row('Receivables', f.assets * 0.23),
      row('Cash', f.assets * 0.09),
      total('Total Assets', f.assets),
    ],
  },
];

const ratios = (f: Figures) => [
  { type: 'Per Share', nameValues: [row('EPS (Rs)', f.eps), row('Book Value (Rs)', f.equity / f.shares)] },
  {
    type: 'Margins',
    nameValues: [row('EBITDA Margin (%)', (100 * f.ebitda) / f.sales), row('Net Margin (%)', f.netMargin)],
  },
  {
    type: 'Returns',
    nameValues: [
      row('On Equity (%)', f.onEquity),
      row('On Assets (%)', f.onAssets),
      row('On Capital (%)', f.onCapital),
    ],
  },
  {
    type: 'Leverage',
    nameValues: [
      row('Debt/Equity (x)', f.debt / f.equity),
      row('Interest Cover (x)', 1 + f.beforeTax / f.interest),
    ],
  },
];

function periods<Data>(
  market: Market,
  asked: AboutAccounts,
  quarters: number,
  tell: (figures: Figures) => Data,
) {
  const company = askedShare(market, asked).underlying;
  return spansOf(market, quarters, PERIODS).map((span) => ({
    period: span.label,
    ...tell(figuresOf(company, asked.type, span)),
  }));
}

export const statementAnswers = [
  answer(getKeyRatioDetails).by((data, { broker: { market } }) => ({
    periodTxt,
    keyRatio: periods(market, data, YEAR, (figures) => ({ ratioData: ratios(figures) })),
  })),

  answer(getProfitLoss).by((data, { broker: { market } }) => ({
    periodTxt,
    profitLoss: periods(market, data, YEAR, (figures) => ({ plData: earnings(figures) })),
  })),

  answer(getBalanceSheet).by((data, { broker: { market } }) => ({
    periodTxt,
    balanceSheet: periods(market, data, YEAR, (figures) => ({ balanceData: balance(figures) })),
  })),

  answer(getResultRequest).by((data, { broker: { market } }) => {
    const quarters = RESULT_FILTERS[data.period ?? 'Quarterly'] ?? refuseNoData();
    return { result: periods(market, data, quarters, (figures) => ({ resultData: earnings(figures) })) };
  }),
];
