import { roundTo } from './numbers';

/** Zero if a price is unknown. */
export interface Prices {
  ltp: number;
  open: number;
  close: number;
}

/** The value that an alert watches. The server offers it under this label. */
export interface Metric {
  label:
    | 'Last Traded Price'
    | 'Intraday Change'
    | 'Day Change'
    | 'Intraday Change Percentage'
    | 'Day Change Percentage';
  code: 'p' | 'idc_p' | 'dc_p' | 'idcp_p' | 'p_p';
  /** For changes: the price from which they are measured. */
  base?: 'open' | 'close';
  inPercent?: boolean;
}

/** Offered by the server as well, with its `type` and `dispName`. */
export interface Comparison {
  type: 'gt' | 'lt' | 'gte' | 'lte';
  dispName: 'Greater Than' | 'Less Than' | 'Greater Than Equal To' | 'Less Than Equal To';
  code: 'og' | 'ol' | 'g' | 'l';
  holds(reference: number, value: number): boolean;
}

export interface Criterion {
  metric: Metric;
  comparison: Comparison;
}

export const LAST_PRICE: Metric = { label: 'Last Traded Price', code: 'p' };

export const METRICS: readonly Metric[] = [
  LAST_PRICE,
  { label: 'Intraday Change', code: 'idc_p', base: 'open' },
  { label: 'Day Change', code: 'dc_p', base: 'close' },
  { label: 'Intraday Change Percentage', code: 'idcp_p', base: 'open', inPercent: true },
  { label: 'Day Change Percentage', code: 'p_p', base: 'close', inPercent: true },
];

export const COMPARISONS: readonly Comparison[] = [
  { type: 'gt', dispName: 'Greater Than', code: 'og', holds: (reference, value) => reference > value },
  { type: 'lt', dispName: 'Less Than', code: 'ol', holds: (reference, value) => reference < value },
  {
    type: 'gte',
    dispName: 'Greater Than Equal To',
    code: 'g',
    holds: (reference, value) => reference >= value,
  },
  { type: 'lte', dispName: 'Less Than Equal To', code: 'l', holds: (reference, value) => reference <= value },
];

export const PERCENT_DECIMALS = 2;

/** As the server keeps it: "ogp", "lidcp_p". */
export type CriterionCode = `${Comparison['code']}${Metric['code']}`;

export const criterionCode = ({ comparison, metric }: Criterion): CriterionCode =>
  `${comparison.code}${metric.code}`;

const BY_CODE = new Map<string, Criterion>(
  METRICS.flatMap((metric) => COMPARISONS.map((comparison) => ({ metric, comparison }))).map((criterion) => [
    criterionCode(criterion),
    criterion,
  ]),
);

export const readCriterion = (code: string): Criterion | undefined => BY_CODE.get(code);

/** Their descriptions have two spaces after "is", which analytics relies on. */
const WIDELY_SPACED = ['gidc_p', 'gidcp_p'];

/** A code in words: "LTP is Greater Than". */
export function getCriteriaType(code: string): string | undefined {
  const criterion = readCriterion(code);
  if (!criterion) return undefined;
  const subject = criterion.metric === LAST_PRICE ? 'LTP' : criterion.metric.label;
  return `${subject} is${WIDELY_SPACED.includes(code) ? '  ' : ' '}${criterion.comparison.dispName}`;
}

/** The current value of the metric, rounded as it is shown. Undefined for a change from an unknown price. */
export function referenceValue(
  { base, inPercent }: Metric,
  prices: Prices,
  decimals: number,
): number | undefined {
  const ltp = roundTo(prices.ltp, decimals);
  if (!base) return ltp;
  const from = roundTo(prices[base], decimals);
  if (from === 0 || ltp === 0) return undefined;
  return inPercent ? roundTo(((ltp - from) / from) * 100, PERCENT_DECIMALS) : roundTo(ltp - from, decimals);
}

/**
 * Whether the rule isn't met yet, as far as the prices are known. Only such a rule can be saved or enabled. Without a last
 * price, that is for the server to see.
 */
export function isStillAhead(
  { metric, comparison }: Criterion,
  value: number,
  prices: Prices,
  decimals: number,
): boolean {
  if (prices.ltp === 0) return !Number.isNaN(value);
  const reference = referenceValue(metric, prices, decimals);
  return reference !== undefined && !Number.isNaN(value) && !comparison.holds(reference, value);
}
