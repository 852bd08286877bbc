/*
 * Gives a sample client a cash history that fits the past trades. The fixed events go in first,
 * then pay-ins wherever a ledger would fall below 0, and finally a correction that brings the
 * available funds to the intended amount. The trades must already be in the books, because each
 * later step reads the balances left by the earlier ones.
 */
import type { Books } from '@sandbox/books/books';
import { movementsOf } from '@sandbox/books/ledger';
import { fundsOf } from '@sandbox/books/margin';
import { type Paise, toPaise } from '@sandbox/books/money';
import type { Account, CashEntry } from '@sandbox/books/records';
import { DAY, dayStart } from '@sandbox/market/calendar';
import { tradingDays } from './pastTrades';

/** The initial available funds of sample clients with a history. */
const AVAILABLE = toPaise(500_000);
const ROUND_SUM = toPaise(50_000);
const HOUR = DAY / 24;

/** How many trading days ago, the kind of entry, and the amount in rupees. */
const EVENTS: [number, CashEntry['kind'], number, string, CashEntry['status']][] = [
  [230, 'fee', 354, 'yearly account maintenance', 'done'],
  [190, 'settlement', 18_250, 'NEFT', 'done'],
  [125, 'withdrawal', 40_000, 'NEFT', 'done'],
  [62, 'settlement', 9420.5, 'NEFT', 'done'],
  [18, 'payIn', 25_000, 'UPI', 'done'],
  [14, 'withdrawal', 15_000, 'NEFT', 'done'],
  [9, 'withdrawal', 30_000, 'NEFT', 'cancelled'],
  [4, 'payIn', 10_000, 'UPI', 'failed'],
  [3, 'payIn', 10_000, 'UPI', 'done'],
];

/** Adds pay-ins, so that all past trades were covered. */
export function addPastCash(books: Books): void {
  const days = tradingDays(books.market);
  const dayAgo = (count: number) => days.at(-count) ?? books.market.today - DAY;
  const enter = (entry: Omit<CashEntry, 'id'>) => books.cash.push({ id: books.nextID(), ...entry });
  const payIn = (day: number, amount: Paise, account: Account) =>
    enter({ at: day + 9 * HOUR, kind: 'payIn', amount, account, note: 'Net banking', status: 'done' });

  for (const [daysAgo, kind, rupees, note, status] of EVENTS) {
    enter({
      at: dayAgo(daysAgo) + 17 * HOUR,
      kind,
      amount: toPaise(rupees),
      account: 'equity',
      note,
      status,
    });
  }

  // Rounds up: a shortfall of 120,000 rupees becomes a pay-in of 150,000.
  const inRoundSums = (amount: Paise) => Math.ceil(amount / ROUND_SUM) * ROUND_SUM;
  const balances = { equity: 0, commodity: 0 };
  // Keeps a running balance for each ledger, which is right only if the movements come in order of
  // time.
  for (const { at, account, amount } of movementsOf(books)) {
    balances[account] += amount;
    if (balances[account] >= 0) continue;
    const topUp = inRoundSums(-balances[account]);
    payIn(Math.min(dayStart(at), dayAgo(1)), topUp, account);
    balances[account] += topUp;
  }

  // With 430,000 rupees available, 70,000 are missing: 100,000 are paid in and 30,000 settled
  // back. With 560,000, nothing is paid in and 60,000 are settled.
  const missing = AVAILABLE - fundsOf(books).available;
  const added = Math.max(0, inRoundSums(missing));
  if (added > 0) payIn(dayAgo(45), added, 'equity');
  if (added > missing) {
    enter({
      at: dayAgo(1) + 18 * HOUR,
      kind: 'settlement',
      amount: added - missing,
      account: 'equity',
      note: 'NEFT',
      status: 'done',
    });
  }
  // The pay-ins were appended after later events, so the entries have to be put in order of time.
  books.cash.sort((one, other) => one.at - other.at);
}
