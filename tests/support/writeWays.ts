import { expect } from '@playwright/test';
import type { ClientKind } from '@sandbox/clients/accounts';
import type { describeBooks } from '@sandbox/handlers/books';
import { ALERT_MESSAGES } from '@/constants/messages';
import { URL_PATHS as PATH } from '@/constants/urlPaths';
import { fill, menu, type Step, see, steps, tab, tap } from './steps';
import { WAYS, type Way } from './ways';

type Books = ReturnType<typeof describeBooks>;

interface Write {
  path: string;
  /** Starting on the watchlist. The last step sends the call. */
  steps: Step[];
  /** Steps that must run once before, so that there is something to change. */
  before?: Step[];
  clientKind?: ClientKind;
  /** The text after a refusal. Default: the server's message. */
  refused?: string;
  /** The call that loads the rows that this changes, or a pattern for several. */
  reads?: string;
  /** From where a success leads to the rows. Not needed if the client is there already. */
  toRows?: Step[];
  /** The rows stay in sight if they can't be loaded again, because a write starts from the newest list anyway. */
  keepsRows?: boolean;
  /** Can be repeated without harm. */
  mayRepeat?: boolean;
  /** Checks that the books have the change exactly once. */
  booked?(before: Books, after: Books): void;
}

const on = ({ steps: walk, shows }: Way) => steps(walk, see(shows));
const write = (path: string, walk: Step[][], rest?: Partial<Write>): Write => ({
  path,
  steps: steps(...walk),
  ...rest,
});
const IN_ORDER_BOOK = { reads: PATH.ORDER_BOOK, toRows: tab('Orders') };
const IN_WATCHLISTS = { reads: '/Watchlist/Get*/*', keepsRows: true };
const adds = (count: number): Partial<Write> => ({
  ...IN_ORDER_BOOK,
  // So that there are old rows.
  before: on(WAYS['order book']),
  booked(before, after) {
    expect(after.orders.slice(before.orders.length).filter(({ leg }) => !leg)).toHaveLength(count);
  },
});

const priced = see(/^Approx margin:\s₹\s[1-9]/);
const pad = steps(WAYS['order pad'].steps, priced);
const confirm = tap('BUY', 'CONFIRMATION');
const order = (row: RegExp, ...buttons: string[]) => steps(tab('Orders'), tap(row, ...buttons));
const modify = (row: RegExp) => steps(order(row, 'MODIFY'), see(/^Approx margin/));
const repeat = (row: RegExp) => steps(order(row, 'REPEAT ORDER'), see(/^Approx margin/));
const send = tap(/^(BUY|SELL)$/, 'CONFIRMATION');
const GOOD_TILL = /CHITRANK.*GTC/;
const BRACKET = /HARSHADRI.*TARGET/;
const COVER = /PENDING SELL.*LAVANYOM.*COVER/;
const sip = (symbol: RegExp, ...buttons: string[]) => steps(menu('SIPs'), tap(symbol, ...buttons));
const alert = (rule: RegExp, ...buttons: string[]) => steps(tap('Alerts', rule, ...buttons));
const withdrawal = steps(on(WAYS.withdrawal), fill('Amount to Withdraw', '1500'), tap('PROCEED'));

