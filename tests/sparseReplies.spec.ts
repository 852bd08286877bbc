import type { Failure } from '@sandbox/faults';
import { URL_PATHS as PATH } from '@/constants/urlPaths';
import { hold } from './support/hold';
import { expect, test } from './support/phone';
import { requestsTo } from './support/requests';
import { see, tap } from './support/steps';
import { goHome, inSight, open, walk } from './support/walk';
import { WAYS } from './support/ways';

/** A success with this data. */
const reply = (data: object): Failure => ({ kind: 'refusal', infoID: '0', data });
const symObj = { symbolToken: '1_1', symbol: 'ARUNVI', exch: 'NSE' };

test('what a row lacks is never shown as "undefined"', async ({ page, phone }) => {
  await phone.enter();
  const cases = [
    [PATH.ORDER_BOOK, { orders: [{ symObj, orderAction: 'BUY' }] }, WAYS['order book'].steps, 'ARUNVI'],
    [
      PATH.ORDER_HOLDINGS,
      {
        positionsList: [{ symObj, profitLoss: null, pnlPercent: null, changePercent: null }],
        totalSummary: {},
      },
      WAYS.holdings.steps,
      /^ARUNVI NSE/,
    ],
    [PATH.ESIP_ORDERBOOK, { orders: [{ symObj, status: null }] }, WAYS.SIPs.steps, /^ARUNVI/],
    [
      PATH.LIST_BASKET_SYMBOLS,
      { basketSymbols: [{ symObj, orderType: 'Limit' }, { orderType: 'Limit' }] },
      [...WAYS.basket.steps, ...tap(/Unknown symbol/)],
      'DELETE BASKET',
    ],
    [
      PATH.MARKET_NEWS,
      { newsArray: [{ news: [{ hasTitle: 'true', title: 'Arunvi Bank', description: null }] }] },
      WAYS.news.steps,
      /^Arunvi Bank/,
    ],
    [
      PATH.RESEARCH,
      { researchData: [{ type: 'Open', callRecords: [{ symObj, orderAction: 'BUY', tgtOrExitInfo: {} }] }] },
      [...WAYS.research.steps, ...tap(/ARUNVI/)],
      'Entry Price',
    ],
    [
      PATH.PORTFOLIO_REPORT,
      { allocation: { sector: [{ type: 'Energy' }] }, myHoldings: {} },
      WAYS['portfolio report'].steps,
      'Energy',
    ],
    [
      PATH.HOLDINGS_REPORT,
      {
        totalSummary: {},
        reportList: [{ symObj, totalQty: '5', hasUnSettledQty: 'true', unsettledQty: null }],
      },
      WAYS['holdings report'].steps,
      'ARUNVI',
    ],
    [
      PATH.SHARE_HOLDING_EQUITY,
      { shareHoldEquity: { period: ['Jun 26', 'Sep 26'], table: [{ key: 'FII', value: ['18.51'] }] } },
      WAYS.shareholding.steps,
      '--',
    ],
    [
      PATH.FUND_BANK_LIST_AND_MODES,
      { bankList: [{ bankName: null, bankAccount: '3004821' }] },
      WAYS.withdrawal.steps,
      ', XX4821',
    ],
    // Last, since the app stays on the other list.
    [
      PATH.GET_SYMBOLS,
      {
        symbolList: [{ ...symObj, streamInfo: { token: '1' }, ltp: null, change: null, changePercent: null }],
      },
      WAYS.watchlist.steps,
      'ARUNVI',
    ],
  ] as const;
  for (const [path, data, steps, shows] of cases) {
    await phone.fail(path, reply(data), 9);
    await walk(page, [...steps], see(shows));
    await expect(inSight(page, /\b(undefined|NaN|null)\b/)).toBeHidden();
    await phone.mend();
    await goHome(page, phone);
  }
});

test('a symbol without a token hides no other, and goes back to the server with them', async ({
  page,
  phone,
}) => {
  const saved = requestsTo<{ symbolList: { symbol: string }[] }>(page, PATH.UPDATE_WATCHLIST);
  await page.route(`**${PATH.GET_SYMBOLS}`, async (route) => {
    const response = await route.fetch();
    const json = await response.json();
    json.response.data.symbolList.unshift({ symbol: 'TOKENLESS' });
    await route.fulfill({ response, json });
  });
  await phone.enter();
  // The sandbox's own broker has no such symbol.
  await phone.fail(PATH.UPDATE_WATCHLIST, reply({}));
  await expect(page.getByRole('button', { name: /^ARUNVI/ })).toBeVisible();
  await expect(inSight(page, 'TOKENLESS')).toBeHidden();
  await phone.button('Edit symbols').tap();
  await page.getByRole('button', { name: /^Remove ARUNVI/ }).tap();
  await phone.button('Done').tap();
  await expect.poll(() => saved[0]?.symbolList.map(({ symbol }) => symbol)).toContain('TOKENLESS');
  expect(saved[0]?.symbolList.map(({ symbol }) => symbol)).not.toContain('ARUNVI');
});

test('an E-DIS check that asks for nothing leads to the confirmation', async ({ page, phone }) => {
  await phone.enter('noPOA');
  await phone.fail(PATH.EDIS_AUTHORISATION_DETAILS, reply({}));
  await walk(page, tap(/^ARUNVI/), see('Key Stats'), tap('SELL'), see(/^Approx margin:\s₹\s\d/), tap('SELL'));
  await expect(phone.button('CONFIRMATION')).toBeVisible();
});

test('who has left an order that is placed without details reads just that', async ({ page, phone }) => {
  await phone.enter();
  const release = await hold(page, '/Order/NewOrder');
  await phone.fail(PATH.NEW_ORDER, reply({ action: 'OK', status: 'Order Placed' }));
  await open(page, WAYS['order pad']);
  await walk(page, see(/^Approx margin:\s₹\s[1-9]/), tap('BUY', 'CONFIRMATION'));
  await phone.followAlert();
  release();
  await walk(page, see('BUY 1 ARUNVI: Order Placed'));
});

test('a client without a bank account still sees what can be withdrawn', async ({ page, phone }) => {
  await phone.enter();
  await phone.fail(PATH.FUND_BANK_LIST_AND_MODES, reply({ bankList: 'none' }), 9);
  await walk(page, WAYS.withdrawal.steps, see('₹ 5,00,000.00'));
});

test('an order pad whose products have no names can be loaded again', async ({ page, phone }) => {
  await phone.enter();
  const exchProps = { NSE: { symObj, productType: { REGULAR: [{ dispProductType: 'Delivery' }] } } };
  await phone.fail(PATH.ORDERPAD_EXCH_DETAILS, reply({ orderAllowed: 'true', exchProps }));
  await walk(page, tap(/^ARUNVI/), see('Key Stats'), tap('BUY', 'Try Again'), see('Delivery'));
});
