import { expect, test } from 'vitest';
import type { SortFilterChoice } from '@/components/common/sortFilter/sortFilterChoice';
import type { PortfolioRecord, PositionRecord } from './portfolioRecords';
import { keptChoice, matching, sentChoice } from './portfolioRules';
import { rowId, TODAYS_POSITION } from './rowKinds';

test('the search finds symbols and exchanges, in whatever case it is typed', () => {
  const rows = [
    { symObj: { symbol: 'ARUNVI', exch: 'NSE' } },
    { symObj: { symbol: 'TANSEN', exch: 'BSE' } },
  ] as PortfolioRecord[];
  expect(['run', 'nse', 'bse', 'x'].map((query) => matching(rows, query).length)).toEqual([1, 2, 1, 0]);
});

test('the default order is sent without a key, and is forgotten unless there are tags', () => {
  const choice: SortFilterChoice = {
    optedSortBy: 'Quantity',
    optedSortOrder: 'Default order',
    optedFilter: [],
  };
  expect(sentChoice(choice)).toEqual({ ...choice, optedSortBy: '' });
  expect(keptChoice(sentChoice(choice))).toEqual({});
  const tagged = sentChoice({ ...choice, optedFilter: ['NSE'] });
  expect(keptChoice(tagged)).toBe(tagged);
});

test('whoever closes a position hears that a part of it has been closed elsewhere', () => {
  const termsOf = (Qty: string) =>
    TODAYS_POSITION.known.seen({ symObj: {}, Qty, orderAction: 'BUY' } as PositionRecord).terms;
  expect(termsOf('50')).not.toBe(termsOf('30'));
});

test('rows without a key for prices are told apart too', () => {
  const idOf = (symbolToken: string) =>
    rowId({ symObj: { symbolToken }, productType: 'DELIVERY' } as PortfolioRecord);
  expect(idOf('2001_1')).not.toBe(idOf('2127_1'));
});
