/*
 * Checks the rule form as a chain of pure functions, with no screen and no server. Most tests make
 * a form, apply one edit at fixed prices and compare the value and the percentage. The saving
 * tests go on to `checkRule` and compare either the criterion to be sent or the message the client
 * would see. Saved alerts have their own cases, since they keep decimals that the field doesn't
 * show.
 */
import { expect, test } from 'vitest';
import type { AlertRecord } from '@/utils/alerts';
import {
  checkRule,
  chooseComparison,
  chooseMetric,
  followPrices,
  type RuleForm,
  startForm,
  typePercentage,
  typeValue,
  valueErrorText,
} from './ruleForm';

/**
 * Chosen so that the references differ: the change is 10 from the open (5.26%) and 40 from the
 * close (25%).
 */
const PRICES = { ltp: 200, open: 190, close: 160 };
const NO_PRICES = { ltp: 0, open: 0, close: 0 };
const LTP = 'Last Traded Price';
const MET = 'The rule condition is already met';

/**
 * The value 7 and the percentage 1 don't fit each other at these prices, so a field that was left
 * alone can be told from one that was recalculated.
 */
const form = (metric = LTP, more: Partial<RuleForm> = {}): RuleForm => ({
  ...startForm(2),
  metric,
  comparison: 'Greater Than',
  value: '7',
  orPercentage: '1',
  ...more,
});
const saved = (criteriaType: string, criteriaValue: number | string) =>
  startForm(2, { criteriaType, criteriaValue } as AlertRecord);
const figures = ({ value, orPercentage }: RuleForm) => [value, orPercentage];
/**
 * Reduces a verdict to one text: code and value if accepted, otherwise the message. For a missing
 * value it sets `valueError` first, as the screen does, because `valueErrorText` is silent without
 * it.
 */
const outcome = (rule: RuleForm, prices = PRICES) => {
  const verdict = checkRule(rule, prices);
  if (verdict.kind === 'accepted') return Object.values(verdict.alertCriteria).join(' ');
  return verdict.kind === 'refused' ? verdict.text : valueErrorText({ ...rule, valueError: true });
};

// The pair 7 and 1 means that the text was ignored. For 210 the percentage is (210 - 200) / 200,
// or 5.00. A lone minus empties a last price, which can't be negative, but stays for 'Day Change'
// as the start of a number.
test.each([
  [LTP, '210', '210', '5.00'],
  [LTP, '', '', ''],
  [LTP, '-', '', ''],
  [LTP, '0.', '0.', '-100'],
  [LTP, '1.234', '7', '1'],
  [LTP, '123456789', '7', '1'],
  [LTP, '99999999.', '7', '1'],
  [LTP, '0x', '7', '1'],
  ['Day Change', '-', '-', '1'],
  ['Day Change', '.5', '.5', '1'],
  ['Day Change', '-12345678', '7', '1'],
  ['Day Change', '-1234567.1', '-1234567.1', '1'],
])('%s: typing "%s"', (metric, text, value, percentage) => {
  expect(figures(typeValue(form(metric), text, PRICES))).toEqual([value, percentage]);
});

// The value follows from the last price: 200 × 2.5 / 100 + 200 = 205.00. A lone minus waits for
// its digits and leaves the value alone.
test.each([
  ['2.5', '205.00', '2.5'],
  ['-2.5', '195.00', '-2.5'],
  ['-', '7', '-'],
  ['', '', ''],
  [' ', '7', '1'],
  ['1.234', '7', '1'],
])('typing the percentage "%s"', (text, value, percentage) => {
  expect(figures(typePercentage(form(), text, PRICES))).toEqual([value, percentage]);
});

// A new percentage is held to two decimals whatever the form's `decimals`, here 4. A modified one
// may use all four.
test('only a saved alert takes four decimals of a percentage', () => {
  const typed = (isModify: boolean) =>
    typeValue(form('Day Change Percentage', { decimals: 4, isModify }), '1.2345', PRICES).value;
  expect([typed(false), typed(true)]).toEqual(['7', '1.2345']);
});

// Without prices, the last price and the percentages fall back to 0, while a plain change keeps
// the 7 that was there.
test.each([
  [LTP, '200', '0'],
  ['Intraday Change', '10.00', '7'],
  ['Day Change', '40.00', '7'],
  ['Intraday Change Percentage', '5.26', '0'],
  ['Day Change Percentage', '25', '0'],
])('choosing %s starts at its value, with prices and without', (metric, value, withoutPrices) => {
  expect(chooseMetric(form(), metric, PRICES).value).toBe(value);
  expect(chooseMetric(form(), metric, NO_PRICES).value).toBe(withoutPrices);
});

// `toBe` compares identity, which matters here: returning the same form is what keeps a tick from
// rendering. Typing "0.00" counts as typing, so the price doesn't replace it even though it reads
// as zero.
test('prices fill a new rule once, and never over what was typed', () => {
  const fresh = form(LTP, { value: '0.00' });
  expect(followPrices(fresh, NO_PRICES)).toBe(fresh);
  const filled = followPrices(fresh, PRICES);
  expect(filled.value).toBe('200.00');
  expect(followPrices(filled, { ...PRICES, ltp: 201 })).toBe(filled);
  expect(followPrices(typeValue(fresh, '0.00', PRICES), PRICES).value).toBe('0.00');
  expect(typeValue(fresh, '5', NO_PRICES).orPercentage).toBe('');
});

// Against the close, 240 is (240 - 160) / 160, or 50.00. Once the client types, the base is the
// last price: (240 - 200) / 200, or 20.00.
test('a saved rule shows its distance from the close until the client types', () => {
  const shown = followPrices(saved('ogp', 240), PRICES);
  expect(figures(shown)).toEqual(['240.00', '50.00']);
  expect(followPrices(typeValue(shown, '240.0', PRICES), PRICES).orPercentage).toBe('20.00');
});

// Eleven characters is the longest value accepted, as 12345678.12 shows. The equally long
// -1234567.12 fails because the day's change of 40 is already above it, and at that length the
// refusal names the range. 'Volume' matches no known metric and is refused.
test.each([
  [LTP, '200.50', 'ogp 200.5'],
  [LTP, '199.95', MET],
  [LTP, '', 'Please enter valid value'],
  [LTP, '-5', 'LTP alert criteria cannot be negative'],
  [LTP, '12345678.12', 'ogp 12345678.12'],
  ['Day Change', '-1234567.12', 'Value should be between -99999999 to 99999999'],
  ['Day Change', '-', MET],
  ['Day Change Percentage', '0', 'Please enter valid percentage'],
  ['Day Change Percentage', '25', 'ogp_p 25'],
  ['Volume', '300', MET],
])('saving %s greater than "%s"', (metric, value, expected) => {
  expect(outcome(form(metric, { value }))).toBe(expected);
});

// The field shows 82.13 while `stored` keeps 82.1275. A rejected text or another comparison leaves
// `stored` alone, but an accepted text clears it, so 82.1 is sent as typed. The last case shows
// 0.00 in the field and is still no zero, because `stored` is 0.0025.
test('a saved value goes back with all its decimals until it is changed', () => {
  const rule = saved('olp', '82.1275');
  expect(rule.value).toBe('82.13');
  expect(outcome(chooseComparison(typeValue(rule, '82.13x', PRICES), 'Less Than Equal To'))).toBe(
    'lp 82.1275',
  );
  expect(outcome(typeValue(rule, '82.1', PRICES))).toBe('olp 82.1');
  expect(outcome(followPrices(saved('olp', 0.0025), PRICES))).toBe('olp 0.0025');
});
