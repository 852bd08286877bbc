import { SCREEN_ID } from '@/constants/screens';
import type { ScreenTable } from '@/services/routes';
import { ContractNotesScreen, SaudaBillsScreen } from './documents/TradeDates';
import { HoldingsReportScreen } from './holdings/HoldingsReport';
import { LedgerReportScreen } from './ledger/LedgerReport';
import { PortfolioReportScreen } from './portfolio/PortfolioReport';
import { RealisedReportScreen } from './profitAndLoss/RealisedReport';
import { UnrealisedReportScreen } from './profitAndLoss/UnrealisedReport';
import { TransactionReportScreen } from './statement/TransactionReport';
import { TaxReportScreen } from './tax/TaxReport';

export const REPORT_SCREENS = {
  [SCREEN_ID.LEDGER_REPORT]: () => LedgerReportScreen,
  [SCREEN_ID.PORTFOLIO_REPORT]: () => PortfolioReportScreen,
  [SCREEN_ID.HOLDINGS_REPORT]: () => HoldingsReportScreen,
  [SCREEN_ID.REALISEDPL_REPORT]: () => RealisedReportScreen,
  [SCREEN_ID.UNREALISEDPL_REPORT]: () => UnrealisedReportScreen,
  [SCREEN_ID.TAX_REPORT]: () => TaxReportScreen,
  [SCREEN_ID.TRANSACTION_REPORT]: () => TransactionReportScreen,
  [SCREEN_ID.CONTRACT_NOTE]: () => ContractNotesScreen,
  [SCREEN_ID.SAUDA_BILLS]: () => SaudaBillsScreen,
} satisfies ScreenTable;
