import { ALERT_MESSAGES } from '@/constants/messages';
import { VALIDATIONS } from '@/constants/validations';
import {
  COMPARISONS,
  criterionCode,
  isStillAhead,
  LAST_PRICE,
  METRICS,
  type Metric,
  PERCENT_DECIMALS,
  type Prices,
  readCriterion,
  referenceValue,
} from '@/utils/alertCriteria';
import type { AlertChoices, AlertRecord } from '@/utils/alerts';
import { priceValidationSize, removeComma, roundTo } from '@/utils/numbers';
import type { AlertCriteria } from '../alertCalls';
import { thresholdOf } from '../alertSymbol';

/** The form of an alert's rule. */
export interface RuleForm {
  isModify: boolean;
  /** Of prices, and of the value that is sent. */
  decimals: number;
  /** The two choices by their texts, which are the server's; empty until there is one. */
  metric: string;
  comparison: string;
  value: string;
  /** The value's distance from the price, for a rule on the price itself. */
  orPercentage: string;
  /** The saved value, until the client changes it: it may have more decimals than the field shows. */
  stored?: number;
  /** The client has typed a value, so live prices don't change it any more. */
  typed: boolean;
  /** The client is in its field. */
  focused: boolean;
  valueError: boolean;
}

const LONGEST_VALUE = 11;

const fixed = (value: number, decimals: number) => roundTo(value, decimals).toFixed(decimals);
const readsAsZero = (text: string) => text === '' || (VALIDATIONS.DECIMAL.test(text) && Number(text) === 0);
const withValue = (form: RuleForm, value: string): RuleForm => ({ ...form, value, stored: undefined });

export const metricOf = (form: RuleForm): Metric | undefined =>
  METRICS.find(({ label }) => label === form.metric);

export function startForm(decimals: number, alert?: AlertRecord): RuleForm {
  const criterion = alert && readCriterion(alert.criteriaType);
  const threshold = alert ? thresholdOf(alert) : Number.NaN;
  const stored = Number.isNaN(threshold) ? undefined : threshold;
  return {
    isModify: alert !== undefined,
    decimals,
    metric: criterion?.metric.label ?? '',
    comparison: criterion?.comparison.dispName ?? '',
    value: stored === undefined ? '0.00' : fixed(stored, decimals),
    orPercentage: '0',
    stored,
    typed: false,
    focused: false,
    valueError: false,
  };
}

/** A new rule starts with the first metric and comparison. */
export function offerChoices(form: RuleForm, { criteriaTypes, compareTypes }: AlertChoices): RuleForm {
  if (form.isModify || form.metric) return form;
  return { ...form, metric: criteriaTypes[0] ?? '', comparison: compareTypes[0]?.dispName ?? '' };
}

/**
 * Until the client types, fills in the live price for a new rule on the price, and the distance from the close for a
 * saved one. Returns the same form if nothing changes, so that a tick renders nothing.
 */
export function followPrices(form: RuleForm, { ltp, close }: Prices): RuleForm {
  if (form.typed || form.focused || metricOf(form) !== LAST_PRICE) return form;
  if (form.stored === undefined && readsAsZero(form.value))
    return roundTo(ltp, form.decimals) === 0 ? form : withValue(form, fixed(ltp, form.decimals));
  if (!form.isModify || close === 0) return form;
  const orPercentage = percentFrom(close, form.value);
  return orPercentage === form.orPercentage ? form : { ...form, orPercentage };
}

function percentFrom(price: number, value: string): string {
  return price === 0 ? '' : fixed(((removeComma(value) - price) / price) * 100, PERCENT_DECIMALS);
}

/** Sets the value to the metric's current one. */
export function chooseMetric(before: RuleForm, label: string, prices: Prices): RuleForm {
  const form = { ...before, metric: label, valueError: false };
  const metric = metricOf(form);
  if (!metric) return form;
  const reference = referenceValue(metric, prices, form.decimals);
  if (metric === LAST_PRICE || metric.inPercent) return withValue(form, String(reference ?? 0));
  return reference === undefined ? form : withValue(form, reference.toFixed(form.decimals));
}

