import { expect, test } from 'vitest';
import type { PortfolioFilterSet, PositionRecord } from './portfolioRecords';
import { dealsOf, keptChoice, matching, sentChoice, squareOff } from './positionRules';

const row = (fields: object) =>
  ({
    orderAction: 'BUY',
    Qty: '25',
    nrmlQty: 10,
    mtfQty: 15,
    productType: 'DELIVERY',
    mtfProductType: 'MTF',
    ...fields,
  }) as PositionRecord;

test.each([
  ['holding', {}, false, '10'],
  ['holding', { isDiscrepancy: 'true' }, false, '25'],
  ['holding', { isMTF: 'true', isDiscrepancy: 'true' }, false, '15'],
  ['holding', {}, true, '15'],
  ['position', {}, false, '25'],
  ['position', { Qty: '-1,200' }, false, '1200'],
  ['position', { isMTF: 'true' }, false, '15'],
] as const)('squaring off a %s with %o (MTF part: %s) closes %s', (kind, fields, mtfOnly, pendingQty) => {
  const draft = squareOff(row(fields), kind, mtfOnly);
  expect(draft).toMatchObject({ pendingQty, productType: 'DELIVERY' });
  expect('mtfProductType' in draft).toBe(mtfOnly);
});

test.each([
  ['holding', { mtfIncluded: 'true' }, 'BUY MORE', ['NRML SQUARE OFF', 'MTF SQUARE OFF']],
  ['holding', { productType: 'BRACKET ORDER', isSquareOff: 'true' }, 'BUY MORE', []],
  ['holding', { isSquareOff: 'true', isConvert: 'true' }, undefined, ['SQUARE OFF']],
  ['position', { mtfIncluded: 'true', isConvert: 'true', isSellMore: 'true' }, 'BUY MORE', ['CONVERT']],
  ['position', { isSquareOff: true, isBuyMore: 'TRUE' }, undefined, []],
] as const)('a %s with %o', (kind, fields, more, deals) => {
  expect(dealsOf(row(fields), kind)).toEqual({ more, deals });
});

test('the search finds symbols and exchanges, in whatever case it is typed', () => {
  const rows = [
    row({ symObj: { symbol: 'ARUNVI', exch: 'NSE' } }),
    row({ symObj: { symbol: 'TANSEN', exch: 'BSE' } }),
  ];
  expect(['run', 'nse', 'bse', 'x'].map((query) => matching(rows, query).length)).toEqual([1, 2, 1, 0]);
});

test('the default order is sent without a key, and is forgotten unless there are tags', () => {
  const choice: PortfolioFilterSet = {
    optedSortBy: 'Quantity',
    optedSortOrder: 'Default order',
    optedFilter: [],
  };
  expect(sentChoice(choice)).toEqual({ ...choice, optedSortBy: '' });
  expect(keptChoice(sentChoice(choice))).toEqual({ optedSortBy: '', optedSortOrder: '', optedFilter: [] });
  const tagged = sentChoice({ ...choice, optedFilter: ['NSE'] });
  expect(keptChoice(tagged)).toBe(tagged);
});
