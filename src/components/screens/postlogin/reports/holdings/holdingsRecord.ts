import { CONFIG_MESSAGES_KEY } from '@/constants/configKeys';
import type { Report } from '../engine/report';
import { getHoldings } from '../reportCalls';
import type { HoldingsReportResponse } from '../reportRecords';

export const HOLDINGS_REPORT: Report<HoldingsReportResponse> = {
  type: 'holdings',
  call: getHoldings,
  changedBy: 'holdings',
  segmentType: undefined,
  email: ['holdings', ''],
  download: ['holdings', ''],
  sharedWhole: true,
  sharedOnceShown: true,
  emptyKey: CONFIG_MESSAGES_KEY.EMPTY_RPT_HOLDINGS,
  period: 'none',
  withoutEntry: 'asksOnFocus',
  clearAll: 'applies',
  sheet: { startsOnFirstKey: true, alwaysButtons: true, marks: { 'Market Value': ['RupeeUP', 'RupeeDown'] } },
};
