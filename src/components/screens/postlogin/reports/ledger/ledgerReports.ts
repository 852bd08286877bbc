import { CONFIG_MESSAGES_KEY } from '@/constants/configKeys';
import type { Report, Segment } from '../engine/report';
import { getLedgerReport } from '../reportCalls';
import type { LedgerData } from '../reportRecords';

const ledger = (segment: Segment, emptyKey: string): Report<LedgerData> => ({
  type: `ledger_${segment.toLowerCase()}`,
  segment,
  call: getLedgerReport,
  segmentType: segment,
  email: ['ledger', segment],
  download: ['ledger', segment],
  emptyKey,
  period: 'range',
  calendar: 'financialYears',
  tagsOnly: true,
});

export const LEDGER_REPORTS: readonly Report<LedgerData>[] = [
  ledger('Equity', CONFIG_MESSAGES_KEY.EMPTY_RPT_LDGR_EQ),
  {
    ...ledger('Commodity', CONFIG_MESSAGES_KEY.EMPTY_RPT_LDGR_COM),
    email: ['Ledger', 'Commodity'],
    pullClearsSelection: true,
  },
];
