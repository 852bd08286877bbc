import { expect, test } from 'vitest';
import type { DiscrepancyRecord } from '@/services/holdings/discrepancyCalls';
import {
  addRow,
  avgPrice,
  awaitStored,
  checkForm,
  isTyped,
  openForm,
  pickDate,
  type TradeForm,
  totalQty,
  tradesOf,
  typePrice,
  typeQuantity,
} from './tradeRows';

const holding = { discQty: '20', symObj: { priceTick: '0.050' } } as DiscrepancyRecord;
const DATE = '07 Mar 2024';
const OFF_TICK = 'Price should be multiple of tick size 0.05';

function fill(form: TradeForm, qty: string, price: string): TradeForm {
  const last = form.rows.length - 1;
  return pickDate(typePrice(typeQuantity(form, last, qty), last, price), last, DATE);
}
const one = (qty: string, price: string) => fill(openForm(holding), qty, price);

test.each([
  ['10', '100.05', ''],
  ['10', '0.00', ''],
  ['10', '0', 'Fields Cannot be empty!'],
  ['0', '100', 'Fields Cannot be empty!'],
  ['21', '100.03', 'Exceeding Disclosed Quantity!'],
  ['20', '100.03', OFF_TICK],
])('submitting %s at %s says "%s"', (qty, price, message) => {
  expect(checkForm(one(qty, price)).message).toBe(message);
});

test('a price may begin with 0, and takes no sign, third decimal or ninth digit', () => {
  const after = (text: string) => typePrice(one('1', '12.35'), 0, text).rows[0]?.price;
  expect(['0', '0.5', '.5', ''].map(after)).toEqual(['0', '0.5', '.5', '']);
  for (const text of ['-1', '+1', '12.355', '123456789', 'a']) expect(after(text)).toBe('12.35');
});

test('the latest complaint replaces the one before, while a wrong price stays marked', () => {
  const wrong = one('5', '100.03');
  expect(wrong.message).toBe(OFF_TICK);
  expect(typeQuantity(wrong, 0, '6')).toMatchObject({ message: '', rows: [{ marked: true }] });
  expect(typeQuantity(wrong, 0, '21').message).toBe("Total qty shouldn't be greater than disc qty");
  expect(typeQuantity(wrong, 0, '0')).toMatchObject({ message: 'Invalid Quantity!', rows: [{ qty: '' }] });
  expect(typeQuantity(wrong, 0, '5.')).toBe(wrong);
});

test('rows are added while all are complete and some quantity is left', () => {
  for (const stored of [undefined, []])
    expect(addRow(openForm(holding, stored))).toMatchObject({
      message: 'Fields Cannot be empty!',
      rows: [{ qty: '' }],
    });
  expect(addRow(one('20', '1'))).toMatchObject({ message: 'Exceeding Disclosed Quantity!', rows: [{}] });
  const two = addRow(one('10', '100'));
  expect(avgPrice(typeQuantity(two, 1, '10').rows)).toBe('50.00');
  const { rows } = fill(two, '5', '103');
  expect([totalQty(rows), avgPrice(rows)]).toEqual([15, '101.00']);
});

test('only what the client has changed counts as typed', () => {
  const stored = openForm(holding, [{ qty: 4, price: '1,520.5', transDate: DATE, referenceNo: 'R1' }]);
  for (const form of [awaitStored(holding), openForm(holding), stored, addRow(stored)])
    expect(isTyped(form)).toBe(false);
  const typed = typeQuantity(addRow(stored), 1, '3');
  expect(isTyped(typed)).toBe(true);
  expect(isTyped(typeQuantity(typed, 1, ''))).toBe(false);
  expect(isTyped(typePrice(stored, 0, ''))).toBe(true);
  expect(isTyped(pickDate(openForm(holding), 0, DATE))).toBe(true);
});

test('stored trades go back as they came, typed ones with two decimals and no reference', () => {
  const stored = { qty: 4, price: '1,520.5', transDate: '2024-01-02', referenceNo: 'R1' };
  expect(tradesOf(fill(addRow(openForm(holding, [stored])), '3', '12.'))).toEqual([
    stored,
    { qty: '3', price: '12.00', transDate: DATE, referenceNo: '' },
  ]);
});
