import { type NavigationProp, type RouteProp, useNavigation, useRoute } from '@react-navigation/native';
import { useState } from 'react';
import { SCREEN_ID } from '@/constants/screens';
import type { Fund, SipSummary } from './samples';

export type OrderMode = 'Create' | 'Invest' | 'Redemption';

export interface FundRoutes {
  [SCREEN_ID.MUTUAL_FUNDS_STACK]: undefined;
  [SCREEN_ID.MUTUAL_FUNDS_QUOTE]: { symDetails?: Fund };
  [SCREEN_ID.SIP_OR_INVEST_OR_REDEEM]: { symDetails?: Fund; type: OrderMode };
  [SCREEN_ID.MUTUAL_FUNDS_SEARCH]: undefined;
  [SCREEN_ID.MUTUAL_FUNDS_CATEGORY]: { type: string; filter: string };
  [SCREEN_ID.HANDPICK_COLLECTIONS]: { item: string };
  [SCREEN_ID.TRANSACTION_DETAILS]: { symDetails?: Fund };
  [SCREEN_ID.MANAGE_SIP]: undefined;
  [SCREEN_ID.SIP_DETAILS]: { details?: SipSummary };
  [SCREEN_ID.MF_REPORTS]: undefined;
  [SCREEN_ID.MF_PROFILE]: undefined;
  [SCREEN_ID.MF_BANK]: undefined;
  [SCREEN_ID.MF_MANDATES]: undefined;
}

/** `goTo` knows only the screens of the app's roots. */
export const useFundNavigation = () => useNavigation<NavigationProp<FundRoutes>>();

/** The parameters with which the screen was opened. Later changes are ignored. */
export function useOpeningParams<Name extends keyof FundRoutes>(): Partial<NonNullable<FundRoutes[Name]>> {
  const { params } =
    useRoute<RouteProp<Record<string, Partial<NonNullable<FundRoutes[Name]>> | undefined>>>();
  const [opening] = useState(params);
  return opening ?? {};
}
