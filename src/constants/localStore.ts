/** Filters the client chose on the market movers, one key for each list. */
const MARKET_MOVERS = {
  // Equities
  TOPGAINERS: 'LocalStore_TopGainers',
  TOPLOSERS: 'LocalStore_TopLosers',
  MOSTACTIVEVOL: 'LocalStore_MostActiveVol',
  MOSTACTIVEVAL: 'LocalStore_MostActiveVal',
  ALLTIMEHIGH: 'LocalStore_AllTimeHigh',
  ALLTIMELOW: 'LocalStore_AllTimeLow',
  UPPERCIRCUIT: 'LocalStore_Uppercircuit',
  LOWERCIRCUIT: 'LocalStore_Lowercircuit',
  WEEKHIGH: 'LocalStore_WeekHigh',
  WEEKLOW: 'LocalStore_WeekLow',
  PRICESHOCKERS: 'LocalStore_PriceShockers',
  VOLSHOCKERS: 'LocalStore_VolShockers',

  // The other segments
  PRICEGAINERS_DERIVATIVE: 'PriceGainers_Derivative',
  PRICEGAINERS_CURRENCY: 'PriceGainers_Currency',
  PRICEGAINERS_COMMODITY: 'PriceGainers_Commodity',
  PRICELOSERS_DERIVATIVE: 'PriceLosers_Derivative',
  PRICELOSERS_CURRENCY: 'PriceLosers_Currency',
  PRICELOSERS_COMMODITY: 'PriceLosers_Commodity',
  OIGAINERS_DERIVATIVE: 'OiGainers_Derivative',
  OIGAINERS_CURRENCY: 'OiGainers_Currency',
  OIGAINERS_COMMODITY: 'OiGainers_Commodity',
  OILOSERS_DERIVATIVE: 'OiLosers_Derivative',
  OILOSERS_CURRENCY: 'OiLosers_Currency',
  OILOSERS_COMMODITY: 'OiLosers_Commodity',
  MOSTVOL_DERIVATIVE: 'MostVol_Derivative',
  MOSTVOL_CURRENCY: 'MostVol_Currency',
  MOSTVOL_COMMODITY: 'MostVol_Commodity',
} as const;

/** Removed at start and after a logout, so that the next client starts with the server's filters. */
export const MARKET_MOVER_KEYS = Object.values(MARKET_MOVERS);

/** Keys of what the app keeps between runs. A changed text orphans what earlier runs stored. */
export const LOCAL_STORE = {
  // Registration and users
  APPID: 'APPID',
  INIT: 'INIT',
  USER_PREFERENCES: 'USER PREFERENCES',

  // Login flags and their two texts
  LOGIN_STATUS: 'Login Status',
  /**
   * "TRUE" from when a password is sent until it is known which client's session the server holds: see `passwordNeed`.
   */
  SESSION_IN_DOUBT: 'Session In Doubt',
  NOTIFICATION_LOGIN_STATUS: 'Notification Login Status',
  /** Which ways to log in are set up besides the password. The app doesn't read it. */
  FP_OR_MP: 'FPorMPIN',
  TRUE: 'TRUE',
  FALSE: 'FALSE',

  // Price feed
  BROADCAST_IP: 'Broadcast IP',
  /** Written at each password login. The app doesn't read it. */
  BROADCAST_INFO: 'Broadcast Info',
  /** The feed's answer to a logon that prices have followed. */
  GOOD_LOGON: 'Good Logon',

  // Interface state
  APP_COLOR_THEME: 'Theme',
  ALERT_ICON_SHOW: 'ALERT_ICON_SHOW',

  /** Followed by the login ID. */
  UPI: 'Upi',

  /** In protected storage, followed by the login ID. */
  OPEN_PAYMENT: 'Open Payment',
  WRITE_NOTES: 'Write Notes',

  ...MARKET_MOVERS,
} as const;
