import { expect, test } from 'vitest';
import type { HoldingRecord } from '../portfolioRecords';
import { type ApprovalChoice, allTicked, approvalsOf, changeQty, toggle, toggleAll } from './approvalChoice';

const start = allTicked(
  ['A', 'B', 'gone'].map((token) => ({ symbol: token, token, qty: 10, totalQty: '40' })),
);
const holdings = ['A', 'B'].map((symbolToken) => ({ symObj: { symbolToken } }) as HoldingRecord);
const sent = (choice: ApprovalChoice) =>
  approvalsOf(choice, holdings)?.map(({ qty, symObj }) => `${qty} ${symObj.symbolToken}`);

test.each([
  ['40', '40 A'],
  ['07', '07 A'],
  ['41', '10 A'],
  ['-5', '10 A'],
  ['1.5', '10 A'],
  ['0', undefined],
  ['', undefined],
])('typing "%s" sends %s', (text, first) => {
  expect(sent(changeQty(start, 'A', text))?.[0]).toBe(first);
});

test('a row ticked again comes last, with the quantity typed before', () => {
  expect(sent(toggle(toggle(changeQty(start, 'A', '5'), 'A'), 'A'))).toEqual(['10 B', '5 A']);
});

test('the box for all takes all ticks away, or gives those that are missing', () => {
  expect(sent(toggleAll(start))).toBeUndefined();
  expect(sent(toggleAll(toggle(start, 'A')))).toEqual(['10 A', '10 B']);
});
