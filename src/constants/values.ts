/**
 * Short labels, and words shared with the server. What is sent has a type in the declaration of its call, so that no
 * label can change it: a wrong word doesn't compile. Equal texts under different keys are kept apart: each key serves
 * one purpose.
 */
export const CONSTANT_VALUES = {
  // Login replies and their sheets
  LOGIN_SUCCESSFUL: 'OK',
  ACCOUNT_BLOCKED: 'ACCOUNT_BLOCKED',
  PASSWORD_EXPIRED: 'PASSWORD_EXPIRED',
  ACCOUNT_BLOCKED_TEXT: 'Account Blocked',
  PASSWORD_EXPIRED_TEXT: 'Reset Password',

  // Messages of failed requests
  NETWORK_ERROR: 'Network request failed',
  REQUEST_CANCELED: 'canceled',
  API_ERROR_TIMEOUT: 'TIME OUT ERROR IN API',
  UNEXPECTED_ERROR: 'Unexpected end of JSON input',

  // Flags the server sends and reads as texts
  TRUE: 'true',

  // Biometric and MPIN login
  FP_OR_MPIN_FINGERPRINT: 'FINGERPRINT',
  FP_OR_MPIN_MPIN: 'MPIN',
  FP_OR_MPIN_BOTH: 'BOTH',
  FP_OR_MPIN_NONE: 'NONE',
  MPIN_BLOCKED: 'MPIN_BLOCKED',
  USE_MPIN_TXT: 'Use MPIN',
  OR_TEXT: '--OR--',
  TRY_AGAIN: 'TRY AGAIN',

  // Notifications
  URL_REDIRECTION: 'URL_REDIRECTION',

  // Order results
  OK_TXT: 'OK',
  IN_QUEUE_TXT_CAPS: 'IN_QUEUE',

  // Order entry
  BRACKET_ORDER: 'BRACKET ORDER',
  COVER_ORDER: 'COVER ORDER',
  GTC_TEXT: 'GTC',
  LIMIT_TXT: 'Limit',
  MARKET_TXT: 'Market',
  SL_LIMIT_TXT: 'SL Limit',
  SL_MARKET_TXT: 'SL Market',
  DAY_TXT: 'DAY',
  IOC_TXT: 'IOC',
  DELETE: 'Delete',

  // Labels of the order pad and the order book
  CAUTION_TXT: 'CAUTION',
  BID_TXT: 'Bid',
  ASK_TXT: 'Ask',
  APPROX_MARGIN: 'Approx margin',
  AVAILABLE_MARGIN: 'Avail',
  PROCEED_TXT: 'PROCEED',
  CANCEL_TXT: 'CANCEL',

  // Segments and asset types
  EQUITY_TXT: 'Equity',
  CURRENCY_TXT: 'Currency',
  COMMODITY_TXT: 'Commodity',
  DERIVATIVES_TXT: 'Derivatives',
  ASSET_EQUITY: 'EQUITY',
  ASSET_DERIVATIVE: 'DERIVATIVE',
  ASSET_CURRENCY: 'CURRENCY',
  ASSET_COMMODITY: 'COMMODITY',

  // Labels of the reports
  LEDGER_DATE: 'Date',
  LEDGER_CREDIT: 'Credit/Debit',
  LEDGER_BALANCE: 'Balance',
  TRANSACTION_DATE: 'Date',
  TRANSACTION_QTY: 'Qty',
  TRANSACTION_PRICE: 'Price',
  DOWNLOADED_MSG: 'Report downloaded successfully',
  DISCREPANCY_DETAILS_TXT: 'Discrepancy Details',

  // Market movers
  TOPGAINERS: 'Top Gainers',
  TOPLOSERS: 'Top Losers',
  OIGAINERS: 'OI Gainers',
  OILOSERS: 'OI Losers',
  MOSTACTIVEVOL: 'Most Active by Volume',
  MOSTACTIVEVAL: 'Most Active by Value',
  ALLTIMEHIGH: 'All Time High',
  ALLTIMELOW: 'All Time Low',
  WEEKSHIGH: '52 Weeks High',
  WEEKSLOW: '52 Weeks Low',
  UPPERCIRCUIT: 'Upper Circuit',
  LOWERCIRCUIT: 'Lower Circuit',
  PRICESHOCKERS: 'Price Shockers',
  VOLUMESHOCKERS: 'Volume Shockers',

  // Market data and news
  NEXT_WEEK_TXT: 'Next Week',
  LATER: 'Later',
  DAILY: 'Daily',
  MONTHLY: 'Monthly',
  YEARLY: 'Yearly',
  LONG_BUILD: 'Long Buildup',
  SHORT_BUILD: 'Short Buildup',
  LONG_UNWIND: 'Long Unwinding',
  SHORT_UNWIND: 'Short Covering',
  LONG_BUILD_CAP: 'LONG BUILDUP',
  SHORT_BUILD_CAP: 'SHORT BUILDUP',
  LONG_UNWIND_CAP: 'LONG UNWINDING',
  SHORT_UNWIND_CAP: 'SHORT COVERING',
  HIGHEST_ROLLOVER: 'Highest Rollover',
  LOWEST_ROLLOVER: 'Lowest Rollover',
  HIGHEST: 'HIGHEST',
  LOWEST: 'LOWEST',
  NEWS_EQUITY: 'EQUITY',
  NEWS_BLOCKDEALS: 'BLOCK DEALS',
  NEWS_RESULT: 'RESULT',

  // Watchlist sorting
  SORTING_TYPE_ALPHA: 'Sorting Type Alphabets',
  SORTING_TYPE_LTP: 'Sorting type LTP',
  SORTING_TYPE_CHANGE: 'Sorting type change',

  // Views of the chart page
  CHART_ORIENTATION_PORTRAIT: 'portrait',
  CHART_ORIENTATION_PORTRAIT_EXPAND: 'portrait-expand',

  // Price alerts
  ALERTS: 'Alerts',
  ALERTERROR: 'No Alert Found',
  ADD_ALERT2: 'ADD ALERT',
  SET_ALERT: 'Set Alert',
  MODIFY_ALERT: 'Modify Alert',
  CREATE_ALERT: 'CREATE ALERT',
  MODIFY_ALERT_CAP: 'MODIFY ALERT',
  ALERT_ME_IF: 'Alert me if',
  ALERT_IS: 'Is',
  ALERT_VALUE: 'Value',
  OR_PERCENTAGE: 'Or Percentage',
  ALERT_NOTE: 'Note (optional)',
  OPEN_PRICE_OF: 'of opening price',
  CLOSE_PRICE_OF: 'of closing price',
  ENABLE: 'ENABLED',
  DISABLE: 'DISABLED',
  ENABLE2: 'ENABLE',
  DISABE2: 'DISABLE',
  EDIT: 'EDIT',
  DELETE_BOLD: 'DELETE',
  ALERT_DELETE: 'Delete Alert',
  ALERT_DELETE2: 'Are you sure you want to Delete',
  ALERT_QUS: 'Alert ?',
  ALERT_CANCEL: 'Cancel',
  GREATER_THAN_SYMBOL: 'gt',
  LESS_THAN_SYMBOL: 'lt',
  GREATER_THAN_EQUAL_SYMBOL: 'gte',
  LESSER_THAN_EQUAL_SYMBOL: 'lte',

  // E-DIS authorisation
  EDIS_POPUP_TITLE_TEXT: 'Authorize to sell stock',
  EDIS_DESCRIPTION:
    'It is required for all E-DIS transactions. Activate your DP POA to avoid this verification',
  AUTHORIZE_ALLHOLDINGS: 'Authorize All Holdings',
  ALLHOLDINGS_DESCRIPTION: 'One time verification for all stocks for entire day',
  AUTHORIZE_SINGLE_TRANSACTION: 'Authorize Single Transaction',
  SINGLE_TRANSACTION_DESCRIPTION: 'Only your current sell transaction will be verified',
  TPIN_VERIFICATION: 'T-PIN Verification',
  TPIN_DESCRIPTION: 'You are required to verify the T-PIN available with you',
  GENERATE_TPIN: 'GENERATE T-PIN',
  REGENERATE_TPIN: 'REGENERATE NOW',
  ENTER_TPIN: 'ENTER T-PIN',
  EDIS_PROCESSING: 'Please wait, Processing your request',

  // Login and password
  LOGIN_ID_CANNOT_BE_EMPTY_TXT: 'Login ID cannot be empty',
  PASSWORD_CANNOT_BE_EMPTY_TXT: 'Password cannot be empty',
  PASSWORD_MIN_MAX_CHAR_ERROR_TXT: 'Password should be Min 6 and Max 12 characters',
  CHANGE_PASSWORD_TEXT: 'Change Password',
  RESET_PASSWORD_TEXT: 'Reset Password',

  // Other headings and labels
  IPO: 'IPO',
  PLEDGE: 'Pledge',
  EDIT_PROFILE: 'Edit Profile',
  MARGIN_REPORTS_TXT: 'Margin Reports',
  DESCRIPTION_TXT: 'Description',
  BALANCE_TXT: 'Balance',
  ADD_FUNDS_TXT: 'Add Funds',
  TRANSFER_FUNDS_TXT: 'Withdraw Funds',
  SUCCESS_TXT_1: 'SUCCESS',
  FAILURE_TRAN_TEXT: 'FAILURE',
  RESEARCH_CALLS_HEADER_TXT: 'Research Calls',
  HOLDINGS_TXT: 'Holdings',
  POSITIONS_TXT: 'Positions',
  SIP_ORDER_DESCRIPTION:
    'SIP orders will be executed at market rate as per the SIP frequency subject to credit balance in Ledger Balance',
  SIP_ORDER_DESCRIPTION_INFO:
    'SIP orders will be placed at 10 am during the Market, on weekends and Holidays it will be executed on the next trading day',
  TERMS_AND_CONDITION_MF: 'By agreeing, I accept the terms and conditions of Drelm Quoxlen pvt ltd.',
} as const;
