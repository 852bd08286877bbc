import type { ComponentType } from 'react';
import { SCREEN_ID } from '@/constants/screens';
import type { EdisApproval } from '@/services/orders/edisCalls';
import type { AlertRecord } from '@/utils/alerts';
import type { CorporateActionRecord } from '@/utils/corporateActions';
import type { OrderDraft } from '@/utils/orders';
import type { EsipOrderpadParams, SipSection } from '@/utils/sips';
import type { SymbolRecord } from '@/utils/symbols';

/** The screens of each navigator, in order. The navigators and `goTo` are based on this table. */
export const ROUTE_TREE = {
  [SCREEN_ID.PRE_LOGIN_STACK]: [
    SCREEN_ID.SPLASH,
    SCREEN_ID.LOGIN,
    SCREEN_ID.TWO_FACTOR_AUTHENTICATION,
    SCREEN_ID.FORGOT_PASSWORD,
    SCREEN_ID.RESET_PASSWORD_OLD,
    SCREEN_ID.RESET_PASSWORD_NEW,
    SCREEN_ID.DEVICE_AUTH,
    SCREEN_ID.OTP_AUTH,
    SCREEN_ID.FINGERPRINT_SCREEN,
    SCREEN_ID.FP_OR_MPIN,
    SCREEN_ID.LOGIN_VIA_F_OR_M,
    SCREEN_ID.MPIN,
  ],
  [SCREEN_ID.DRAWER]: [SCREEN_ID.POST_LOGIN_STACK],
  // One stack for all screens that cover the tabs, so that going back returns to where the client came from.
  [SCREEN_ID.POST_LOGIN_STACK]: [
    SCREEN_ID.BOTTOM_TABS_STACK,
    // Watchlists
    SCREEN_ID.SYMBOL_ADD_DELETE,
    SCREEN_ID.CREATE_WATCHLIST,
    SCREEN_ID.DELETE_WATCHLIST,
    // Quote
    SCREEN_ID.BASE_QUOTE,
    SCREEN_ID.BASE_PEER_COMPARISON,
    SCREEN_ID.EVENTS,
    SCREEN_ID.FINANCIALS,
    SCREEN_ID.COMPANY_DETAILS,
    // Order pad
    SCREEN_ID.ORDERPAD,
    SCREEN_ID.EDIS_WEB,
    // Baskets
    SCREEN_ID.BASKET,
    SCREEN_ID.BASKET_STOCKS_SEARCH,
    SCREEN_ID.BASKET_STOCK_INFO,
    SCREEN_ID.EDIS_AUTH_BASKET_ORDER,
    SCREEN_ID.BASKET_EDIT,
    // SIPs
    SCREEN_ID.SIP_STOCK_SEARCH,
    SCREEN_ID.ESIP_ORDERPAD,
    SCREEN_ID.ESIP_TRANSACTIONS,
    // Portfolio
    SCREEN_ID.SELL_STOCK_AUTHORISE,
    // Markets
    SCREEN_ID.MARKET_MOVERS,
    SCREEN_ID.ALL_INDICES,
    SCREEN_ID.CORPORATE_ACTIONS,
    SCREEN_ID.NEWS_BASE,
    SCREEN_ID.RESULTS,
    SCREEN_ID.FIIDII,
    SCREEN_ID.OI_ANALYSIS,
    SCREEN_ID.ROLLOVER,
    // Funds
    SCREEN_ID.MARGIN_REPORT,
    SCREEN_ID.FUNDS_BASE,
    SCREEN_ID.ADD_FUNDS,
    SCREEN_ID.PAYMENT_MODE,
    SCREEN_ID.PAYMENT,
    SCREEN_ID.NEFT_TRANSFER,
    SCREEN_ID.TRANSFER_FUNDS,
    SCREEN_ID.TRANSACTION_HISTORY,
    // Alerts
    SCREEN_ID.ALERT_BASE,
    SCREEN_ID.ALERT,
    SCREEN_ID.SEARCH_ALERT,
    // Reports
    SCREEN_ID.LEDGER_REPORT,
    SCREEN_ID.PORTFOLIO_REPORT,
    SCREEN_ID.HOLDINGS_REPORT,
    SCREEN_ID.REALISEDPL_REPORT,
    SCREEN_ID.UNREALISEDPL_REPORT,
    SCREEN_ID.TAX_REPORT,
    SCREEN_ID.TRANSACTION_REPORT,
    SCREEN_ID.CONTRACT_NOTE,
    SCREEN_ID.SAUDA_BILLS,
    // Settings and the broker's pages
    SCREEN_ID.SETTINGS_BASE,
    SCREEN_ID.CHANGE_PASSWORD,
    SCREEN_ID.DRELM_SECURE,
    SCREEN_ID.MPIN_SETTINGS,
    SCREEN_ID.FINGERPRINT_DRELM_SECURE,
    SCREEN_ID.IPO,
    SCREEN_ID.PLEDGE,
    SCREEN_ID.HELP_SUPPORT_WEBPAGE,
    SCREEN_ID.PROFILE_EDIT,
  ],
  [SCREEN_ID.BOTTOM_TABS_STACK]: [
    SCREEN_ID.WATCHLIST,
    SCREEN_ID.MARKET,
    SCREEN_ID.ORDERS_BASE,
    SCREEN_ID.PORTFOLIO_BASE,
    SCREEN_ID.RESEARCH,
  ],
} as const;

