import { KnownRows } from '@/services/api/KnownRows';
import { symbolKey } from '@/utils/symbols';
import type { PositionRecord } from './portfolioRecords';

/** An instrument can have positions with several product types. */
export const positionId = ({ symObj, productType }: PositionRecord) =>
  `${symbolKey(symObj.streamInfo)} ${productType}`;

const RULES = {
  idOf: positionId,
  nameOf: ({ symObj }: PositionRecord) => symObj.symbol,
  termsOf: ({ Qty, nrmlQty, mtfQty, orderAction }: PositionRecord) => [Qty, nrmlQty, mtfQty, orderAction],
};

/** Separate for each list: a contract that was traded today may be in both, with different figures. */
export const KNOWN_POSITIONS = {
  todaysPositions: new KnownRows('position of today', RULES),
  derivativePositions: new KnownRows('derivative position', RULES),
  holdings: new KnownRows('holding', RULES),
};

export type KnownPositions = KnownRows<PositionRecord>;
