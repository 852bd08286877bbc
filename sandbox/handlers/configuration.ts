/*
 * Builds the app's configuration as a list of keys and text values: messages, timeouts, limits,
 * links and whatever the features add. Page links and feed hosts depend on the call's context, so
 * the list is put together anew for each call. All sources end in one map, where a later value
 * replaces an earlier one with the same key.
 */
import type { CallContext } from '@sandbox/answer';
import type { Feature } from '@sandbox/feature';
import { feedHosts } from '@sandbox/feed/feedAddresses';
import { SESSION_MINUTES } from '@sandbox/market/market';
import { CONFIG_MESSAGES_KEY } from '@/constants/configKeys';
import type { ConfigEntry } from '@/services/session/sessionCalls';

/** Texts of lists and views that have nothing to show. */
const TEXTS = {
  SESSION_EXPIRED: 'Your session has expired. Please log in again.',
  REQUEST_FAILED: 'We could not load this. Please try again.',
  WATCHLIST_SYMBOLS_TEXT: 'Search for a symbol to add it to this watchlist.',
  EMPTYORDERS_ALL: 'You have placed no orders today.',
  EMPTYORDERS_PENDING: 'You have no pending orders.',
  EMPTYORDERS_EXECUTED: 'None of your orders has been executed today.',
  EMPTYORDERS_CANCELLED: 'You have no cancelled or rejected orders.',
  EMPTYORDERS_GTC: 'You have no good-till orders.',
  EMPTY_HOLDINGS: 'You have no holdings yet.',
  EMPTY_PORT_TODAYS: 'You have no positions today.',
  EMPTY_PORT_DERIVATIVE: 'You have no open derivative positions.',
  EMPTY_RESEARCH_EQ: 'There are no equity calls at the moment.',
  EMPTY_RESEARCH_DER: 'There are no derivative calls at the moment.',
  EMPTY_RESEARCH_CUR: 'There are no currency calls at the moment.',
  EMPTY_RESEARCH_COM: 'There are no commodity calls at the moment.',
  EMPTY_TRANSACTION_HISTORY: 'You have made no transfers yet.',
  EMPTY_RPT_PORTFOLIO: 'There is nothing in your portfolio yet.',
  EMPTY_RPT_HOLDINGS: 'You held no securities on this date.',
};

/**
 * Several report keys share each of these texts, so an edit here changes the message in more than
 * one segment.
 */
const NO_ENTRIES = 'There are no entries for the chosen dates.';
const NO_TRADES = 'You made no trades on the chosen dates.';
const NOTHING_CLOSED = 'You closed no positions on the chosen dates.';
/**
 * Open positions are those of the present, so this text mentions no dates, unlike its neighbours.
 */
const NOTHING_OPEN = 'You have no open positions in this segment.';
const NO_DOCUMENTS = 'There are no documents for the chosen dates.';

/**
 * Spread into the typed table in `configuration` together with `TEXTS`. A key of the app's table
 * that is missing from both, and from the values written there, is a type error.
 */
const REPORT_TEXTS = {
  EMPTY_RPT_LDGR_EQ: NO_ENTRIES,
  EMPTY_RPT_LDGR_COM: NO_ENTRIES,
  EMPTY_PL_RPT_EQ: NOTHING_CLOSED,
  EMPTY_PL_RPT_DER: NOTHING_CLOSED,
  EMPTY_PL_RPT_CUR: NOTHING_CLOSED,
  EMPTY_PL_RPT_COM: NOTHING_CLOSED,
  EMPTY_URPL_RPT_EQ: NOTHING_OPEN,
  EMPTY_URPL_RPT_DER: NOTHING_OPEN,
  EMPTY_URPL_RPT_CUR: NOTHING_OPEN,
  EMPTY_URPL_RPT_COM: NOTHING_OPEN,
  EMPTY_TAX_EQ: NOTHING_CLOSED,
  EMPTY_TAX_DER: NOTHING_CLOSED,
  EMPTY_TAX_CUR: NOTHING_CLOSED,
  EMPTY_TAX_COM: NOTHING_CLOSED,
  EMPTY_TRSTMNT_EQ: NO_TRADES,
  EMPTY_TRSTMNT_COM: NO_TRADES,
  EMPTY_CN_EQ: NO_DOCUMENTS,
  EMPTY_CN_COM: NO_DOCUMENTS,
  EMPTY_SB_EQ: NO_DOCUMENTS,
  EMPTY_SB_DER: NO_DOCUMENTS,
  EMPTY_SB_CUR: NO_DOCUMENTS,
};

/**
 * These names are sent as they stand, without a lookup in `CONFIG_MESSAGES_KEY`, so renaming one
 * changes the key that the app receives.
 */
const REPORT_NOTES = {
  EqToolTipMsg:
    'Brokerage, STT, exchange fees, stamp duty and GST on the trades that you closed, first in first out.',
  ComdtyToolTipMsg: 'Brokerage, CTT, exchange fees, stamp duty and GST on the contracts that you closed.',
};

export function configuration(context: CallContext, features: readonly Feature[]): ConfigEntry[] {
  // `base` is put before each page link, so the links lead back through the address that belongs
  // to this call.
  const { base, broker } = context;
  // Typed by the app's own table, so that no key it asks for is forgotten here.
  const values: Record<keyof typeof CONFIG_MESSAGES_KEY, string> = {
    ...TEXTS,
    ...REPORT_TEXTS,
    HTTP_TIMEOUT: '10000',
    TCP_RECONNECTION_TIME: '2000',
    TCP_CONNECT_TIMEOUT: '5000',
    POSITION_TIMER: '5000',
    OTP_TIMEOUT: '30',
    WFH_LINKS: feedHosts(context).join(','),
    WFH_PORT: String(broker.priceFeed.port),
    MAX_SYMBOLS_COUNT: '50',
    MAX_WATCHLIST_COUNT: '10',
    MAX_BASKET_SYMBOL_COUNT: '20',
    MAX_BASKET_COUNT: '10',
    TERMS_AND_CONDITION_LINK: `${base}/pages/terms`,
    OPEN_AN_ACCOUNT: `${base}/pages/open-account`,
    HELP_SUPPORT: `${base}/pages/help`,
    DRELM_SECURE_LINK: `${base}/pages/secure-login`,
  };
  // The table above is keyed by the names in the app's code, while the app looks entries up by the
  // values behind those names. Each name is exchanged for its value here.
  const named = Object.entries(values).map(
    ([name, value]) => [CONFIG_MESSAGES_KEY[name as keyof typeof CONFIG_MESSAGES_KEY], value] as const,
  );
  // The app asks for these by their text: notes to the reports, and the minutes in each market's day.
  const others = Object.entries({ ...REPORT_NOTES, ...SESSION_MINUTES });
  // A feature without a `configuration` method contributes nothing.
  const ofFeatures = features.flatMap((feature) => Object.entries(feature.configuration?.(context) ?? {}));
  // The order of the three groups sets their rank: an entry of a feature replaces a named or other
  // one with the same key, and a later feature replaces an earlier one. No key is sent twice.
  const entries = new Map<string, string | number>([...named, ...others, ...ofFeatures]);
  // Numbers are turned into text here, so 30 goes out as `30` in quotes.
  return [...entries].map(([key, value]) => ({ key, value: String(value) }));
}
