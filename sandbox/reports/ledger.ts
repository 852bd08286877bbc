/*
 * Lists the ledger entries of the asked range as a reply and as a table, both from the same rows.
 * Commodities have a ledger of their own; every other segment reads the equity one.
 */
import { type LedgerLine, ledgerOf } from '@sandbox/books/ledger';
import { moneyText } from '@sandbox/books/money';
import { slashedDate } from '@sandbox/market/calendar';
import type { LedgerData } from '@/components/screens/postlogin/reports/reportRecords';
import { within } from './periods';
import { type Asked, type Choices, chosen, type SandboxReport } from './report';

export const LEDGER_CHOICES: Choices<LedgerLine> = {
  tags: {
    'Funds added': ({ kind }) => kind === 'payIn',
    // Settlements are found under withdrawals, and fees under charges.
    Withdrawals: ({ kind }) => kind === 'withdrawal' || kind === 'settlement',
    Bills: ({ kind }) => kind === 'bill',
    Charges: ({ kind }) => kind === 'charges' || kind === 'fee',
  },
  sortKeys: {},
};

function entries({ books, segment, range, filter }: Asked) {
  // Filtering makes a new array, so the reversal below, which works in place, can't disturb the
  // list that `ledgerOf` returned.
  const lines = ledgerOf(books, segment === 'commodity' ? segment : 'equity').filter(({ at }) =>
    within(range, at),
  );
  // The balance is taken from each line and not worked out again. When a tag hides lines,
  // neighbouring balances can therefore differ by more than the amount shown.
  return chosen(lines.reverse(), LEDGER_CHOICES, filter).map(({ at, amount, balance, description }) => ({
    date: slashedDate(at),
    creditOrDebit: `${amount > 0 ? '+' : ''}${moneyText(amount)}`,
    balance: moneyText(balance),
    desc: description,
  }));
}

export const ledger: SandboxReport<LedgerData> = {
  title: 'Ledger Report',
  names: ['ledger'],
  reply: (asked) => ({ reportList: entries(asked) }),
  table: (asked) => ({
    columns: ['Description', 'Date', 'Credit/Debit', 'Balance'],
    rows: entries(asked).map((row) => [row.desc, row.date, row.creditOrDebit, row.balance]),
  }),
};
