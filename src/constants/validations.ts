/** Patterns for the whole text of an input. */
export const VALIDATIONS = {
  PASSWORD_VALIDATION: /^\S*$/,
  NUMERIC: /^[0-9]+$/,
  PANCARD_VALIDATION: /^[a-zA-Z]{5}[0-9]{4}[a-zA-Z]$/,
  PHONE_NUMBER: /^[0-9]{10}$/,
  /** A price or an amount; the caller limits its digits. */
  DECIMAL: /^[+-]?(\d+(\.\d*)?|\.\d+)$/,
  /** A quantity without leading zeros. */
  INTEGER: /^(0|[1-9]\d*)$/,
  SEARCH: /^[A-Za-z\d\s&().-]+$/,
  WATCHLIST_NAME: /^[A-Za-z\d\s]+$/,
} as const;

export const NUMERIC_CONSTANTS = {
  MAX_LOGIN_ID_LENGTH: 10,
  MAX_PASSWORD_LENGTH: 12,
  MIN_PASSWORD_LENGTH: 6,
  /** Clients remembered on one phone; the oldest beyond them is forgotten. */
  MAX_USER_PREFERENCE_DATA: 5,
  MAX_WATCHLIST_LENGTH: 15,
  /** Decimals of a percentage change. */
  CHANGE_PRECISION: 2,
} as const;