export const chooseComparison = (form: RuleForm, comparison: string): RuleForm => ({
  ...form,
  comparison,
  valueError: false,
});

/** The largest whole value takes no decimals. */
export const isBeyondLargest = (text: string): boolean => text.includes('99999999.');

/** Ignores a text that can't become a value. */
export function typeValue(before: RuleForm, text: string, { ltp }: Prices): RuleForm {
  const form = { ...before, typed: true, valueError: false };
  const metric = metricOf(form);
  const onPrice = metric === LAST_PRICE;
  if (isBeyondLargest(text)) return form;
  if (text === '' || (text === '-' && onPrice)) return { ...withValue(form, ''), orPercentage: '' };
  if (text === ' ') return withValue(form, '');
  if (readsAsZero(text)) return { ...withValue(form, text), orPercentage: '-100' };
  if (text === '-') return withValue(form, text);
  const value = figureOf(text, metric?.inPercent && !form.isModify ? PERCENT_DECIMALS : form.decimals);
  if (value === undefined) return form;
  return { ...withValue(form, value), orPercentage: onPrice ? percentFrom(ltp, value) : form.orPercentage };
}

export function typePercentage(before: RuleForm, text: string, { ltp }: Prices): RuleForm {
  const form = { ...before, typed: true };
  if (text === '') return { ...withValue(form, ''), orPercentage: '' };
  if (text === '-') return { ...form, orPercentage: text };
  const orPercentage = figureOf(text, PERCENT_DECIMALS);
  if (orPercentage === undefined) return form;
  const value = (ltp * Number(orPercentage)) / 100 + roundTo(ltp, form.decimals);
  return { ...withValue(form, fixed(value, form.decimals)), orPercentage };
}

function figureOf(text: string, decimals: number): string | undefined {
  return VALIDATIONS.DECIMAL.test(text) && priceValidationSize(text, decimals) ? text : undefined;
}

/** The error under the value field. */
export function valueErrorText(form: RuleForm): string | undefined {
  if (!form.valueError) return undefined;
  if (!readsAsZero(form.value)) return ALERT_MESSAGES.ALERT_VAL;
  return metricOf(form)?.inPercent ? ALERT_MESSAGES.ALERT_VAL_ZERO_PER : ALERT_MESSAGES.ALERT_VAL_ZERO;
}

type Verdict =
  | { kind: 'accepted'; alertCriteria: AlertCriteria }
  | { kind: 'noValue' }
  | { kind: 'refused'; text: string };

/** Checks the rule at these prices. Returns what is to be saved, or why it can't be. */
export function checkRule(form: RuleForm, prices: Prices): Verdict {
  const { value, stored, decimals } = form;
  const metric = metricOf(form);
  const comparison = COMPARISONS.find(({ dispName }) => dispName === form.comparison);
  const isZero = stored === undefined ? readsAsZero(value) : stored === 0;
  const isNegativePrice = metric === LAST_PRICE && value.startsWith('-');
  if (isNegativePrice && (form.isModify || !isZero))
    return { kind: 'refused', text: ALERT_MESSAGES.ALERT_VAL_NEG };
  if (isZero) return { kind: 'noValue' };
  if (!metric) return { kind: 'refused', text: ALERT_MESSAGES.ALERT_COND };

  const threshold = stored ?? removeComma(value);
  const sent = stored ?? roundTo(threshold, decimals);
  const criterion = comparison && { metric, comparison };
  if (
    criterion &&
    isStillAhead(criterion, threshold, prices, decimals) &&
    sent !== 0 &&
    value.length <= LONGEST_VALUE
  )
    return {
      kind: 'accepted',
      alertCriteria: { criteriaType: criterionCode(criterion), criteriaVal: String(sent) },
    };
  return {
    kind: 'refused',
    text: value.length >= LONGEST_VALUE ? ALERT_MESSAGES.ALERT_VAL : ALERT_MESSAGES.ALERT_COND,
  };
}
