import type { ScreenTable } from '@/constants/routes';
import { SCREEN_ID } from '@/constants/screens';
import { LedgerReportScreen } from './ledger/LedgerReport';
import { RealisedReportScreen } from './profitAndLoss/RealisedReport';
import { UnrealisedReportScreen } from './profitAndLoss/UnrealisedReport';
import { TransactionReportScreen } from './statement/TransactionReport';
import { TaxReportScreen } from './tax/TaxReport';

export const REPORT_SCREENS: ScreenTable = {
  [SCREEN_ID.LEDGER_REPORT]: () => LedgerReportScreen,
  [SCREEN_ID.REALISEDPL_REPORT]: () => RealisedReportScreen,
  [SCREEN_ID.UNREALISEDPL_REPORT]: () => UnrealisedReportScreen,
  [SCREEN_ID.TAX_REPORT]: () => TaxReportScreen,
  [SCREEN_ID.TRANSACTION_REPORT]: () => TransactionReportScreen,
};
