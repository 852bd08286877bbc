/*
 * Answers the two calls of the funds history: the choices its filter offers, and the cash entries
 * that match a chosen period, filter and order. The keys of KINDS and SORT_VALUES are sent out as
 * labels and looked up again when a request comes back, so renaming one changes both ends. Entries
 * come from the broker's books for the client, and nothing is written back.
 */
import { answer } from '@sandbox/answer';
import { moneyText } from '@sandbox/books/money';
import type { CashEntry } from '@sandbox/books/records';
import { DAY, dayText, financialYearStart, INDIA_AHEAD } from '@sandbox/market/calendar';
import { refuse } from '@sandbox/refusal';
import { getTransactionFilter, getViewTransaction } from '@/components/screens/postlogin/funds/fundsCalls';
import { ERROR_INFOID } from '@/constants/codes';
import { readDateText } from '@/utils/dateText';

const KINDS: Record<string, (entry: CashEntry) => boolean> = {
  'Pay In': ({ kind }) => kind === 'payIn',
  // Takes in every kind but payIn; fees would pass too, had the answer below not dropped them
  // first.
  Withdraw: ({ kind }) => kind !== 'payIn',
};

const SORT_VALUES: Record<string, (entry: CashEntry) => number> = {
  Date: ({ at }) => at,
  Amount: ({ amount }) => amount,
};

const STATUS = { done: 'SUCCESS', failed: 'FAILURE', pending: 'PENDING', cancelled: 'CANCELLED' };

const earliest = () => financialYearStart(Date.now(), 2);

/** India's midnight before the day. */
function dayFrom(text: string): number {
  // The next line counts on refuse not returning, as day would otherwise be no date.
  const day = readDateText(text) ?? refuse('EGN002', 'The period is not valid.');
  // India is 5 hours 30 minutes ahead of UTC, so 5 March begins at 18:30 UTC on 4 March.
  return Date.UTC(day.getFullYear(), day.getMonth(), day.getDate()) - INDIA_AHEAD;
}

export const fundsHistoryAnswers = [
  answer(getTransactionFilter).by(() => ({
    transactionFilter: {
      dateFilter: {
        fromDate: dayText(Date.now() - 90 * DAY),
        toDate: dayText(Date.now()),
        maxDateRange: dayText(earliest()),
      },
      filterBy: Object.keys(KINDS),
      sortBy: Object.keys(SORT_VALUES).map((dispName) => ({ dispName, type: dispName.toLowerCase() })),
    },
  })),

  answer(getViewTransaction).by(({ fromDate, toDate, filterObj }, { broker, client }) => {
    const { filterBy, sortBy, sortOrder } = filterObj;
    // The end is the midnight after toDate and is itself left out, so a period from 5 March to 5
    // March covers that whole day.
    const [from, until] = [dayFrom(fromDate), dayFrom(toDate) + DAY];
    if (from < earliest()) refuse('EGN002', `The history begins on ${dayText(earliest())}.`);
    // Filtering builds a new array, so the sorts here leave the order of the broker's own entries
    // alone. No tags means no filter, and an unknown tag matches nothing.
    const entries = broker
      .booksOf(client)
      .cash.filter(({ kind, at }) => kind !== 'fee' && at >= from && at < until)
      .filter((entry) => filterBy.length === 0 || filterBy.some((tag) => KINDS[tag]?.(entry)))
      .sort((a, b) => b.at - a.at);
    if (entries.length === 0) refuse(ERROR_INFOID.NO_DATA, 'No data available');

    const value = SORT_VALUES[sortBy];
    const direction = { Ascending: 1, Descending: -1, 'Default order': 0, '': 0 }[sortOrder];
    // A zero or unknown direction, or an unknown sortBy, keeps the newest first. The sort is
    // stable, so equal amounts stay in that order too.
    if (value && direction) entries.sort((a, b) => direction * (value(a) - value(b)));
    return {
      transactions: entries.map(({ id, reference, kind, at, amount, status }) => ({
        dispTransType: kind === 'payIn' ? 'PAY IN' : 'WITHDRAW',
        date: dayText(at),
        transAddtnlInfo: { transId: reference ?? id },
        amt: `₹ ${moneyText(amount)}`,
        transStatus: STATUS[status],
      })),
    };
  }),
];
