/*
 * Derives the client's balance history from stored trades and cash entries instead of keeping a
 * balance. Trades become bills and charges, grouped by day and segment, and are merged with
 * completed cash entries in order of time. The ledger then picks one account and adds up its
 * movements from zero.
 */
import { dayStart } from '@sandbox/market/calendar';
import { type Segment, segmentOf } from '@sandbox/market/instruments';
import { groupBy } from './groupBy';
import { type ClosedLot, lotsOf } from './lots';
import { type Paise, sum } from './money';
import { isPaidInFull, type Owned, sign } from './products';
import type { Account, CashEntry } from './records';
import type { BookStore } from './store';

/** A change of the client's balance. */
export interface Movement {
  at: number;
  account: Account;
  kind: CashEntry['kind'] | 'bill' | 'charges';
  description: string;
  /** Positive for a credit, negative for a debit. */
  amount: Paise;
}

export interface LedgerLine extends Movement {
  balance: Paise;
}

const CASH_TITLES: Record<CashEntry['kind'], string> = {
  payIn: 'Funds added',
  withdrawal: 'Funds withdrawn',
  settlement: 'Settlement of idle funds',
  fee: 'Fee',
};

const SEGMENT_TITLES: Record<Segment, string> = {
  equity: 'Equity',
  derivative: 'Derivatives',
  currency: 'Currency',
  commodity: 'Commodity',
};

/**
 * These three lists are enough to work out every movement, so a full store isn't required.
 */
type Stored = Pick<BookStore, 'trades' | 'transfers' | 'cash'>;

/** Oldest first. The trades of one day and segment make one bill and one line of charges. */
export function movementsOf(books: Stored, closed: ClosedLot[] = lotsOf(books).closed): Movement[] {
  const entry = ({ instrument }: Owned, at: number, kind: 'bill' | 'charges', amount: Paise) => ({
    segment: segmentOf(instrument),
    at,
    kind,
    amount,
  });
  // A trade paid in full is billed with its whole value when it is made. Other positions are
  // billed only with their profit or loss when a lot is closed. Charges are due on every trade, at
  // its own time.
  const entries = [
    ...books.trades
      .filter(isPaidInFull)
      .map((each) => entry(each, each.at, 'bill', -sign(each.side) * each.value)),
    ...closed.filter((lot) => !isPaidInFull(lot)).map((lot) => entry(lot, lot.closedAt, 'bill', lot.profit)),
    ...books.trades.map((each) => entry(each, each.at, 'charges', -each.charges.total)),
  ];
  // Paid-in-full purchases of 1000 and sales of 1200 on one day in one segment become a single
  // bill of 200 in the client's favour.
  const trading = groupBy(entries, ({ at, segment, kind }) => `${dayStart(at)} ${segment} ${kind}`).map(
    (day): Movement => {
      const [{ segment, kind }] = day;
      return {
        at: Math.max(...day.map(({ at }) => at)),
        account: segment === 'commodity' ? 'commodity' : 'equity',
        kind,
        description: `${SEGMENT_TITLES[segment]}: ${kind === 'bill' ? 'bill of the day' : 'brokerage and taxes'}`,
        amount: sum(day, ({ amount }) => amount),
      };
    },
  );
  const cash = books.cash
    .filter(({ status }) => status === 'done')
    .map(({ at, account, kind, note, amount }) => ({
      at,
      account,
      kind,
      description: `${CASH_TITLES[kind]}: ${note}`,
      amount: kind === 'payIn' ? amount : -amount,
    }));
  // Bills that net to zero are dropped. The sort is stable, so at equal times cash comes before
  // trading.
  return [...cash, ...trading].filter(({ amount }) => amount !== 0).sort((one, other) => one.at - other.at);
}

/** Oldest first. */
export function ledgerOf(books: Stored, account: Account): LedgerLine[] {
  let balance = 0;
  return movementsOf(books)
    .filter((movement) => movement.account === account)
    .map((movement) => {
      // Relies on the order of time, and on the filter above, which keeps the other account out of
      // the sum.
      balance += movement.amount;
      return { ...movement, balance };
    });
}
