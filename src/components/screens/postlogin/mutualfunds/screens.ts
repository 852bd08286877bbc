import type { ComponentType } from 'react';
import { SCREEN_ID } from '@/constants/screens';
import { BanksScreen } from './Banks';
import { CategoryScreen } from './Category';
import { ContentsScreen } from './Contents';
import type { FundRoutes } from './fundRoutes';
import { HandpickCollectionsScreen } from './HandpickCollections';
import { ManageSipScreen } from './ManageSip';
import { MandatesScreen } from './Mandates';
import { SipOrInvestOrRedeemScreen } from './order/SipOrInvestOrRedeem';
import { ProfileScreen } from './Profile';
import { MfQuoteScreen } from './quote/MfQuote';
import { ReportsScreen } from './Reports';
import { SearchScreen } from './Search';
import { SipDetailsScreen } from './SipDetails';
import { TransactionDetailsScreen } from './TransactionDetails';

/** Only mounted by `src/app/MutualFunds.tsx`. The first is the start screen. */
export const MUTUAL_FUND_SCREENS: Record<keyof FundRoutes, () => ComponentType> = {
  [SCREEN_ID.MUTUAL_FUNDS_STACK]: () => ContentsScreen,
  [SCREEN_ID.MUTUAL_FUNDS_QUOTE]: () => MfQuoteScreen,
  [SCREEN_ID.SIP_OR_INVEST_OR_REDEEM]: () => SipOrInvestOrRedeemScreen,
  [SCREEN_ID.MUTUAL_FUNDS_SEARCH]: () => SearchScreen,
  [SCREEN_ID.MUTUAL_FUNDS_CATEGORY]: () => CategoryScreen,
  [SCREEN_ID.HANDPICK_COLLECTIONS]: () => HandpickCollectionsScreen,
  [SCREEN_ID.TRANSACTION_DETAILS]: () => TransactionDetailsScreen,
  [SCREEN_ID.MANAGE_SIP]: () => ManageSipScreen,
  [SCREEN_ID.SIP_DETAILS]: () => SipDetailsScreen,
  [SCREEN_ID.MF_REPORTS]: () => ReportsScreen,
  [SCREEN_ID.MF_PROFILE]: () => ProfileScreen,
  [SCREEN_ID.MF_BANK]: () => BanksScreen,
  [SCREEN_ID.MF_MANDATES]: () => MandatesScreen,
};