/** Registered by the alternate root alone. */
export const ALTERNATE_ROUTES: readonly string[] = [
  SCREEN_ID.FINGERPRINT_SCREEN,
  SCREEN_ID.FP_OR_MPIN,
  SCREEN_ID.LOGIN_VIA_F_OR_M,
  SCREEN_ID.MPIN,
  SCREEN_ID.MPIN_SETTINGS,
  SCREEN_ID.FINGERPRINT_DRELM_SECURE,
];

export type NavigatorName = keyof typeof ROUTE_TREE;
type AnyRoute = (typeof ROUTE_TREE)[NavigatorName][number];
/** Routes that show a screen, not another navigator. */
export type ScreenName = Exclude<AnyRoute, NavigatorName>;

/**
 * What the routes take; one that isn't named takes nothing. A feature adds the routes that only it opens
 * from its own table of screens.
 */
export interface RouteParams {
  [SCREEN_ID.LOGIN]: {
    initConfigError?: 'ServerError' | 'NetworkError' | 'StatusError';
    errToastMsg?: string;
  };
  [SCREEN_ID.TWO_FACTOR_AUTHENTICATION]: { type?: 'AUTH' | 'FORGOTPASSWORD'; userID?: string };
  [SCREEN_ID.OTP_AUTH]: { phoneNumber: string };
  [SCREEN_ID.RESET_PASSWORD_NEW]: { currentPassword: string };
  [SCREEN_ID.FINGERPRINT_SCREEN]: FingerprintParams;
  [SCREEN_ID.LOGIN_VIA_F_OR_M]: FingerprintParams;
  [SCREEN_ID.FINGERPRINT_DRELM_SECURE]: FingerprintParams;
  [SCREEN_ID.MPIN]: MpinParams;
  [SCREEN_ID.MPIN_SETTINGS]: MpinParams;
  [SCREEN_ID.WATCHLIST]: { updatedWatchlist?: boolean; tabBarVisible?: boolean };
  [SCREEN_ID.ORDERS_BASE]: {
    /** Without one, the page that the client left. */
    page?: typeof SCREEN_ID.REGULAR_ORDERS | typeof SCREEN_ID.BASKET_ORDER | typeof SCREEN_ID.ESIP;
    /** The regular page shows all orders, whichever status it was left at. */
    resetOrderBook?: boolean;
    sipSection?: SipSection;
  };
  [SCREEN_ID.ESIP_ORDERPAD]: EsipOrderpadParams;
  [SCREEN_ID.ORDERPAD]: {
    draft: OrderDraft;
    /** The client has authorised the sale on the depository's page. */
    authorised?: boolean;
  };
  [SCREEN_ID.EDIS_WEB]: EdisParams;
  [SCREEN_ID.EDIS_AUTH_BASKET_ORDER]: EdisParams;
  [SCREEN_ID.BASE_QUOTE]: { symbol: SymbolRecord; exch: string };
  [SCREEN_ID.BASE_PEER_COMPARISON]: { symbol: SymbolRecord };
  [SCREEN_ID.EVENTS]: { symbol: SymbolRecord };
  [SCREEN_ID.COMPANY_DETAILS]: { details: CorporateActionRecord; symbol?: SymbolRecord };
  [SCREEN_ID.SYMBOL_ADD_DELETE]: { watchlistName: string };
  [SCREEN_ID.ALERT]: { symbol: SymbolRecord; alert?: never } | { alert: AlertRecord; symbol?: never };
}

interface EdisParams {
  sales: EdisApproval[] | 'all';
}

export interface FingerprintParams {
  type?: 'CREATE' | 'ENTER';
  loginStatus?: boolean;
  fromDrelmSecure?: boolean;
  enableDisable?: boolean;
  comp?: string;
}

export interface MpinParams {
  type: 'CREATE' | 'ENTER';
  fromDrelmSecure?: boolean;
  changeMpin?: boolean;
  enableDisableMpin?: boolean;
  loginStatus?: boolean;
  fplogin?: boolean;
}

export type ParamsOf<Name extends ScreenName> = Name extends keyof RouteParams
  ? RouteParams[Name]
  : undefined;

/** A feature's screens. Each is named inside a function, so that its code runs when it's first opened. */
export type ScreenTable = Partial<Record<ScreenName, () => ComponentType>>;

/** The navigators between the root and a screen, outermost first. */
export function pathTo(screen: ScreenName): string[] {
  const path: string[] = [screen];
  for (;;) {
    const parent = Object.entries(ROUTE_TREE).find(([, routes]) =>
      (routes as readonly string[]).includes(path[0] ?? ''),
    );
    if (!parent) return path;
    path.unshift(parent[0]);
  }
}
