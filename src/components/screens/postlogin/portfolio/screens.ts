import { SCREEN_ID } from '@/constants/screens';
import type { ScreenTable } from '@/services/routes';
import { SellAuthorisationScreen } from './authorise/SellAuthorisation';
import { PortfolioScreen } from './PortfolioBase';

export const PORTFOLIO_SCREENS = {
  [SCREEN_ID.PORTFOLIO_BASE]: () => PortfolioScreen,
  [SCREEN_ID.SELL_STOCK_AUTHORISE]: () => SellAuthorisationScreen,
} satisfies ScreenTable;
