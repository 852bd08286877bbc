/*
 * Lists the trades of one segment and range, newest first unless another order is asked for. The
 * reply and the table both take their rows from `rows`, which refuses when no trade is left, so
 * neither is ever empty.
 */
import { priceText } from '@sandbox/books/money';
import type { Trade } from '@sandbox/books/records';
import { slashedDate } from '@sandbox/market/calendar';
import { segmentOf } from '@sandbox/market/instruments';
import type { TransactionStatementData } from '@/components/screens/postlogin/reports/reportRecords';
import { within } from './periods';
import { type Asked, type Choices, chosen, fullName, nameOf, type SandboxReport } from './report';

export const STATEMENT_CHOICES: Choices<Trade> = {
  tags: { Buy: ({ side }) => side === 'BUY', Sell: ({ side }) => side === 'SELL' },
  sortKeys: {
    // Contracts on the same underlying tie here. The sort is stable, so among themselves they stay
    // newest first.
    Alphabetically: ({ instrument }) => instrument.underlying.symbol,
    Date: ({ at }) => at,
    Quantity: ({ quantity }) => quantity,
  },
};

function rows({ books, segment, range, filter }: Asked) {
  // The filter yields a new array, so reversing it below doesn't turn round the trades in the
  // books.
  const trades = books.trades.filter(
    ({ instrument, at }) => segmentOf(instrument) === segment && within(range, at),
  );
  return chosen(trades.reverse(), STATEMENT_CHOICES, filter).map(
    ({ instrument, side, at, quantity, price }) => ({
      ...nameOf(instrument),
      buyOrSell: side === 'BUY' ? 'Buy' : 'Sell',
      date: slashedDate(at),
      qty: String(quantity),
      price: priceText(price, instrument),
    }),
  );
}

export const statement: SandboxReport<TransactionStatementData> = {
  title: 'Transaction Statement',
  names: ['transaction'],
  reply: (asked) => ({ reportList: rows(asked) }),
  table: (asked) => ({
    columns: ['Symbol', 'Date', 'Side', 'Qty', 'Price'],
    rows: rows(asked).map((row) => [fullName(row), row.date, row.buyOrSell, row.qty, row.price]),
  }),
};
