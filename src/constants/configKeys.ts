/** Keys of the server's configuration. Read them with `configNumber`, `configText` or `getAppInfo`. */
export const CONFIG_MESSAGES_KEY = {
  // Time-outs and intervals
  HTTP_TIMEOUT: 'HttpReqTimeout',
  TCP_RECONNECTION_TIME: 'TCPReconnectInterval',
  TCP_CONNECT_TIMEOUT: 'TCPConnectTimeout',
  POSITION_TIMER: 'PositnUpdateInterval',
  OTP_TIMEOUT: 'otpTimeout',

  // Price-feed addresses
  WFH_LINKS: 'WFHlinks',
  WFH_PORT: 'WFHprt',

  // Limits
  MAX_SYMBOLS_COUNT: 'MaxWatchlistSymCount',
  MAX_WATCHLIST_COUNT: 'MaxWatchlistCount',
  MAX_BASKET_SYMBOL_COUNT: 'MaxBasketSymbolCount',
  MAX_BASKET_COUNT: 'MaxBasketCount',

  // Page links
  TERMS_AND_CONDITION_LINK: 'TermsAndConditions',
  OPEN_AN_ACCOUNT: 'OpenAnAccountLink',
  HELP_SUPPORT: 'HelpAndSupportLink',
  DRELM_SECURE_LINK: 'drelmSecureLink',

  // Texts of failure and session views
  SESSION_EXPIRED: 'Ssn_Exprd',
  REQUEST_FAILED: 'Rqst_Failed',

  // Texts of empty lists
  WATCHLIST_SYMBOLS_TEXT: 'Watchlist',
  EMPTYORDERS_ALL: 'OdrBk_All',
  EMPTYORDERS_PENDING: 'OdrBk_Pen',
  EMPTYORDERS_EXECUTED: 'OdrBk_Exe',
  EMPTYORDERS_CANCELLED: 'OdrBk_Can',
  EMPTYORDERS_GTC: 'OdrBk_Gtc',
  EMPTY_HOLDINGS: 'Odr_Hldgs',
  EMPTY_PORT_TODAYS: "Tdy's_Posns",
  EMPTY_PORT_DERIVATIVE: 'De_Posns',
  EMPTY_RESEARCH_EQ: 'Resrch_EQ',
  EMPTY_RESEARCH_DER: 'Resrch_DE',
  EMPTY_RESEARCH_CUR: 'Resrch_CU',
  EMPTY_RESEARCH_COM: 'Resrch_CO',
  EMPTY_TRANSACTION_HISTORY: 'Fund_History',
  EMPTY_RPT_LDGR_EQ: 'Ldgr_Rpt_EQ',
  EMPTY_RPT_LDGR_COM: 'Ldgr_Rpt_CO',
  EMPTY_RPT_PORTFOLIO: 'Prtfo_Rpt',
  EMPTY_RPT_HOLDINGS: 'Hldgs_Rpt',
  EMPTY_PL_RPT_EQ: 'Rl_P&L_Rpt_EQ',
  EMPTY_PL_RPT_DER: 'Rl_P&L_Rpt_DE',
  EMPTY_PL_RPT_CUR: 'Rl_P&L_Rpt_CU',
  EMPTY_PL_RPT_COM: 'Rl_P&L_Rpt_CO',
  EMPTY_URPL_RPT_EQ: 'Url_P&L_Rpt_EQ',
  EMPTY_URPL_RPT_DER: 'Url_P&L_Rpt_DE',
  EMPTY_URPL_RPT_CUR: 'Url_P&L_Rpt_CU',
  EMPTY_URPL_RPT_COM: 'Url_P&L_Rpt_CO',
  EMPTY_TAX_EQ: 'Tax_Rpt_EQ',
  EMPTY_TAX_DER: 'Tax_Rpt_DE',
  EMPTY_TAX_CUR: 'Tax_Rpt_CU',
  EMPTY_TAX_COM: 'Tax_Rpt_CO',
  EMPTY_TRSTMNT_EQ: 'TrStmt_Rpt_EQ',
  EMPTY_TRSTMNT_COM: 'TrStmt_Rpt_CO',
  EMPTY_CN_EQ: 'CN_Rpt_EQ',
  EMPTY_CN_COM: 'CN_Rpt_CO',
  EMPTY_SB_EQ: 'SB_Rpt_EQ',
  EMPTY_SB_DER: 'SB_Rpt_DE',
  EMPTY_SB_CUR: 'SB_Rpt_CU',
} as const;
