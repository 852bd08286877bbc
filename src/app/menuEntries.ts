import type { PictureName } from '@/components/common/icons';
import { ANALYTICS_IDS } from '@/constants/analyticsIds';
import { SCREEN_ID } from '@/constants/screens';
import { goTo } from '@/services/navigation';

export interface MenuEntry {
  label: string;
  icon: PictureName;
  open: () => void;
  event?: string;
}

interface MenuFlags {
  showEsipTab: boolean;
  showBasketTab: boolean;
}

const FUNDS: readonly MenuEntry[] = [
  {
    label: 'Margin',
    icon: 'MarginHighlight',
    open: () => goTo(SCREEN_ID.MARGIN_REPORT),
    event: ANALYTICS_IDS.SIDE_MENU_TO_MARGIN,
  },
  {
    label: 'Funds',
    icon: 'TransferFundsHighlight',
    open: () => goTo(SCREEN_ID.FUNDS_BASE),
    event: ANALYTICS_IDS.SIDE_MENU_TO_FUNDS,
  },
];
const SIPS: MenuEntry = {
  label: 'SIPs',
  icon: 'Sip_Calendar',
  open: () => goTo(SCREEN_ID.ORDERS_BASE, { page: SCREEN_ID.ESIP }),
};
const BASKETS: MenuEntry = {
  label: 'Basket Orders',
  icon: 'SmallBasket',
  open: () => goTo(SCREEN_ID.ORDERS_BASE, { page: SCREEN_ID.BASKET_ORDER }),
};

/** The entries above "Reports". SIPs and baskets are only shown if the login reply allows them. */
export const entriesAboveReports = ({ showEsipTab, showBasketTab }: MenuFlags): MenuEntry[] => [
  ...FUNDS,
  ...(showEsipTab ? [SIPS] : []),
  ...(showBasketTab ? [BASKETS] : []),
];

export const ENTRIES_BELOW_REPORTS: readonly MenuEntry[] = [
  {
    label: 'News',
    icon: 'News',
    open: () => goTo(SCREEN_ID.NEWS_BASE),
    event: ANALYTICS_IDS.SIDE_MENU_TO_NEWS,
  },
  {
    label: 'Alerts',
    icon: 'Alert2',
    open: () => goTo(SCREEN_ID.ALERT_BASE),
    event: ANALYTICS_IDS.SIDE_MENU_TO_ALERT,
  },
  { label: 'IPO', icon: 'IPO', open: () => goTo(SCREEN_ID.IPO), event: ANALYTICS_IDS.SIDE_MENU_TO_IPO },
  {
    label: 'Pledge',
    icon: 'Pledge',
    open: () => goTo(SCREEN_ID.PLEDGE),
    event: ANALYTICS_IDS.SIDE_MENU_TO_PLEDGE,
  },
  {
    label: 'Help & Support',
    icon: 'HelpAndSupportHighlight',
    open: () => goTo(SCREEN_ID.HELP_SUPPORT_WEBPAGE),
    event: ANALYTICS_IDS.SIDE_MENU_TO_HELP_SUPPORT,
  },
  {
    label: 'Profile',
    icon: 'Profile',
    open: () => goTo(SCREEN_ID.PROFILE_EDIT),
    event: ANALYTICS_IDS.SIDE_MENU_TO_PROFILE,
  },
  {
    label: 'Settings',
    icon: 'SettingsHighlight',
    open: () => goTo(SCREEN_ID.SETTINGS_BASE),
    event: ANALYTICS_IDS.SIDE_MENU_TO_SETTINGS,
  },
];
