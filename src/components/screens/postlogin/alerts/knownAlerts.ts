import { KnownRows } from '@/services/api/KnownRows';
import type { AlertRecord } from '@/utils/alerts';

export const ALERTS = new KnownRows<AlertRecord>('alert', {
  idOf: ({ alertID }) => alertID,
  nameOf: ({ symbol }) => symbol.baseSym,
  termsOf: ({ criteriaType, criteriaValue, enable }) => [criteriaType, criteriaValue, enable],
});
