import { SCREEN_ID } from '@/constants/screens';

/** Title and route of each report, in the order of the side menu and of the header's list. */
export const REPORTS = [
  ['Ledger Report', SCREEN_ID.LEDGER_REPORT],
  ['Portfolio Report', SCREEN_ID.PORTFOLIO_REPORT],
  ['Holdings Report', SCREEN_ID.HOLDINGS_REPORT],
  ['Realised P&L Report', SCREEN_ID.REALISEDPL_REPORT],
  ['Unrealised P&L Report', SCREEN_ID.UNREALISEDPL_REPORT],
  ['Tax Report', SCREEN_ID.TAX_REPORT],
  ['Transaction Statement', SCREEN_ID.TRANSACTION_REPORT],
  ['Contract Notes', SCREEN_ID.CONTRACT_NOTE],
  ['Sauda Bills', SCREEN_ID.SAUDA_BILLS],
] as const;

export type ReportTitle = (typeof REPORTS)[number][0];
