import { CONFIG_MESSAGES_KEY } from '@/constants/configKeys';
import type { Report, Segment } from '../engine/report';
import { getTaxReport } from '../reportCalls';
import type { TaxReportData } from '../reportRecords';

const tax = (segment: Segment, emptyKey: string): Report<TaxReportData> => ({
  type: `tax_${segment.toLowerCase()}`,
  segment,
  call: getTaxReport,
  segmentType: segment.toLowerCase(),
  email: ['Tax', segment.toLowerCase()],
  download: ['tax', segment],
  emptyKey,
  period: 'named',
  withoutEntry: 'loadsOnPull',
  sheet: { marks: { 'Total Tax': ['MutualFundsIcon', 'TotalTax'] } },
});

export const TAX_REPORTS: readonly Report<TaxReportData>[] = [
  { ...tax('Equity', CONFIG_MESSAGES_KEY.EMPTY_TAX_EQ), email: ['tax', 'equity'], forgetsUnsorted: true },
  tax('Derivative', CONFIG_MESSAGES_KEY.EMPTY_TAX_DER),
  tax('Currency', CONFIG_MESSAGES_KEY.EMPTY_TAX_CUR),
  tax('Commodity', CONFIG_MESSAGES_KEY.EMPTY_TAX_COM),
];
