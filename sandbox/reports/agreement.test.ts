/*
 * Checks that reports drawn from the same sample books agree with each other to the paisa. The
 * realised profit of a client's segment is the yardstick: the tax report must split it up, the
 * trades of the statement must lead to it, and the ledger must have booked it. The reports' texts
 * are turned back into whole paise first, so the formatting is tested along with the sums. The
 * last test sells discrepant shares and follows them out of the counts and into the realised rows.
 */
import type { Books } from '@sandbox/books/books';
import { lotsOf } from '@sandbox/books/lots';
import { sum } from '@sandbox/books/money';
import { isPaidInFull, sign } from '@sandbox/books/products';
import { sampleBooks } from '@sandbox/books/sample/sampleBooks';
import { type Instrument, type Segment, segmentOf } from '@sandbox/market/instruments';
import { Market } from '@sandbox/market/market';
import { describe, expect, test } from 'vitest';
import { holdings } from './holdings';
import { ledger } from './ledger';
import { realised, unrealised } from './profit';
import type { Asked } from './report';
import { statement } from './statement';
import { tax } from './tax';

const market = new Market();

/**
 * The range starts at the epoch and takes in all of today, so that nothing in the books is cut off
 * by date; a shorter one would break the sums below.
 */
const ever = (books: Books, segment: Segment): Asked => ({
  books,
  segment,
  range: { from: 0, to: market.today },
  filter: { dateFilter: '', fromDate: '', toDate: '', filterBy: [], sortOrder: '', sortBy: '' },
});
/**
 * Number can't read rupee signs, commas or spaces, so they go first: "₹ -1,234.50" gives -1234.5.
 * A column that a row leaves out counts as 0.
 */
const amount = (text: string | number = 0) => Number(String(text).replace(/[₹, ]/g, ''));
/**
 * Each text is rounded by itself, since 100 * 1.15 is 114.99999999999999 in floating point. From
 * there on the sums are of integers and can be compared exactly.
 */
const paise = (...texts: (string | undefined)[]) => sum(texts, (text) => Math.round(100 * amount(text)));

describe.each([
  ['plain', 'equity', 'Equity'],
  ['plain', 'derivative', 'Derivatives'],
  ['plain', 'currency', 'Currency'],
  ['plain', 'commodity', 'Commodity'],
  ['large', 'equity', 'Equity'],
] as const)('the %s client’s %s reports', (kind, segment, ledgerTitle) => {
  const books = sampleBooks(kind, market);
  const asked = ever(books, segment);
  const { totalSummary: closed, reportList: rows = [] } = realised.reply(asked);
  const profit = paise(closed.totalRealisedPnL);
  const inSegment = ({ instrument }: { instrument: Instrument }) => segmentOf(instrument) === segment;
  const open = lotsOf(books).open.filter(inSegment);
  // Shares that came from another broker have a cost, but neither a trade nor a bill here.
  const broughtIn = sum(lotsOf({ ...books, trades: [] }).open.filter(inSegment), ({ value }) => value);

  test('tax the profit that was realised, row by row', () => {
    const { totalSummary: sums, reportList: taxed = [] } = tax.reply(asked);
    expect(paise(...rows.map((row) => row.realisedPnL))).toBe(profit);
    expect(paise(sums.totalPnL, sums.totalIntradayPnL, sums.totalShortTermPnL, sums.totalLongTermPnL)).toBe(
      profit,
    );
    expect(sums.totalCharges).toBe(closed.totalCharges);
    // The order counts too: both reports must list the same symbols in the same sequence.
    expect(
      taxed.map((row) => [
        row.symbol,
        paise(row.profitLoss, row.intradayPnL, row.shortTermPnL, row.longTermPnL),
      ]),
    ).toEqual(rows.map((row) => [row.symbol, paise(row.realisedPnL)]));
  });

  test('state the trades that made the profit and what stands open', () => {
    const trades = statement.reply(asked).reportList ?? [];
    const received = sum(
      trades,
      ({ buyOrSell, qty, price }) =>
        (buyOrSell === 'Buy' ? -1 : 1) * Math.round(100 * amount(qty) * amount(price)),
    );
    const invested = paise(unrealised.reply(asked).totalSummary.totalInvestmentValue);
    // Buy 10 at 100 and sell 4 at 120: received is -1000 + 480 = -520, profit is 80 and 600 stays
    // invested, and 80 - 600 is -520 as well. Shares brought in are part of the investment without
    // a purchase among the trades, so their cost is taken off the left side.
    expect(received - broughtIn).toBe(profit - invested);
  });

  test('book profit and charges in the ledger, beside what was paid for the open lots', () => {
    const lines = ledger.reply(asked).reportList ?? [];
    // Equity, derivatives and currency share one ledger, so the title at the start of a
    // description tells whose entry it is.
    const booked = (what: string) =>
      sum(lines, ({ desc, creditOrDebit }) =>
        desc.startsWith(`${ledgerTitle}: ${what}`) ? paise(creditOrDebit) : 0,
      );
    // Only lots that are paid in full have their value in the bills. The sign makes a bought lot
    // add to what was paid and a sold one lower it.
    const paid = sum(open.filter(isPaidInFull), ({ side, value }) => sign(side) * value);
    expect(booked('bill') - broughtIn).toBe(profit - paid);
    // The ledger debits charges, hence the minus. The realised report counts only the charges of
    // what was closed, so those of the open lots are added.
    expect(-booked('brokerage')).toBe(paise(closed.totalCharges) + sum(open, ({ charges }) => charges));
  });
});

test('discrepant shares that are sold today are realised at once, and no report counts them any more', () => {
  const books = sampleBooks('plain', market);
  const asked = ever(books, 'equity');
  const counts = () =>
    [unrealised, holdings].map((report) => report.reply(asked).totalSummary.discrepancyCount);
  expect(counts().map(Number)).toEqual([2, 2]);

  const instrument = market
    .shares('NSE')
    .find(({ underlying }) => underlying.symbol === 'JALVIRA') as Instrument;
  // This clears one of the two discrepant holdings, so both counts must fall from 2 to 1.
  books.place({ instrument, side: 'SELL', product: 'DELIVERY', type: 'RL MKT', quantity: 30 });
  expect(realised.reply(asked).reportList?.[0]).toMatchObject({ symbol: 'JALVIRA', sellQty: '30' });
  expect(counts().map(Number)).toEqual([1, 1]);
});
