import { CONFIG_MESSAGES_KEY } from '@/constants/configKeys';
import type { Report, Segment } from '../engine/report';
import { getContractNote, getSaudaBills } from '../reportCalls';
import type { TradeDateReportData } from '../reportRecords';

export type DocumentReport = Report<TradeDateReportData>;

const DAYS_OF_A_RANGE = { period: 'range', followsReply: true, withoutEntry: 'loadsOnPull' } as const;

const contractNotes = (segment: Segment, emptyKey: string): DocumentReport => ({
  ...DAYS_OF_A_RANGE,
  type: `contractNote_${segment.toLowerCase()}`,
  segment,
  call: getContractNote,
  segmentType: segment.toLowerCase(),
  email: ['contractNote', segment.toLowerCase()],
  download: ['contractNote', segment],
  emptyKey,
  calendar: 'financialYears',
});

const saudaBills = (segment: Segment, emptyKey: string): DocumentReport => ({
  ...DAYS_OF_A_RANGE,
  type: `saudaBills_${segment.toLowerCase()}`,
  segment,
  call: getSaudaBills,
  segmentType: segment.toLowerCase(),
  email: ['SaudaBills', segment.toLowerCase()],
  download: ['saudaBills', segment],
  emptyKey,
});

export const CONTRACT_NOTES: readonly DocumentReport[] = [
  contractNotes('Equity', CONFIG_MESSAGES_KEY.EMPTY_CN_EQ),
  contractNotes('Commodity', CONFIG_MESSAGES_KEY.EMPTY_CN_COM),
];

export const SAUDA_BILLS: readonly DocumentReport[] = [
  saudaBills('Equity', CONFIG_MESSAGES_KEY.EMPTY_SB_EQ),
  saudaBills('Derivative', CONFIG_MESSAGES_KEY.EMPTY_SB_DER),
  saudaBills('Currency', CONFIG_MESSAGES_KEY.EMPTY_SB_CUR),
  // Commodities share the text of the derivatives.
  saudaBills('Commodity', CONFIG_MESSAGES_KEY.EMPTY_SB_DER),
];
