/*
 * Checks rule codes from text to verdict. `readCriterion` turns a code into a metric and a
 * comparison, which `isStillAhead` and `referenceValue` then apply to sets of prices. A rule
 * counts as ahead while its comparison does not hold yet.
 */
import { expect, test } from 'vitest';
import {
  type Criterion,
  getCriteriaType,
  isStillAhead,
  readCriterion,
  referenceValue,
} from './alertCriteria';

const criterion = (code: string) => readCriterion(code) as Criterion;

// Codes are looked up whole: "ogidc_p" also contains "gidc_p" and "dc_p", which are codes or
// suffixes of their own.
test('every code is read back, also those that contain another', () => {
  const comparisons = {
    l: 'Less Than Equal To',
    g: 'Greater Than Equal To',
    ol: 'Less Than',
    og: 'Greater Than',
  };
  const metrics = {
    p: 'Last Traded Price',
    dc_p: 'Day Change',
    idc_p: 'Intraday Change',
    p_p: 'Day Change Percentage',
    idcp_p: 'Intraday Change Percentage',
  };
  for (const [prefix, dispName] of Object.entries(comparisons))
    for (const [suffix, label] of Object.entries(metrics))
      expect(readCriterion(prefix + suffix)).toMatchObject({ comparison: { dispName }, metric: { label } });
});

// "gidc_p" keeps its two spaces while "ogidc_p" has one; "p" alone names a metric without a
// comparison.
test.each([
  ['ogp', 'LTP is Greater Than'],
  ['lp_p', 'Day Change Percentage is Less Than Equal To'],
  ['gidc_p', 'Intraday Change is  Greater Than Equal To'],
  ['ogidc_p', 'Intraday Change is Greater Than'],
  ['p', undefined],
])('describes %s', (code, text) => expect(getCriteriaType(code)).toBe(text));

test.each([
  ['ogp', 105.1, true],
  ['olp', 105.1, true],
  ['gp', 105.1, false],
  ['lp', 105.1, false],
  ['ogp', 105, false],
  // Unrounded, 105.10 - 100 is a little less than 5.1.
  ['gidc_p', 5.1, false],
  ['olidc_p', 5.1, true],
  ['gidcp_p', 5.1, false],
  ['olidc_p', 6, false],
  ['oldc_p', -5, true],
  ['lp_p', -4.45, false],
  ['lp_p', -4.46, true],
  ['ogp', Number.NaN, false],
])('%s %d is still ahead at 105.10, opened at 100 after 110: %s', (code, value, ahead) => {
  expect(isStillAhead(criterion(code), value, { ltp: 105.1, open: 100, close: 110 }, 2)).toBe(ahead);
});

test('without a last price, no rule is known to be met', () => {
  const isAhead = (code: string) => isStillAhead(criterion(code), 105, { ltp: 0, open: 100, close: 110 }, 2);
  // Compared as a price, 0 would already meet "olp" at 105.
  expect(['ogp', 'olp', 'lidc_p', 'gp_p'].every(isAhead)).toBe(true);
});

test('halves go away from zero, and a change from no price has no value', () => {
  const { metric } = criterion('gp_p');
  // 2.01 of 200 is 1.005 percent, which becomes 1.01, and its negative -1.01.
  expect(referenceValue(metric, { ltp: 202.01, open: 0, close: 200 }, 2)).toBe(1.01);
  expect(referenceValue(metric, { ltp: 197.99, open: 0, close: 200 }, 2)).toBe(-1.01);
  for (const code of ['olidc_p', 'oldc_p', 'olidcp_p', 'olp_p'])
    expect(isStillAhead(criterion(code), 1, { ltp: 100, open: 0, close: 0 }, 2)).toBe(false);
});