/** How to send every write. Deposits aren't included, since they have their own tests. */
export const WRITES: Record<string, Write> = {
  'a new order': write(PATH.NEW_ORDER, [pad, confirm], adds(1)),
  'a new good-till order': write(
    PATH.GTC_NEW_ORDER,
    [pad, tab('GTC'), fill('Target Price', '1500'), confirm],
    adds(1),
  ),
  'a repeated bracket order': write(PATH.BRACKET_NEW_ORDER, [repeat(/EXECUTED BUY.*HARSHADRI/), send], {
    ...adds(1),
    before: steps(order(BRACKET, 'EXIT', 'YES'), see('OK')),
  }),
  'a repeated cover order': write(PATH.NEW_COVER_ORDER, [repeat(/EXECUTED BUY.*LAVANYOM/), send], {
    ...adds(1),
    before: steps(order(COVER, 'EXIT', 'YES'), see('OK')),
  }),
  'a modified order': write(PATH.MODIFY_ORDER, [modify(/BHAVYOM/), fill('Quantity', '2'), send], adds(0)),
  'a modified good-till order': write(
    PATH.GTC_MODIFY_ORDER,
    [modify(GOOD_TILL), fill('Quantity', '4'), send],
    IN_ORDER_BOOK,
  ),
  'a modified bracket order': write(PATH.BRACKET_MODIFY_ORDER, [modify(BRACKET), send], IN_ORDER_BOOK),
  'a modified cover order': write(PATH.MODIFY_COVER_ORDER, [modify(COVER), send], IN_ORDER_BOOK),
  'a cancelled order': write(PATH.CANCEL_ORDER, [order(/BHAVYOM/, 'CANCEL', 'YES')], {
    reads: PATH.ORDER_BOOK,
  }),
  'a cancelled good-till order': write(PATH.GTC_CANCEL_ORDER, [order(GOOD_TILL, 'CANCEL', 'YES')], {
    reads: PATH.ORDER_BOOK,
  }),
  'the exit from a bracket order': write(PATH.BRACKET_CANCEL_ORDER, [order(BRACKET, 'EXIT', 'YES')], {
    reads: PATH.ORDER_BOOK,
  }),
  'the exit from a cover order': write(PATH.CANCEL_COVER_ORDER, [order(COVER, 'EXIT', 'YES')], {
    reads: PATH.ORDER_BOOK,
  }),
  'a converted position': write(
    PATH.CONVERT_POSITION,
    [on(WAYS.positions), tap(/^RAJVANTI/, 'CONVERT'), see('Convert Product Type'), tap('CONVERT')],
    { reads: PATH.ORDER_POSITIONS },
  ),
  'a new T-PIN': write(
    PATH.GENERATE_TPIN,
    [on(WAYS['sell authorisation']), tap('SELECT & PROCEED', 'GENERATE T-PIN')],
    { mayRepeat: true, clientKind: 'noPOA' },
  ),
  'declared trades': write(
    PATH.RESOLVE_DISCREPANCY,
    [
      WAYS.discrepancies.steps,
      tap('ADD TRADE'),
      fill('Quantity', '30'),
      fill('Enter Price', '100'),
      tap('Enter Date', 'Done', 'SUBMIT'),
    ],
    { reads: PATH.DISCREPANCY_HOLDINGS },
  ),
  'edited trades': write(
    PATH.MODIFY_DISCREPANCY,
    [WAYS.discrepancies.steps, tap('EDIT'), fill('Quantity', '10'), tap('SUBMIT')],
    { reads: PATH.DISCREPANCY_HOLDINGS },
  ),

  'an executed basket': write(PATH.PLACE_BASKET_ORDER, [WAYS.basket.steps, tap('EXECUTE')], {
    ...adds(3),
    toRows: [],
  }),
  'a new basket': write(
    PATH.CREATE_BASKET_ORDER,
    [WAYS.baskets.steps, tap('New Basket'), fill('Basket Name', 'Pension'), tap('CREATE BASKET')],
    { reads: '/Basket/List*/*' },
  ),
  'a new basket item': write(
    PATH.UPDATE_BASKET_SYMBOL,
    [
      WAYS['basket search'].steps,
      fill('Add Stocks to Basket', 'BHAVYOM'),
      tap(/^BHAVYOM NSE [A-Z]/, 'ADD BUY'),
      priced,
      tap('BUY'),
    ],
    { reads: PATH.LIST_BASKET_SYMBOLS },
  ),
  'a changed basket item': write(
    PATH.UPDATE_BASKET_SYMBOL,
    [on(WAYS['basket item']), fill('Quantity', '4'), tap('BUY')],
    { reads: PATH.LIST_BASKET_SYMBOLS },
  ),
  'a cloned basket item': write(PATH.UPDATE_BASKET_SYMBOL, [on(WAYS.basket), tap(/ARUNVI/, 'CLONE')], {
    reads: PATH.LIST_BASKET_SYMBOLS,
    refused: ALERT_MESSAGES.BASKET_CLONE_ERROR_MSG,
  }),
  'a renamed basket': write(
    PATH.RENAME_BASKET,
    [on(WAYS['basket editor']), fill('Basket Name', 'Pension'), tap('Save')],
    { reads: PATH.LIST_BASKET_SYMBOLS, keepsRows: true },
  ),
  'a deleted basket': write(PATH.DELETE_BASKET, [WAYS['basket editor'].steps, tap('DELETE BASKET', 'YES')], {
    reads: PATH.LIST_BASKETS,
  }),

  'a new SIP': write(PATH.PLACE_ESIP_ORDER, [WAYS['SIP form'].steps, tap('START SIP', 'CONFIRM ORDER')], {
    reads: PATH.ESIP_ORDERBOOK,
  }),
  'a modified SIP': write(
    PATH.MODIFY_ESIP_ORDER,
    [sip(/TEJASVAR/, 'MODIFY'), fill('Investment Quantity', '9'), tap('SUBMIT SIP', 'CONFIRM ORDER')],
    { reads: PATH.ESIP_ORDERBOOK },
  ),
  'a paused SIP': write(PATH.PAUSE_ESIP_ORDER, [sip(/ARUNVI/, 'PAUSE', 'YES')], {
    reads: PATH.ESIP_ORDERBOOK,
  }),
  'a resumed SIP': write(PATH.RESUME_ESIP_ORDER, [sip(/GIRIVANT/, 'RESUME', 'YES')], {
    reads: PATH.ESIP_ORDERBOOK,
  }),
  'a deleted SIP': write(PATH.DELETE_ESIP_ORDER, [sip(/ISHANYOM/, 'DELETE', 'YES')], {
    reads: PATH.ESIP_ORDERBOOK,
  }),

  'a withdrawal': write(PATH.FUND_WITHDRAW, [withdrawal], {
    reads: PATH.FUND_WITHDRAWABLE_AMOUNT,
    booked: (_, { funds }) => expect(funds.withdrawing).toBe(150_000),
  }),
  'a cancelled withdrawal': write(
    PATH.CANCEL_WITHDRAW_TRANSACTION,
    [on(WAYS.withdrawal), tap('CANCEL REQUEST')],
    {
      reads: PATH.FUND_WITHDRAWABLE_AMOUNT,
      before: steps(withdrawal, see('Under Process')),
      booked: (_, { funds }) => expect(funds.withdrawing).toBe(0),
    },
  ),

  'a new alert': write(
    PATH.ADD_ALERT,
    [
      on(WAYS['alert form']),
      // Cleared first, so that the first live price isn't filled in while typing.
      fill('Value', ''),
      fill('Value', '9000'),
      tap('CREATE ALERT'),
    ],
    { reads: PATH.LIST_ALERT, toRows: steps(see('Key Stats'), tap('Back', 'Alerts')) },
  ),
  'a modified alert': write(
    PATH.MODIFY_ALERT,
    [alert(/LTP is Less Than/, 'EDIT'), fill('Note (optional)', 'Hedge'), tap('MODIFY ALERT')],
    { reads: PATH.LIST_ALERT },
  ),
  // The rule is compared with the live price.
  'an enabled alert': write(
    PATH.ENABLE_ALERT,
    [tap('Alerts'), see(/^[1-9][\d,]*\.\d\d$/), tap(/LTP is Less Than/, 'ENABLE')],
    {
      reads: PATH.LIST_ALERT,
      before: steps(alert(/LTP is Less Than/, 'DISABLE'), see(/stock alert disabled$/)),
    },
  ),
  'a deleted alert': write(PATH.DELETE_ALERT, [alert(/LTP is Less Than/, 'DELETE', 'Delete')], {
    reads: PATH.LIST_ALERT,
  }),

  'a saved watchlist': write(
    PATH.UPDATE_WATCHLIST,
    [WAYS['order of symbols'].steps, tap(/^Remove /, 'Done')],
    IN_WATCHLISTS,
  ),
  'a holding added to a watchlist': write(
    PATH.UPDATE_WATCHLIST,
    [on(WAYS.holdings), tap(/^TEJASVAR.* LTP /, 'Add Watchlist', 'MY WATCHLIST')],
    IN_WATCHLISTS,
  ),
  'a new watchlist': write(
    PATH.CREATE_WATCHLIST,
    [WAYS['new watchlist'].steps, fill('Enter Watchlist Name', 'Banks'), tap('Add', 'Done')],
    IN_WATCHLISTS,
  ),
  'a renamed watchlist': write(
    PATH.RENAME_WATCHLIST,
    [
      WAYS['watchlist editor'].steps,
      tap('Rename NEW IDEAS'),
      fill('Watchlist name', 'Old ideas'),
      tap('Save name'),
    ],
    IN_WATCHLISTS,
  ),
  'a deleted watchlist': write(
    PATH.DELETE_WATCHLIST,
    [WAYS['watchlist editor'].steps, tap(/^Delete /, 'DELETE')],
    IN_WATCHLISTS,
  ),

  'a mailed report': write(PATH.EMAIL, [on(WAYS.ledger), tap('Share', 'SEND EMAIL')], { mayRepeat: true }),
  'a changed password': write(PATH.CHANGE_PASSWORD, [
    WAYS.password.steps,
    fill('Current Password', 'Trade123'),
    fill('New Password', 'Monsoon7'),
    fill('Re-type New Password', 'Monsoon7'),
    tap('SAVE CHANGES'),
  ]),
};
