import { CONFIG_MESSAGES_KEY } from '@/constants/configKeys';
import type { Report, Segment } from '../engine/report';
import { getTransactionReport } from '../reportCalls';
import type { TransactionStatementData } from '../reportRecords';

const statement = (segment: Segment): Report<TransactionStatementData> => ({
  type: `transaction_${segment.toLowerCase()}`,
  segment,
  call: getTransactionReport,
  segmentType: segment.toLowerCase(),
  email: ['Transaction', segment.toLowerCase()],
  download: ['transaction', segment.toLowerCase()],
  // All but shares have the one text.
  emptyKey: CONFIG_MESSAGES_KEY.EMPTY_TRSTMNT_COM,
  period: 'range',
  calendar: 'financialYears',
  withoutEntry: 'loadsOnPull',
  unsortedApplySends: ['sortBy'],
});

export const STATEMENT_REPORTS: readonly Report<TransactionStatementData>[] = [
  {
    ...statement('Equity'),
    download: ['transaction', 'Equity'],
    emptyKey: CONFIG_MESSAGES_KEY.EMPTY_TRSTMNT_EQ,
    calendar: 'calendarYears',
  },
  statement('Derivative'),
  statement('Currency'),
  statement('Commodity'),
];
