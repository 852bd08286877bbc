/*
 * Checks the reports mostly against one another: amounts and quantities that two reports reach by
 * different ways must agree. One market and one set of sample books serve most tests, which query
 * them through `asked`, while the test of opening days builds its own for each day. Formatted
 * amounts are turned back into whole paise before they are added or compared.
 */
import { sum } from '@sandbox/books/money';
import { sampleBooks } from '@sandbox/books/sample/sampleBooks';
import { DAY, dayText, financialYearStart } from '@sandbox/market/calendar';
import { Market } from '@sandbox/market/market';
import { PDFDocument } from 'pdf-lib';
import { expect, test } from 'vitest';
import type { ReportFilter } from '@/components/screens/postlogin/reports/reportRecords';
import { contractNotes, saudaBills } from './documents';
import { filterList } from './filterList';
import { holdings, portfolio } from './holdings';
import { ledger } from './ledger';
import { reportPDF } from './pdf';
import { namedPeriods, rangeOf, readDay } from './periods';
import { realised, realisedTrades, unrealised } from './profit';
import type { Asked } from './report';
import { statement } from './statement';
import { tax } from './tax';

const market = new Market();
const books = sampleBooks('plain', market);
const NONE: ReportFilter = {
  dateFilter: '',
  fromDate: '',
  toDate: '',
  filterBy: [],
  sortOrder: '',
  sortBy: '',
};
/**
 * One range for all comparisons, so that both reports in a comparison cover the same days.
 */
const ever = { from: financialYearStart(market.today, 2), to: market.today };

/**
 * A test names just the filter fields it cares about. The empty ones from `NONE` let every item
 * through and keep the report's own order.
 */
const asked = (segment: Asked['segment'], filter: Partial<ReportFilter> = {}): Asked => ({
  books,
  segment,
  range: ever,
  filter: { ...NONE, ...filter },
});
/**
 * Undoes `rupees`: '-₹ 1,234.50' becomes -123450. Rounding is needed because 100 * 1.15 comes out
 * just below 115 in floating point.
 */
const paise = (text: string | number | undefined) =>
  Math.round(100 * Number(String(text).replace(/[₹, ]/g, '')));

// A set, so a type that is listed twice counts once.
test('the filter list has an entry for each report and segment', () => {
  expect(new Set(filterList(market.today).map(({ type }) => type)).size).toBe(25);
});

// These days lie at or near the turn of a month, a calendar year or a financial year, where a
// period that has just begun has had little time to gather trades.
test.each(['01 Apr 2027', '04 Apr 2027', '31 May 2027', '01 Jun 2027', '01 Jan 2028', '31 Mar 2028'])(
  'on %s every report opens with rows in each of its segments',
  (day) => {
    // Half a day is added so that the clock stands within the day and not on its edge.
    const then = new Market({ clock: () => readDay(day) + DAY / 2 });
    const itsBooks = sampleBooks('plain', then);
    const reports = { ledger, realisedPnL: realised, tax, transaction: statement, saudaBills };
    for (const { type, advancedFilter } of filterList(then.today)) {
      // A type is the report's name and the segment, joined by an underscore.
      const [name, segment] = type.split('_') as [keyof typeof reports, Asked['segment']];
      const { optedFilter, fromDate, toDate } = advancedFilter.dateFilter;
      if (name === 'tax') expect(optedFilter).toMatch(/^FY /);
      const range = { from: readDay(fromDate), to: readDay(toDate) };
      // A report without rows is refused by throwing, so a reply that doesn't throw has something
      // to show. The type is passed as the message, to tell which entry failed.
      expect(
        () => reports[name]?.reply({ books: itsBooks, segment, range, filter: NONE }),
        type,
      ).not.toThrow();
    }
  },
);

// The year that holds 17 Jan 2026 began in April 2025. In the second part the named period wins
// over the `fromDate` given beside it.
test('January belongs to the financial year before, and a name goes before dates', () => {
  const today = readDay('17 Jan 2026');
  expect([...namedPeriods(today).keys()][0]).toBe('FY 2025-26');
  const { from, to } = rangeOf({ ...NONE, dateFilter: 'FY 2024-25', fromDate: '01/01/2020' }, today);
  expect([from, to].map(dayText)).toEqual(['01 Apr 2024', '31 Mar 2025']);
});

// Profit and tax both start from the realised results, whereas the ledger arrives at the amount
// through its bills.
test('realised profit, tax and ledger tell the same of the commodities', () => {
  const commodities = asked('commodity');
  const { totalRealisedPnL } = realised.reply(commodities).totalSummary;
  const bills = ledger.reply(asked('commodity', { filterBy: ['Bills'] })).reportList ?? [];
  expect(tax.reply(commodities).totalSummary.totalPnL).toBe(totalRealisedPnL);
  expect(sum(bills, ({ creditOrDebit }) => paise(creditOrDebit))).toBe(paise(totalRealisedPnL));
});

