import type { ComponentType } from 'react';
import { ALERT_SCREENS } from '@/components/screens/postlogin/alerts/screens';
import { BASKET_SCREENS, basketPage } from '@/components/screens/postlogin/basket/screens';
import { SIP_SCREENS, SipsPage } from '@/components/screens/postlogin/esip/screens';
import { FUNDS_SCREENS } from '@/components/screens/postlogin/funds/screens';
import { MARKET_SCREENS } from '@/components/screens/postlogin/markets/screens';
import { orderBookScreens } from '@/components/screens/postlogin/orderbook/screens';
import { ORDER_PAD_SCREENS } from '@/components/screens/postlogin/orderpad/screens';
import { PORTFOLIO_SCREENS } from '@/components/screens/postlogin/portfolio/screens';
import { QUOTE_SCREENS } from '@/components/screens/postlogin/quotes/screens';
import { REPORT_SCREENS } from '@/components/screens/postlogin/reports/screens';
import { RESEARCH_SCREENS } from '@/components/screens/postlogin/research/screens';
import { SETTINGS_SCREENS } from '@/components/screens/postlogin/settings/screens';
import { WATCHLIST_SCREENS } from '@/components/screens/postlogin/watchlist/screens';
import { PRELOGIN_SCREENS } from '@/components/screens/prelogin/screens';
import type { ScreenName, ScreenTable } from '@/services/routes';

/** The type makes sure that each route has its screen. */
const SCREENS: Required<ScreenTable> = {
  ...PRELOGIN_SCREENS,
  ...WATCHLIST_SCREENS,
  ...QUOTE_SCREENS,
  ...ORDER_PAD_SCREENS,
  ...orderBookScreens({
    basket: basketPage,
    sips: () => SipsPage,
  }),
  ...BASKET_SCREENS,
  ...SIP_SCREENS,
  ...PORTFOLIO_SCREENS,
  ...MARKET_SCREENS,
  ...RESEARCH_SCREENS,
  ...FUNDS_SCREENS,
  ...ALERT_SCREENS,
  ...REPORT_SCREENS,
  ...SETTINGS_SCREENS,
};

export const screenOf = (name: string): ComponentType => SCREENS[name as ScreenName]();
