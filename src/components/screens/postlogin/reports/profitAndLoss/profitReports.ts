import { CONFIG_MESSAGES_KEY } from '@/constants/configKeys';
import type { Report, Segment } from '../engine/report';
import { getRealisedPL, getUnrealisedPL } from '../reportCalls';
import type { RealisedData, UnrealisedData } from '../reportRecords';

const realised = (segment: Segment, emptyKey: string): Report<RealisedData> => ({
  type: `realisedPnL_${segment.toLowerCase()}`,
  segment,
  call: getRealisedPL,
  segmentType: segment,
  email: ['Realised', segment.toLowerCase()],
  download: ['realisedPnL', segment],
  emptyKey,
  period: 'range',
  rangeWordOn: { pull: 'Custom Date' },
  initialOrder: 'Descending',
  unsortedApplySends: ['sortOrder', 'sortBy'],
  clearAll: 'applies',
  sheet: { startsOnFirstKey: true, appliesOnlyChanges: true },
});

export const REALISED_REPORTS: readonly Report<RealisedData>[] = [
  {
    ...realised('Equity', CONFIG_MESSAGES_KEY.EMPTY_PL_RPT_EQ),
    segmentTypeOn: { apply: 'equity', selection: 'equity' },
    rangeWordOn: { pull: 'Custom Date', focus: 'Custom Date' },
    unsortedApplySends: [],
    forgetsUnsorted: true,
    sheet: { startsOnFirstKey: true },
  },
  {
    ...realised('Derivative', CONFIG_MESSAGES_KEY.EMPTY_PL_RPT_DER),
    email: ['Realised', 'Derivative'],
    initialOrder: '',
    sheet: {},
  },
  realised('Currency', CONFIG_MESSAGES_KEY.EMPTY_PL_RPT_CUR),
  realised('Commodity', CONFIG_MESSAGES_KEY.EMPTY_PL_RPT_COM),
];

const unrealised = (segment: Segment, emptyKey: string): Report<UnrealisedData> => ({
  type: `unRealisedPnL${segment}`,
  segment,
  call: getUnrealisedPL,
  segmentType: segment,
  email: ['Unrealised', segment],
  download: ['unRealisedPnL', segment],
  emptyKey,
  period: 'none',
  unsortedApplySends: ['sortOrder', 'sortBy'],
});

export const UNREALISED_REPORTS: readonly Report<UnrealisedData>[] = [
  {
    ...unrealised('Equity', CONFIG_MESSAGES_KEY.EMPTY_URPL_RPT_EQ),
    changedBy: 'holdings',
    segmentTypeOn: { apply: 'equity' },
    email: ['Unrealised', 'equity'],
    unsortedApplySends: ['sortOrder'],
    forgetsUnsorted: true,
  },
  unrealised('Derivative', CONFIG_MESSAGES_KEY.EMPTY_URPL_RPT_DER),
  {
    ...unrealised('Currency', CONFIG_MESSAGES_KEY.EMPTY_URPL_RPT_CUR),
    initialOrder: 'Descending',
    clearAll: 'waits',
  },
  { ...unrealised('Commodity', CONFIG_MESSAGES_KEY.EMPTY_URPL_RPT_COM), initialOrder: 'Descending' },
];
