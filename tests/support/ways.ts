/*
 * Holds, as data, the steps that lead from the watchlist to a screen and the text that proves the
 * arrival. The constants are step lists that build on one another: a longer one copies a shorter
 * one's steps to its front, so a change to an early one, such as the quote, reaches whatever
 * starts with it. `way` joins such lists into an entry of `WAYS`. `open` in walk.ts then runs an
 * entry's steps in order, waits for its text, and at last for the progress bars to go; it reads
 * neither the route nor the call.
 */
import type { ClientKind } from '@sandbox/clients/accounts';
import { SCREEN_ID as ID } from '@/constants/screens';
import { URL_PATHS as PATH } from '@/constants/urlPaths';
import type { ScreenName } from '@/services/routes';
import { fill, menu, type Name, pick, type Step, see, seeAll, steps, tab, tap } from './steps';

/**
 * `open` fails when a step or the text isn't found in time, so between two ways the app must be
 * brought back to the watchlist, for which walk.ts has `goHome`.
 */
export interface Way {
  /**
   * Not unique: the quote and its tabs share `ID.BASE_QUOTE`, for example. Only the key in `WAYS`
   * tells such entries apart.
   */
  route: ScreenName;
  /** Starting on the watchlist. The last step opens the screen. */
  steps: Step[];
  /** A text on the screen, if possible from the reply. */
  shows: Name;
  /** The call without which the screen is empty. */
  loads?: string;
  /** The kind of client that is needed. Default: plain. */
  clientKind?: ClientKind;
}

/**
 * Takes a list of step lists, because `tap`, `see` and the other helpers return a list even for
 * one step; `steps` flattens them by one level and keeps their order. An entry that needs a client
 * kind but names no call must pass undefined in the call's place, as the depository ones do.
 */
const way = (
  route: ScreenName,
  walk: Step[][],
  shows: Name,
  loads?: string,
  clientKind?: ClientKind,
): Way => ({
  route,
  steps: steps(...walk),
  shows,
  loads,
  clientKind,
});

/**
 * A pattern, since a string would have to be the row's full name. If several buttons match, `walk`
 * taps the first.
 */
const quote = tap(/^ARUNVI/);
/**
 * The `see` step makes the following taps wait until the quote's content is there. The plain
 * `quote` entry does without it, because its own text is the same one.
 */
const loadedQuote = steps(quote, see('Key Stats'));
const financials = steps(loadedQuote, tab('Financials'), see('About Company'));
/**
 * Five steps by now: tap the row, see Key Stats, tap the Financials tab, see About Company, tap
 * the button. The tabs of the statements screen add theirs after these.
 */
const statements = steps(financials, tap('See All Key Financials'));
/**
 * Two button taps in this order: the first name opens the way to the second.
 */
const peers = steps(loadedQuote, tap('Advance Options', 'Compare with Peer'));
const events = steps(loadedQuote, tap('See All Events'));
/**
 * Two steps: the Menu button, then the entry, which is tapped as a menu item and not as a button.
 */
const baskets = menu('Basket Orders');
const basket = steps(baskets, tap(/^Long term/));
/**
 * Waits for a symbol of the basket, so that the editor, the search and the item are opened only
 * after its content has arrived. It depends on the sandbox's basket containing this symbol.
 */
const loadedBasket = steps(basket, see('GIRIVANT'));
const sips = menu('SIPs');
const portfolio = tab('Portfolio');
const markets = tab('Markets');
const funds = menu('Funds');
/**
 * The amount comes back in the name of the button that `checkout` taps, 'ADD ₹ 500', which must
 * match in full. Change both together.
 */
const payment = steps(funds, tap('ADD FUNDS'), fill('Amount to Transfer', '500'), tap('PROCEED'));
const settings = menu('Settings');
/**
 * Three taps: Menu, Reports, then the title, which must be the menu item's full name. Unlike in
 * `way`, the call is required, and the client kind is left at the default.
 */
const report = (route: ScreenName, title: string, shows: Name, loads: string) =>
  way(route, [menu('Reports', title)], shows, loads);
/**
 * The whole text must be digits and commas with exactly two decimals: '1,234.50' matches, while
 * '-1,234.50', '1,234.5' and '₹ 1,234.50' don't. One such figure in sight is enough.
 */
