/** By what the alert form offers to watch. */
const METRIC_CODES: Record<string, string> = {
  'Last Traded Price': 'p',
  'Intraday Change': 'idc_p',
  'Day Change': 'dc_p',
  'Intraday Change Percentage': 'idcp_p',
  'Day Change Percentage': 'p_p',
};

const LE = 'Less Than Equal To';
const GE = 'Greater Than Equal To';
const LT = 'Less Than';
const GT = 'Greater Than';

type WatchedValue = 'ltpEnable' | 'dayChange' | 'intraday' | 'daychangePer' | 'intradayPer';
type Criterion = readonly [description: string, field: WatchedValue, comparison: string];

/** By the code that the server keeps. */
const CRITERIA: Record<string, Criterion> = {
  lp: ['LTP is Less Than Equal To', 'ltpEnable', LE],
  gp: ['LTP is Greater Than Equal To', 'ltpEnable', GE],
  olp: ['LTP is Less Than', 'ltpEnable', LT],
  ogp: ['LTP is Greater Than', 'ltpEnable', GT],
  ldc_p: ['Day Change is Less Than Equal To', 'dayChange', LE],
  gdc_p: ['Day Change is Greater Than Equal To', 'dayChange', GE],
  oldc_p: ['Day Change is Less Than', 'dayChange', LT],
  ogdc_p: ['Day Change is Greater Than', 'dayChange', GT],
  lidc_p: ['Intraday Change is Less Than Equal To', 'intraday', LE],
  gidc_p: ['Intraday Change is  Greater Than Equal To', 'intraday', GE],
  olidc_p: ['Intraday Change is Less Than', 'intraday', LT],
  ogidc_p: ['Intraday Change is Greater Than', 'intraday', GT],
  lp_p: ['Day Change Percentage is Less Than Equal To', 'daychangePer', LE],
  gp_p: ['Day Change Percentage is Greater Than Equal To', 'daychangePer', GE],
  olp_p: ['Day Change Percentage is Less Than', 'daychangePer', LT],
  ogp_p: ['Day Change Percentage is Greater Than', 'daychangePer', GT],
  lidcp_p: ['Intraday Change Percentage is Less Than Equal To', 'intradayPer', LE],
  gidcp_p: ['Intraday Change Percentage is  Greater Than Equal To', 'intradayPer', GE],
  olidcp_p: ['Intraday Change Percentage is Less Than', 'intradayPer', LT],
  ogidcp_p: ['Intraday Change Percentage is Greater Than', 'intradayPer', GT],
};

/** The metric's part of a criterion's code. */
export function filter(metric: string): string {
  return METRIC_CODES[metric] ?? '';
}

export function getCriteriaType(code: string): string | undefined {
  return CRITERIA[code]?.[0];
}

/** Which value an alert compares, and how. */
export function getCriteriaTypeAndVal(code: string): { field: WatchedValue; comparison: string } | undefined {
  const criterion = CRITERIA[code];
  return criterion && { field: criterion[1], comparison: criterion[2] };
}
