/** What the server gives as the reason of a refusal. */
export const ERROR_INFOID = {
  /** The server no longer knows this installation; it has to register again. */
  INVALID_APPID: 'EGN001',
  /** The refusal's own message is meant for the user. */
  ERROR_MSG: 'EGN002',
  SESSION_EXPIRE: 'EGN003',
  /** Nothing to show: an empty list, not a failure. */
  NO_DATA: 'EGN004',
  /** The order equals one that was just placed. */
  DUPLICATE_ORDER: 'EGN005',
} as const;

export const TOAST_MSG_MODES = {
  INFORMATION: 'Information Toast',
  ERROR: 'Error Toast',
} as const;

/** Milliseconds that a toast stays. */
export const TIMEOUT_VALUES = {
  NORMAL_TOAST_TIME: 3500,
  CUSTOM_TOAST_TIME: 3500,
} as const;

export const ORDER_PAD_MODE = {
  NEW: 'NEW',
  MODIFY: 'MODIFY',
  /** Starts a stopped equity SIP again. */
  RESTART: 'RESTART',
} as const;

/** The kinds of record that the price feed sends. */
export const STREAMING_TYPE = {
  LEVEL_1: 'quote',
  LEVEL_2: 'quote2',
  LOGON: 'logon',
} as const;

export const REQUEST_MODES = {
  STANDALONE: 'Standalone',
  CONSOLIDATED: 'Consolidated',

  NEWS_ALL: 'All',
  NEWS_RESULT: 'Result',
  NEWS_BLOCK_DETAILS: 'Block Deals',
  NEWS_EQUITY: 'Equity',
  NEWS_COMMENTARY: 'Commentary',
  NEWS_GLOBAL: 'Global',
  NEWS_FIXED_INCOME: 'Fixed Income',
  NEWS_COMMODITIES: 'Commodities',
} as const;

export const SIP_FREQUNCIES = {
  DAILY: 'Daily',
  WEEKLY: 'Weekly',
  MONTHLY: 'Monthly',
  FORTHNIGHTLY: 'Fortnightly',
} as const;

/** Stands between the chart page's address and the chart's own request. */
export const URL_LINKS = {
  CHART_IQ: '?data=',
} as const;