const AMOUNT = /^[\d,]+\.\d\d$/;
/**
 * Exactly two digits and nothing else: '07' matches, but '7' and '07 Apr' don't.
 */
const DAY = /^\d\d$/;
/**
 * Tied only to the end of the text, so anything may precede the last digit before the bracket. In
 * '12.35 (+1.20%)' the match starts at the 5, takes the optional space, and ends with the
 * percentage; '12.35 (1.20)' fails for want of the percent sign.
 */
const PRICE_CHANGE = /\d ?\([-+\d.]+%\)$/;

/**
 * How to open every screen after the login, and each tab that loads its own data. Tabs keep their last page, so the
 * order matters when a test opens all of them with one client.
 */
export const WAYS = {
  'order of symbols': way(ID.SYMBOL_ADD_DELETE, [see('ARUNVI'), tap('Edit symbols')], 'Done'),
  'new watchlist': way(
    ID.CREATE_WATCHLIST,
    [tap('MY WATCHLIST', 'Create Watchlist')],
    /^Please provide relevant name/,
  ),
  'watchlist editor': way(ID.DELETE_WATCHLIST, [tap('MY WATCHLIST', 'Edit Watchlist')], 'NEW IDEAS'),

  quote: way(ID.BASE_QUOTE, [quote], 'Key Stats', PATH.GET_QUOTE_SYMBOLS),
  depth: way(ID.BASE_QUOTE, [loadedQuote, tab('Depth')], 'BID'),
  'option chain': way(ID.BASE_QUOTE, [loadedQuote, tab('F&O')], /^Strike/, PATH.GET_OPTIONCHAIN),
  'company news': way(ID.BASE_QUOTE, [loadedQuote, tab('News')], 'RESULT', PATH.GET_NEWS_QUOTES),
  financials: way(ID.BASE_QUOTE, [loadedQuote, tab('Financials')], 'About Company'),
  shareholding: way(
    ID.BASE_QUOTE,
    [loadedQuote, tab('Shareholding Pattern')],
    'Mutual Funds',
    PATH.SHARE_HOLDING_EQUITY,
  ),
  statements: way(ID.FINANCIALS, [statements], 'Margins', PATH.GET_KEY_RATIO),
  'profit and loss': way(ID.FINANCIALS, [statements, tab(ID.PROFIT_LOSS)], AMOUNT, PATH.GET_PROFIT_LOSS),
  'balance sheet': way(ID.FINANCIALS, [statements, tab(ID.BALANCE_SHEET)], AMOUNT, PATH.GET_BALANCE_SHEET),
  'company results': way(ID.FINANCIALS, [statements, tab(ID.RESULT)], AMOUNT, PATH.GET_RESULTS_FINANCIALS),
  peers: way(ID.BASE_PEER_COMPARISON, [peers], 'UDAYANTA', PATH.PEER_COMPARISON_RATIOS),
  'key parameters of peers': way(
    ID.BASE_PEER_COMPARISON,
    [peers, tab('Key Parameters')],
    /^MARKET CAP/,
    PATH.PEER_COMPARISON_KEY_PARAMETERS,
  ),
  'performance of peers': way(
    ID.BASE_PEER_COMPARISON,
    [peers, tab('Performance')],
    '5Y',
    PATH.PEER_COMPARISON_PERFORMANCE,
  ),
  events: way(ID.EVENTS, [events], 'more', PATH.ALL_EVENTS),
  announcement: way(ID.COMPANY_DETAILS, [events, see('ALL'), tap('more')], 'Company Announcement'),

  'order pad': way(ID.ORDERPAD, [loadedQuote, tap('BUY')], /^Approx margin/, PATH.ORDERPAD_EXCH_DETAILS),
  'depository, for a sale': way(
    ID.EDIS_WEB,
    [loadedQuote, tap('SELL'), see(/^Approx margin:\s₹\s\d/), tap('SELL', 'SELECT & PROCEED', 'ENTER T-PIN')],
    'EDIS',
    undefined,
    'noPOA',
  ),
  'order book': way(ID.ORDERS_BASE, [tab('Orders')], 'PRITHVAK', PATH.ORDER_BOOK),

  baskets: way(ID.ORDERS_BASE, [baskets], 'Long term', PATH.LIST_BASKETS),
  basket: way(ID.BASKET, [basket], 'EXECUTE', PATH.LIST_BASKET_SYMBOLS),
  'basket editor': way(ID.BASKET_EDIT, [loadedBasket, tap('Edit')], 'DELETE BASKET'),
  'basket search': way(ID.BASKET_STOCKS_SEARCH, [loadedBasket, tap('Add Stocks to Basket')], 'Cancel'),
  'basket item': way(
    ID.BASKET_STOCK_INFO,
    [loadedBasket, tap(/ARUNVI/, 'MODIFY')],
    /^Approx margin/,
    PATH.ORDERPAD_EXCH_DETAILS_V3,
  ),
  'depository, for a basket': way(
    ID.EDIS_AUTH_BASKET_ORDER,
    [baskets, tap(/^Rebalance/, 'EXECUTE', 'Authorize')],
    'EDIS',
    undefined,
    'noPOA',
  ),

  SIPs: way(ID.ORDERS_BASE, [sips], 'Active (3)', PATH.ESIP_ORDERBOOK),
  'SIP search': way(ID.SIP_STOCK_SEARCH, [sips, tap('New SIPs')], 'Cancel'),
  'SIP form': way(ID.ESIP_ORDERPAD, [loadedQuote, tap('Advance Options', 'Create SIPs')], 'START SIP'),
  instalments: way(
    ID.ESIP_TRANSACTIONS,
    [sips, tap(/GIRIVANT/, 'Transaction Details')],
    'Instalment 1 executed',
    PATH.ESIP_TRANSACTION_DETAILS,
  ),

  holdings: way(ID.PORTFOLIO_BASE, [portfolio], /^RATNAKSHI/, PATH.ORDER_HOLDINGS),
  discrepancies: way(
    ID.PORTFOLIO_BASE,
    [portfolio, tap(/UPDATE NOW/)],
    'ADD TRADE',
    PATH.DISCREPANCY_HOLDINGS,
  ),
  positions: way(ID.PORTFOLIO_BASE, [portfolio, tab(/^Positions/)], /^KAVINDRO/, PATH.ORDER_POSITIONS),
  'sell authorisation': way(
    ID.SELL_STOCK_AUTHORISE,
    [portfolio, tap('AUTHORISE NOW')],
    'SELECT & PROCEED',
    undefined,
    'noPOA',
  ),

  markets: way(ID.MARKET, [markets], 'See All Indices', PATH.MARKET_INDICES),
  movers: way(ID.MARKET_MOVERS, [markets, seeAll('Market Movers')], PRICE_CHANGE, PATH.TOP_GAINERS_ALL),
  indices: way(ID.ALL_INDICES, [markets, seeAll('Indices')], 'DHRUVA MIDCAP', PATH.MARKET_ALLINDICES),
  'corporate actions': way(
    ID.CORPORATE_ACTIONS,
    [markets, seeAll('Corporate Actions')],
    'Ex-Date',
    PATH.CORPORATE_ACTIONS,
  ),
  results: way(ID.RESULTS, [markets, seeAll('Results')], PRICE_CHANGE, PATH.RESULTS),
  'FII and DII': way(ID.FIIDII, [markets, seeAll('FII/DII')], 'FII OPTION', PATH.FIIDII_ALL),
  'open interest': way(
    ID.OI_ANALYSIS,
    [markets, tab('Derivatives'), seeAll('OI Analysis')],
    'Open Interest',
    PATH.OIANALYSIS_ALL,
  ),
  rollover: way(
    ID.ROLLOVER,
    [markets, tab('Derivatives'), seeAll('Rollover Analysis')],
    'Roll Cost',
    PATH.ROLLOVER_ALL,
  ),
  news: way(ID.NEWS_BASE, [menu('News')], /^\d\d:\d\d [AP]M$/, PATH.MARKET_NEWS),
  research: way(ID.RESEARCH, [tab('Research')], 'Entry Price', PATH.RESEARCH),

  margin: way(ID.MARGIN_REPORT, [menu('Margin')], 'Funds available for trading', PATH.MARGIN_REPORT),
  funds: way(ID.FUNDS_BASE, [funds], '₹ 5,00,000.00'),
  'amount to add': way(ID.ADD_FUNDS, [funds, tap('ADD FUNDS')], /^Margin Available :/),
  'way to pay': way(ID.PAYMENT_MODE, [payment], 'NET BANKING', PATH.FUND_BANK_LIST_AND_MODES),
  'bank transfer': way(
    ID.NEFT_TRANSFER,
    [payment, tap('NEFT / RTGS / IMPS')],
    'BNYN0000060',
    PATH.GET_BENEFICIARY_DETAILS,
  ),
  checkout: way(ID.PAYMENT, [payment, pick('NET BANKING'), tap('ADD ₹ 500')], 'Cancel payment'),
  withdrawal: way(
    ID.TRANSFER_FUNDS,
    [funds, tap('WITHDRAW FUNDS')],
    'Withdrawable',
    PATH.FUND_WITHDRAWABLE_AMOUNT,
  ),
  'funds history': way(
    ID.TRANSACTION_HISTORY,
    [funds, tap('TRANSACTION HISTORY')],
    /^[-+]\s₹/,
    PATH.FUND_VIEW_TRANSACTION,
  ),

  alerts: way(ID.ALERT_BASE, [menu('Alerts')], /^LTP is Less Than/, PATH.LIST_ALERT),
  'alert search': way(ID.SEARCH_ALERT, [tap('Alerts', 'ADD ALERT')], 'Cancel'),
  'alert form': way(
    ID.ALERT,
    [loadedQuote, tap('Advance Options', 'Add Alert')],
    'Last Traded Price',
    PATH.ALERT_FILTER,
  ),

  ledger: report(ID.LEDGER_REPORT, 'Ledger Report', /bill of the day/, PATH.LEDGER_REPORT),
  'portfolio report': report(
    ID.PORTFOLIO_REPORT,
    'Portfolio Report',
    'Purchase Value',
    PATH.PORTFOLIO_REPORT,
  ),
  'holdings report': report(ID.HOLDINGS_REPORT, 'Holdings Report', 'ARUNVI', PATH.HOLDINGS_REPORT),
  realised: report(ID.REALISEDPL_REPORT, 'Realised P&L Report', 'Net Realised P&L', PATH.REALISEDPL_REPORT),
  unrealised: report(ID.UNREALISEDPL_REPORT, 'Unrealised P&L Report', 'ARUNVI', PATH.UNREALISEDPL_REPORT),
  tax: report(ID.TAX_REPORT, 'Tax Report', /^Total Tax Amount/, PATH.TAX_REPORT),
  statement: report(ID.TRANSACTION_REPORT, 'Transaction Statement', 'JYOTVARI', PATH.TRANSACTION_REPORT),
  'contract notes': report(ID.CONTRACT_NOTE, 'Contract Notes', DAY, PATH.CONTRACT_NOTE),
  'sauda bills': report(ID.SAUDA_BILLS, 'Sauda Bills', DAY, PATH.SAUDA_BILLS),

  settings: way(ID.SETTINGS_BASE, [settings], 'Dark'),
  password: way(ID.CHANGE_PASSWORD, [settings, tap('Change Password')], 'SAVE CHANGES'),
  'secure access': way(ID.DRELM_SECURE, [settings, tap('Drelm Secure')], 'Notification'),
  IPO: way(ID.IPO, [menu('IPO')], 'IPO', PATH.IPO),
  pledge: way(ID.PLEDGE, [menu('Pledge')], 'Pledge', PATH.PLEDGE),
  help: way(ID.HELP_SUPPORT_WEBPAGE, [menu('Help & Support')], 'Close'),
  profile: way(ID.PROFILE_EDIT, [menu('Profile')], /Profile/, PATH.MY_PROF_LINK),

  // Last, since the app stays on the other list.
  watchlist: way(ID.WATCHLIST, [tap('MY WATCHLIST'), pick('FUTURES')], 'DHRUVA BANK', PATH.GET_SYMBOLS),
} satisfies Record<string, Way>;
