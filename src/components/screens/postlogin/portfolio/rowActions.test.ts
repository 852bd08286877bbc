import { expect, test } from 'vitest';
import type { HoldingRecord, PositionRecord } from './portfolioRecords';
import { holdingActions, positionActions } from './rowActions';

const ON = { kind: 'holding', id: '1', name: 'ARUNVI', terms: '' };
const ROW: object = {
  symObj: { symbol: 'ARUNVI' },
  orderAction: 'BUY',
  toConvertAction: 'SELL',
  Qty: '25',
  nrmlQty: 10,
  mtfQty: 15,
  productType: 'DELIVERY',
  mtfProductType: 'MTF',
  convertProductTypes: ['INTRADAY'],
};
const NO_SIDES = { orderAction: undefined, toConvertAction: undefined };
const ACTIONS = {
  holding: (fields: object) => holdingActions({ ...ROW, ...fields } as HoldingRecord, ON),
  position: (fields: object) => positionActions({ ...ROW, ...fields } as PositionRecord, ON),
};

test.each([
  ['holding', { isSquareOff: 'true', isConvert: 'true' }, undefined, { 'SQUARE OFF': '10' }],
  ['holding', { isSquareOff: 'true', isDiscrepancy: 'true' }, undefined, { 'SQUARE OFF': '25' }],
  [
    'holding',
    { isSquareOff: 'true', isDiscrepancy: 'true', isMTF: 'true' },
    undefined,
    { 'SQUARE OFF': '15' },
  ],
  ['holding', { mtfIncluded: 'true' }, 'BUY MORE', { 'NRML SQUARE OFF': '10', 'MTF SQUARE OFF': '15' }],
  ['holding', { productType: 'BRACKET ORDER', isSquareOff: 'true' }, 'BUY MORE', {}],
  ['holding', { mtfIncluded: 'true', ...NO_SIDES }, undefined, {}],
  ['position', { isSquareOff: 'true', isBuyMore: 'true' }, 'BUY MORE', { 'SQUARE OFF': '25' }],
  ['position', { isSquareOff: 'true', isBuyMore: 'true', ...NO_SIDES }, undefined, {}],
  ['position', { isBuyMore: 'true', orderAction: '' }, undefined, {}],
  ['position', { isSquareOff: 'true', Qty: '-1,200' }, undefined, { 'SQUARE OFF': '1200' }],
  ['position', { isSquareOff: 'true', isMTF: 'true' }, undefined, { 'SQUARE OFF': '15' }],
  ['position', { isSquareOff: true, isBuyMore: 'TRUE' }, undefined, {}],
  ['position', { mtfIncluded: 'true', isSellMore: 'true' }, 'BUY MORE', {}],
] as const)('a %s with %o offers %s and closes %o', (kind, fields, more, quantities) => {
  const { squareOffs, ...others } = ACTIONS[kind](fields);
  expect(others.more).toBe(more);
  const drafts = Object.entries(squareOffs);
  expect(Object.fromEntries(drafts.map(([label, { pendingQty }]) => [label, pendingQty]))).toEqual(
    quantities,
  );
  for (const [label, draft] of drafts) {
    expect(draft).toMatchObject({ orderAction: 'SELL', productType: 'DELIVERY', on: ON });
    expect(draft.mtfProductType).toBe(label === 'MTF SQUARE OFF' ? 'MTF' : undefined);
  }
});

test('only a position is converted, and whole', () => {
  expect(ACTIONS.holding({ isConvert: 'true' }).conversion).toBeUndefined();
  expect(ACTIONS.position({}).conversion).toBeUndefined();
  expect(ACTIONS.position({ isConvert: 'true', ...NO_SIDES }).conversion).toBeUndefined();
  expect(ACTIONS.position({ isConvert: 'true', Qty: '-1,200' }).conversion).toMatchObject({
    targets: ['INTRADAY'],
    subject: { orderAction: 'BUY', orderQty: '1200', existingProductType: 'DELIVERY' },
    on: ON,
  });
});
