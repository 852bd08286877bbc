import { SCREEN_ID } from '@/constants/screens';
import type { ScreenTable } from '@/services/routes';
import { FundsBaseScreen } from './FundsBase';
import { ViewTransactionScreen } from './history/ViewTransaction';
import { MarginReportScreen } from './MarginReport';
import { AddFundsScreen } from './payIn/AddFunds';
import { NeftModeScreen } from './payIn/NeftMode';
import { PaymentModeScreen } from './payIn/PaymentMode';
import { PaymentScreen } from './payIn/PaymentScreen';
import { WithdrawFundsScreen } from './withdraw/WithdrawFunds';

declare module '@/services/routes' {
  interface RouteParams {
    [SCREEN_ID.PAYMENT_MODE]: { addAmount: string };
  }
}

export const FUNDS_SCREENS = {
  [SCREEN_ID.MARGIN_REPORT]: () => MarginReportScreen,
  [SCREEN_ID.FUNDS_BASE]: () => FundsBaseScreen,
  [SCREEN_ID.ADD_FUNDS]: () => AddFundsScreen,
  [SCREEN_ID.PAYMENT_MODE]: () => PaymentModeScreen,
  [SCREEN_ID.PAYMENT]: () => PaymentScreen,
  [SCREEN_ID.NEFT_TRANSFER]: () => NeftModeScreen,
  [SCREEN_ID.TRANSFER_FUNDS]: () => WithdrawFundsScreen,
  [SCREEN_ID.TRANSACTION_HISTORY]: () => ViewTransactionScreen,
} satisfies ScreenTable;
