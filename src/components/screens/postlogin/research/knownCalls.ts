import { KnownRows } from '@/services/api/KnownRows';
import { symbolKey } from '@/utils/symbols';
import type { ResearchCall } from './researchRecords';
import { sideOf } from './researchRules';

/** Calls have no ID. Their figures, their stage and even their side may be revised. */
export const CALLS = new KnownRows<ResearchCall>('research call', {
  idOf: ({ symObj, callType, startDate }) =>
    [symbolKey(symObj.streamInfo) || symObj.symbolToken, callType, startDate].join(),
  nameOf: ({ symObj }) => symObj.symbol,
  termsOf: (call) => [sideOf(call)],
});
