import { SCREEN_ID } from '@/constants/screens';
import type { ScreenTable } from '@/services/routes';
import type { EsipOrderRecord } from '@/utils/sips';
import { EsipTransactionsScreen } from './EsipTransactions';
import { SipOrderpadScreen } from './pad/SipOrderpad';
import { SipSearchScreen } from './SipSearch';

export { SipsPage } from './list/SipBase';

declare module '@/services/routes' {
  interface RouteParams {
    [SCREEN_ID.ESIP_TRANSACTIONS]: { orderItem: EsipOrderRecord };
  }
}

export const SIP_SCREENS = {
  [SCREEN_ID.SIP_STOCK_SEARCH]: () => SipSearchScreen,
  [SCREEN_ID.ESIP_ORDERPAD]: () => SipOrderpadScreen,
  [SCREEN_ID.ESIP_TRANSACTIONS]: () => EsipTransactionsScreen,
} satisfies ScreenTable;
