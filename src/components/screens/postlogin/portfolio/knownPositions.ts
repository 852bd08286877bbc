import { KnownRows } from '@/components/common/load/KnownRows';
import { symbolKey } from '@/utils/symbols';
import type { PositionRecord } from './portfolioRecords';

/** One instrument may be held under several product types. */
export const positionId = ({ symObj, productType }: PositionRecord) =>
  `${symbolKey(symObj.streamInfo)} ${productType}`;

const RULES = {
  idOf: positionId,
  termsOf: ({ Qty, nrmlQty, mtfQty, orderAction }: PositionRecord) => [Qty, nrmlQty, mtfQty, orderAction],
};

/** A contract that was traded today may stand in both lists of positions, with other figures. */
export const KNOWN_POSITIONS = {
  todaysPositions: new KnownRows('position of today', RULES),
  derivativePositions: new KnownRows('derivative position', RULES),
  holdings: new KnownRows('holding', RULES),
};

export type KnownPositions = KnownRows<PositionRecord>;
