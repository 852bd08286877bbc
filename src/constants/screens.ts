/** The names of all routes. Analytics receives them too, so a changed text breaks its history. */
export const SCREEN_ID = {
  // Navigation shells
  DRAWER: 'Drawer',
  PRE_LOGIN_STACK: 'Pre Login Stack',
  POST_LOGIN_STACK: 'Post Login Stack',
  BOTTOM_TABS_STACK: 'BottomTabs Stack',

  // Before login
  SPLASH: 'Splash',
  LOGIN: 'Login',
  TWO_FACTOR_AUTHENTICATION: 'Twofactorauthentication',
  FORGOT_PASSWORD: 'Forgotpassword',
  RESET_PASSWORD_OLD: 'Reset password old screen',
  RESET_PASSWORD_NEW: 'Reset password new screen',
  DEVICE_AUTH: 'Device auth',
  OTP_AUTH: 'OTP Authentication',
  FINGERPRINT_SCREEN: 'Fingerprint Screen',
  FP_OR_MPIN: 'FingerPrintorMPIN',
  LOGIN_VIA_F_OR_M: 'Login via fingerprint or mPin',
  MPIN: 'Mpin',

  // Bottom tabs
  WATCHLIST: 'Watchlist',
  MARKET: 'Markets',
  ORDERS_BASE: 'Orders Base',
  PORTFOLIO_BASE: 'Portfolio Base',
  RESEARCH: 'Research',
  ORDERS: 'Orders',

  // Opened from the side menu
  MARGIN_REPORT: 'Margin Report',
  FUNDS_BASE: 'Funds Base',
  ADD_FUNDS: 'Add Funds',
  PAYMENT_MODE: 'Payment Mode',
  PAYMENT: 'Payment',
  NEFT_TRANSFER: 'Neft Transfer',
  TRANSFER_FUNDS: 'Transfer Funds',
  TRANSACTION_HISTORY: 'Transaction History',
  ALERT_BASE: 'Alert Base',
  ALERT: 'Alert',
  SEARCH_ALERT: 'Search ALert',
  IPO: 'IPO',
  PLEDGE: 'Pledge',
  HELP_SUPPORT_WEBPAGE: 'Help and Support Webpage',
  PROFILE_EDIT: 'Profile Edit',

  // Settings
  SETTINGS_BASE: 'Settings Base',
  CHANGE_PASSWORD: 'Change Password',
  DRELM_SECURE: 'Drelm Secure',
  MPIN_SETTINGS: 'Mpin Settings',
  FINGERPRINT_DRELM_SECURE: 'Finger Print Drelm Secure',

  // Watchlist and quote
  ORDERPAD: 'ORDERPAD',
  SYMBOL_ADD_DELETE: 'Symbol add & delete',
  CREATE_WATCHLIST: 'Create Watchlist',
  DELETE_WATCHLIST: 'Delete Watchlist',
  BASE_QUOTE: 'Base Quote',
  BASE_PEER_COMPARISON: 'Base Peer Comparison',
  EVENTS: 'Events',
  FINANCIALS: 'Financials',
  COMPANY_DETAILS: 'Company details',
  EDIS_WEB: 'Edis Web View',

  // Tabs inside the quote, peer comparison and financials
  QUOTE_OVERVIEW: 'Quote Overview',
  QUOTE_DEPTH: 'Quote Depth',
  QUOTE_F_O: 'Quote F O',
  QUOTE_NEWS: 'Quote News',
  QUOTE_FINANCIALS: 'Quote Financials',
  QUOTE_SHAREHOLDINGS: 'Share Holdings',
  PEER_COMPARISON_RATIOS: 'Peer Comparison Ratios',
  PEER_COMPARISON_KEY_PARAMETERS: 'Peer Comparison key parameters',
  PEER_COMPARISON_PERFORMANCE: 'Peer Comparison Performance',
  KEY_RATIOS: 'Key Ratios',
  PROFIT_LOSS: 'Profit & Loss',
  BALANCE_SHEET: 'Balance Sheet',
  RESULT: 'Results',

  // Order book tabs
  REGULAR_ORDERS: 'Regular Orders',
  BASKET_ORDER: 'Basket_Order',
  ESIP: 'esip',

  // Baskets and SIPs
  BASKET: 'Basket',
  BASKET_EDIT: 'Basket edit',
  BASKET_STOCKS_SEARCH: 'Basket_Stocks_Search',
  BASKET_STOCK_INFO: 'Basket stock info',
  EDIS_AUTH_BASKET_ORDER: 'Edis_Auth_Basket_Order',
  SIP_STOCK_SEARCH: 'Sip_Stock_Search',
  ESIP_ORDERPAD: 'Esip Orderpad',
  ESIP_TRANSACTIONS: 'Esip transactions',
  ESIP_ALL: 'All',
  ESIP_ACTIVE: 'Active',
  ESIP_CANCELLED: 'Cancelled',
  ESIP_PAUSED: 'Paused',

  // Portfolio
  POSITIONS: 'Positions',
  EQIUTY_HOLDINGS: 'Equity Holdings',
  POSITION_TODAY: "Today's Positions",
  POSITION_DERIVATIVE: 'Derivative Positions',
  SELL_STOCK_AUTHORISE: 'Sell Stock Authorise',

  // Markets
  ALL_INDICES: 'All Indices',
  MARKET_MOVERS: 'Market movers',
  CORPORATE_ACTIONS: 'Corporate Actions',
  RESULTS: 'Results',
  FIIDII: 'FII/DII',
  OI_ANALYSIS: 'OI Analysis',
  ROLLOVER: 'Rollover Analysis',
  NEWS_BASE: 'News Base',

  // Reports
  LEDGER_REPORT: 'Ledger Report',
  PORTFOLIO_REPORT: 'Portfolio Report',
  HOLDINGS_REPORT: 'Holdings Report',
  REALISEDPL_REPORT: 'Realised P&L Report',
  UNREALISEDPL_REPORT: 'Unrealised P&L Report',
  TAX_REPORT: 'Tax Report',
  TRANSACTION_REPORT: 'Transaction statement',
  CONTRACT_NOTE: 'Contract Note',
  SAUDA_BILLS: 'Sauda Bills',

  // Mutual funds
  MUTUAL_FUNDS_STACK: 'Mutual Funds Stack',
  MUTUAL_FUNDS_QUOTE: 'Mutual Funds Quote',
  SIP_OR_INVEST_OR_REDEEM: 'Sip Or Invest Or Redeem',
  SIP_DETAILS: 'Sip Details',
  MANAGE_SIP: 'Manage Sip',
  MUTUAL_FUNDS_SEARCH: 'Search',
  MUTUAL_FUNDS_CATEGORY: 'Category',
  HANDPICK_COLLECTIONS: 'Handpick Collections',
  TRANSACTION_DETAILS: 'Transaction Details',
  MF_REPORTS: 'Mutual Funds Reports',
  MF_PROFILE: 'Mutual Funds Profile',
  MF_BANK: 'Mutual Funds Bank',
  MF_MANDATES: 'Mutual Funds Mandates',
} as const;
