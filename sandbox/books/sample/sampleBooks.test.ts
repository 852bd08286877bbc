/*
 * Checks the sample books at moments where dates are awkward, such as the edges of a financial
 * year, and then over a long day and for the smallest and largest clients. The books are built
 * from a market with a fixed clock, and the positions, holdings, lots and funds calculated from
 * them are compared with known figures.
 */
import { holdingsOf } from '@sandbox/books/holdings';
import { ledgerOf } from '@sandbox/books/ledger';
import { lotsOf } from '@sandbox/books/lots';
import { fundsOf } from '@sandbox/books/margin';
import { sum } from '@sandbox/books/money';
import { positionsOf } from '@sandbox/books/positions';
import { financialYearStart, isWeekend } from '@sandbox/market/calendar';
import { segmentOf } from '@sandbox/market/instruments';
import { Market } from '@sandbox/market/market';
import { describe, expect, test } from 'vitest';
import { sampleBooks } from './sampleBooks';

/**
 * Sorts as text, so expected lists must be in alphabetical order.
 */
const distinct = <Item>(items: Item[]) => [...new Set(items)].sort();

describe.each([
  ['a Saturday evening', '2026-12-26T17:30:00+05:30'],
  ['the first second of a financial year', '2025-04-01T00:00:01+05:30'],
  ['the last minute of one', '2026-03-31T23:59:00+05:30'],
  ['the morning after an expiry', '2024-03-01T09:20:00+05:30'],
])('on %s', (_, moment) => {
  const now = Date.parse(moment);
  // The market and books are shared by the tests of one moment, so none of these tests may change
  // them.
  const market = new Market({ clock: () => now });
  const books = sampleBooks('plain', market);

  test('the past has trades of all segments on weekdays of two financial years', () => {
    const past = books.trades.filter(({ at }) => at < market.today);
    expect(distinct(past.map(({ instrument }) => segmentOf(instrument)))).toHaveLength(4);
    // Written as !(price > 0) so that NaN is caught as well as 0 and negative prices.
    expect(
      past.filter(({ at, price }) => isWeekend(at) || at < financialYearStart(now, 1) || !(price > 0)),
    ).toEqual([]);
    expect(books.trades.every(({ at }, row) => at <= now && at >= (books.trades[row - 1]?.at ?? 0))).toBe(
      true,
    );
    // Other terms may occur too, as they depend on how long the history is.
    expect(distinct(lotsOf(books).closed.map(({ term }) => term))).toEqual(
      expect.arrayContaining(['intraday', 'short']),
    );
  });

  test('the same holdings, positions and orders are there', () => {
    const holdings = holdingsOf(books).map((each) => [
      each.instrument.underlying.symbol,
      each.normal,
      each.mtf,
      each.discrepant,
    ]);
    // Ten symbols are bought and JALVIRA is transferred. EKLAVIM has two products but makes one
    // row.
    expect(holdings).toHaveLength(11);
    // ARUNVI has 30 + 20 - 10 = 40. SARAYUKA has 25 bought and 4 declared, which makes 29, and the
    // other 6 of its transfer are discrepant.
    expect(holdings).toEqual(
      expect.arrayContaining([
        ['ARUNVI', 40, 0, 0],
        ['EKLAVIM', 10, 15, 0],
        ['SARAYUKA', 29, 0, 6],
      ]),
    );
    // Four contracts are carried over and eight positions come from today's trades. The purchase
    // and sale of INDRAVEL count as one.
    expect(positionsOf(books)).toHaveLength(12);
    expect(distinct(books.orders.map(({ status }) => status))).toEqual([
      'cancelled',
      'executed',
      'pending',
      'queued',
      'rejected',
    ]);
    expect(books.orders.every(({ placedAt }) => placedAt >= market.today && placedAt <= now)).toBe(true);
  });

  test("today's trades lie in the day's range, and turn no day's gain into a loss", () => {
    const today = books.trades.filter(({ at }) => at >= market.today);
    const strange = today.filter(({ instrument, price }) => {
      const { low, high } = market.quote(instrument);
      return price < low || price > high;
    });
    expect(strange).toEqual([]);
    const dayProfit = (asOn?: number) => sum(holdingsOf(books, asOn), (each) => each.dayProfit);
    expect(Math.sign(dayProfit(Number.POSITIVE_INFINITY))).toBe(Math.sign(dayProfit()));
  });

  test('the client has paid in round sums', () => {
    const paidIn = books.cash.filter(({ kind }) => kind === 'payIn');
    expect(paidIn.filter(({ amount }) => amount % 500_000 !== 0)).toEqual([]);
  });

  test('the ledgers never go below 0 and end at the balance', () => {
    const ledgers = [ledgerOf(books, 'equity'), ledgerOf(books, 'commodity')];
    const funds = fundsOf(books);
    expect(ledgers.flat().filter(({ balance }) => balance < 0)).toEqual([]);
    expect(sum(ledgers, (lines) => lines.at(-1)?.balance ?? 0)).toBe(funds.balance);
    expect(funds.opening + funds.paidIn - funds.paidOut + funds.traded - funds.charges).toBe(funds.balance);
    // The ₹ 5,00,000 promised in the client's description, in paise.
    expect(funds.available).toBe(50_000_000);
  });
});

test('the open sample orders outlast a long day', () => {
  let now = Date.parse('2026-12-26T06:00:00Z');
  const market = new Market({ clock: () => now });
  const books = sampleBooks('plain', market);
  const before = books.trades.length;
  // 720 minutes from 11:30 in India end at 23:30, still on the same day.
  for (let step = 0; step < 720; step++) {
    // The clock moves first, so that each step sees a new time.
    now += 60_000;
    market.step();
  }
  expect(books.trades).toHaveLength(before);
});

test('one client has nothing, and one very much', () => {
  const market = new Market();
  expect(sampleBooks('empty', market)).toMatchObject({ orders: [], trades: [], cash: [] });
  const large = sampleBooks('large', market);
  expect(holdingsOf(large)).toHaveLength(500);
  // The past alone reaches 5,000, and today's trades are added to that.
  expect(large.trades.length).toBeGreaterThanOrEqual(5000);
  expect(fundsOf(large).available).toBe(50_000_000);
});
