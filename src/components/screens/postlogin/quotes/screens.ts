import { SCREEN_ID } from '@/constants/screens';
import type { ScreenTable } from '@/services/routes';
import type { SymbolRecord } from '@/utils/symbols';
import { BaseQuote } from './BaseQuote';
import { CompanyDetails } from './fundamentals/CompanyDetails';
import { Events } from './fundamentals/Events';
import { BasePeerComparison } from './fundamentals/peers/BasePeerComparison';
import { Finance } from './fundamentals/statements/Finance';

declare module '@/services/routes' {
  interface RouteParams {
    [SCREEN_ID.FINANCIALS]: { symbol: SymbolRecord };
  }
}

export const QUOTE_SCREENS = {
  [SCREEN_ID.BASE_QUOTE]: () => BaseQuote,
  [SCREEN_ID.BASE_PEER_COMPARISON]: () => BasePeerComparison,
  [SCREEN_ID.EVENTS]: () => Events,
  [SCREEN_ID.COMPANY_DETAILS]: () => CompanyDetails,
  [SCREEN_ID.FINANCIALS]: () => Finance,
} satisfies ScreenTable;
