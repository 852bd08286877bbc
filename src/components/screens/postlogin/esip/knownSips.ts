import { KnownRows } from '@/services/api/KnownRows';
import type { EsipOrderRecord } from '@/utils/sips';

export const SIPS = new KnownRows<EsipOrderRecord>('SIP', {
  idOf: ({ sipID }) => String(sipID),
  nameOf: ({ symObj }) => symObj.symbol,
  termsOf: ({ investedValue, orderAction, status, frequencyName, frequencyDetais }) => [
    investedValue,
    orderAction,
    status,
    frequencyName,
    frequencyDetais,
  ],
});
