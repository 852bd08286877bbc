import { expect, test } from 'vitest';
import { isAmountText, payInError, withdrawalError } from './amountRules';

test('the field takes up to ten digits and two decimals', () => {
  const taken = ['', '0', '0.5', '00', '0.', '.5', '100.', '-500', '1234567890.12'];
  const refused = ['12345678901', '1.234', '1.2.', '1,000', '1e3', '.', '-'];
  expect([...taken, ...refused].filter(isAmountText)).toEqual(taken);
});

test.each([
  ['100', ''],
  ['0100', ''],
  ['99.99', 'Amount should be greater than Rs.100'],
  ['-500', 'Amount should be greater than Rs.100'],
  ['0.0', 'Please enter a valid amount'],
])('paying in %s: "%s"', (amount, error) => {
  expect(payInError(amount)).toBe(error);
});

const TOO_MUCH = "Amount can't be more than withdrawable.";

test.each([
  ['1000', '1000.00', ''],
  ['1000', '1,000.00', ''],
  ['.5', 1000, ''],
  ['1000.01', '1000.00', TOO_MUCH],
  ['1', 'N/A', TOO_MUCH],
  ['1', undefined, TOO_MUCH],
  ['-500', '1000.00', 'Please enter a valid amount'],
])('withdrawing %s of %s: "%s"', (amount, limit, error) => {
  expect(withdrawalError(amount, limit)).toBe(error);
});