// Purchases count up and sales down, so 100 bought and 60 sold must leave 40 open.
test('what the statement bought and didn’t sell is what stands open', () => {
  const trades = statement.reply(asked('derivative')).reportList ?? [];
  const open = unrealised.reply(asked('derivative')).reportList ?? [];
  expect(sum(trades, ({ buyOrSell, qty }) => (buyOrSell === 'Buy' ? 1 : -1) * Number(qty))).toBe(
    sum(open, ({ openQty }) => Number(openQty)),
  );
});

test('portfolio and holdings are the same shares, with today’s purchase unsettled', () => {
  const { totalSummary, allocation, myHoldings } = portfolio.reply(asked('equity'));
  const { reportList: rows = [] } = holdings.reply(asked('equity'));
  expect(sum(rows, (row) => paise(row.investmentValue))).toBe(paise(totalSummary?.purchaseValue));
  for (const grouping of ['sector', 'marketcap'] as const) {
    // Percentages that were rounded one by one needn't add up to exactly 100, so a difference
    // below 0.5 passes.
    expect(sum(allocation?.[grouping] ?? [], (each) => Number(each.allocPercent))).toBeCloseTo(100, 0);
    expect(myHoldings?.[grouping]?.flatMap((group) => group.holdingList)).toHaveLength(rows.length);
  }
  // Bought today, it has no earlier day to its profit, so the day's profit is the whole unrealised
  // one.
  const boughtToday = rows.find(({ symObj }) => symObj.symbol === 'RAJVANTI');
  expect(boughtToday).toMatchObject({ hasUnSettledQty: 'true', netQty: '0' });
  expect(paise(boughtToday?.dayPnL)).toBe(paise(boughtToday?.unRealisedPnL));
});

test('the bills of all days hold each trade once, and a contract note those of three segments', () => {
  const tradesIn = (report: typeof saudaBills, segment: Asked['segment']) =>
    sum(report.reply(asked(segment)).reportList ?? [], ({ date }) => {
      // The range ends on the bill's own date. The sum can match the statement only if a table
      // lists one day's trades and not those of the whole range.
      const range = { ...ever, to: readDay(date) };
      return report.table({ ...asked(segment), range }).rows.length;
    });
  const segments = ['equity', 'derivative', 'currency'] as const;
  const stated = segments.map((segment) => statement.table(asked(segment)).rows.length);
  expect(segments.map((segment) => tradesIn(saudaBills, segment))).toEqual(stated);
  // Asked for equity, the contract notes hold the trades of all three segments together.
  expect(tradesIn(contractNotes, 'equity')).toBe(sum(stated, (count) => count));
});

test('rows are narrowed and ordered as asked, and their trades end in "no data"', () => {
  const rows =
    realised.reply(asked('equity', { filterBy: ['Loss'], sortBy: 'Profit & Loss', sortOrder: 'Descending' }))
      .reportList ?? [];
  const losses = rows.map(({ realisedPnL }) => paise(realisedPnL));
  // With fewer rows the check of their order would prove little.
  expect(losses.length).toBeGreaterThan(2);
  // Descending puts the smallest loss first, -100 before -500. The filter makes a copy, so sorting
  // it leaves `losses` as the report ordered them.
  expect(losses).toEqual(losses.filter((loss) => loss < 0).sort((one, other) => other - one));

  const transApiObj = rows[0]?.transApiObj;
  const { reportList = [], nextIndex } = realisedTrades(books, { transApiObj, startIndex: '' });
  // Holds as long as the row's trades fit on the first page, which the refusal at the next index
  // confirms.
  expect(sum(reportList, ({ type, qty }) => (type === 'SELL' ? Number(qty) : 0))).toBe(
    Number(rows[0]?.sellQty),
  );
  expect(() => realisedTrades(books, { transApiObj, startIndex: nextIndex })).toThrow('No data');
});

// The rupee sign is missing from the encoding of PDF's standard fonts, and pdf-lib throws when
// asked to draw it with one of them.
test('a long report makes a PDF of several pages, rupee signs and all', async () => {
  const pdf = await PDFDocument.load(
    await reportPDF('Statement', ['Total: ₹ 5.00'], statement.table(asked('equity'))),
  );
  expect(pdf.getTitle()).toBe('Statement');
  expect(pdf.getPageCount()).toBeGreaterThan(1);
});
