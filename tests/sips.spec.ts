import type { Page } from '@playwright/test';
import { ALERT_MESSAGES } from '@/constants/messages';
import { URL_PATHS } from '@/constants/urlPaths';
import { expectAccessible } from './support/accessibility';
import { doubleTap, tapQuickly } from './support/doubleTap';
import { hold } from './support/hold';
import { otherPhone } from './support/otherPhone';
import { expect, type Phone, test } from './support/phone';
import { openQuote } from './support/quote';
import { requestsTo } from './support/requests';

const status = (page: Page, name: string) => page.getByRole('tab', { name: new RegExp(`^${name}`) });
const labels = (page: Page) => status(page, '(All|Active|Cancelled|Paused)');
const cards = (page: Page) => page.getByRole('button', { name: /SIP QTY/ });
const card = (page: Page, symbol: string) => cards(page).filter({ hasText: symbol });
const sheet = (page: Page) => page.getByRole('dialog', { name: 'SIP details' });
const quantity = (page: Page) => page.getByRole('textbox', { name: 'Investment Quantity' });
const radio = (page: Page, name: string) => page.getByRole('radio', { name, exact: true });
const found = (page: Page, name: string) => page.getByRole('button', { name: new RegExp(`^${name} NSE`) });

async function openSips(phone: Phone, kind?: 'empty') {
  const client = await phone.enter(kind);
  await phone.choose('SIPs');
  return client;
}

async function tap(phone: Phone, ...buttons: string[]) {
  for (const name of buttons) await phone.button(name).tap();
}

test('the first SIP is found, checked, confirmed once and listed', async ({ page, phone }) => {
  const placed = requestsTo(page, '/EQsip/PlaceEQsipOrder');
  await openSips(phone, 'empty');
  await expect(page.getByText('SIPs Order is Empty')).toBeVisible();
  await status(page, 'Paused').tap();
  await expect(page.getByText("You don't have any Paused SIP")).toBeVisible();
  await tap(phone, 'CREATE SIPs');

  const search = page.getByPlaceholder('Search for stocks');
  await search.fill('OMKESHA');
  await found(page, 'OMKESHA').tap();
  await expect(page.getByText('SIP ORDER not allowed for this script')).toBeVisible();
  await expect(phone.button('CANCEL')).toHaveCount(0);
  await tap(phone, 'OK');
  await search.fill('ARUNVI');
  await phone.fail(URL_PATHS.VALIDATE_ESIPSYMBOLS, {
    kind: 'refusal',
    infoID: 'EGN004',
    infoMsg: 'Not now.',
  });
  await expect(found(page, 'ARUNVI')).toBeVisible();
  await expect(page.getByRole('button', { name: /NFO/ })).toHaveCount(0);
  await found(page, 'ARUNVI').tap();
  await expect(page.getByText('Not now.')).toBeVisible();
  await found(page, 'ARUNVI').tap();

  await expect(quantity(page)).toHaveValue('1');
  await expect(page.getByRole('radio')).toHaveText(['BUY']);
  await quantity(page).fill('0');
  await tap(phone, 'START SIP');
  await expect(page.getByText('Invalid Quantity')).toBeVisible();
  await quantity(page).fill('');
  await quantity(page).pressSequentially('1x2');
  await expect(page.getByText('Invalid Quantity')).toHaveCount(0);
  await tap(phone, 'SIP Frequency, Monthly');
  await radio(page, 'Weekly').tap();
  await tap(phone, 'Every, Monday');
  await radio(page, 'Friday').tap();
  await page.getByRole('link', { name: 'Terms and Conditions' }).tap();
  await tap(phone, 'Close');
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await expectAccessible(page);

  await doubleTap(phone.button('START SIP'), 'CONFIRM ORDER');
  await expect(page.getByRole('listitem')).toHaveText([
    'Quantity : 12',
    'SIP Frequency : Weekly',
    'SIP Date : Every Friday',
  ]);
  await phone.button('CONFIRM ORDER').dblclick();
  await expect(page.getByRole('heading', { name: 'SIP Started' })).toBeVisible();
  await expect(cards(page)).toHaveText([/ACTIVEBUYARUNVISIP QTY.\s+12NSEWEEKLY/]);
  expect(placed).toMatchObject([{ quantityOrValue: '12', prefDay: 'Friday', specificDate: '' }]);

  await tap(phone, 'New SIPs');
  await expect(page.getByRole('button', { name: /^\w+ NSE/ })).toHaveText([/^ARUNVI/, /^OMKESHA/]);
});

test('from a quote: details are asked again, a refusal keeps the form, no answer leads to the list', async ({
  page,
  phone,
}) => {
  await phone.enter();
  await openQuote(page, 'ARUNVI');
  await phone.fail(URL_PATHS.ESIP_ORDERPAD_DETAILS, { kind: 'refusal', infoID: 'EGN004' });
  await tap(phone, 'Advance Options', 'Create SIPs');
  await expect(page.getByText('Unable to load data. Please try again')).toBeVisible();
  await expect(page.getByRole('radio')).toHaveText(['BUY']);
  const release = await hold(page, '/Order/GetESIPOrderDetails');
  await tap(phone, 'START SIP');
  // SELL would come where BUY was.
  await expect(page.getByRole('radio')).toHaveCount(0);
  release();
  await expect(page.getByRole('img', { name: '40 available' })).toBeVisible();
  await expect(phone.button('CONFIRM ORDER')).toHaveCount(0);

  await radio(page, 'SELL').tap();
  await tap(phone, 'SIP Frequency, Monthly');
  await radio(page, 'Daily').tap();
  await expect(page.getByRole('button', { name: /^Every/ })).toHaveCount(0);
  await phone.fail(URL_PATHS.PLACE_ESIP_ORDER, { kind: 'refusal', infoID: 'EGN002', infoMsg: 'Not now.' });
  await tap(phone, 'START SIP', 'CONFIRM ORDER');
  await expect(page.getByText('Not now.')).toBeVisible();
  await expect(page.getByText('Not now.')).toHaveCount(0);

  await phone.fail(URL_PATHS.PLACE_ESIP_ORDER, { kind: 'lostReply' });
  await tap(phone, 'START SIP', 'CONFIRM ORDER');
  await expect(page.getByRole('heading', { name: 'Status unknown' })).toBeVisible();
  await tap(phone, 'ORDER STATUS');
  await expect(cards(page).first()).toHaveText(/SELLARUNVI.*DAILY/);
});

test('a notification over the result leaves no form of a SIP that is out', async ({ page, phone }) => {
  await openSips(phone);
  await card(page, 'RATNAKSHI').tap();
  await phone.fail(URL_PATHS.PLACE_ESIP_ORDER, { kind: 'refusal', infoID: '0' });
  await tap(phone, 'RESTART SIP', 'SUBMIT SIP', 'CONFIRM ORDER');
  await expect(page.getByRole('heading', { name: 'Status unknown' })).toBeVisible();
  await phone.followAlert();
  await expect(page.getByRole('heading', { name: 'Alerts', exact: true })).toBeVisible();
  await phone.button('OK').tap();
  await phone.pressBack();
  await expect(page.getByRole('heading', { name: 'Status unknown' })).toBeVisible();
  await tap(phone, 'ORDER STATUS');
  await expect(card(page, 'RATNAKSHI')).toBeVisible();
  await expect(quantity(page)).toHaveCount(0);
});

test('each status keeps its own filter, also one that matches nothing', async ({ page, phone }) => {
  const offers = requestsTo(page, '/EQsip/FilterList');
  const loads = requestsTo(page, '/EQsip/EQsipOrderBook');
  await phone.enter();
  // Without filters the SIPs load all the same.
  await phone.fail(URL_PATHS.ESIP_FILTER_LIST, { kind: 'status', status: 503 });
  await phone.fail(URL_PATHS.ESIP_ORDERBOOK, { kind: 'refusal', infoID: '0' });
  await phone.choose('SIPs');
  await expect(phone.button('Try Again')).toBeVisible();
  await expect(phone.button('CREATE SIPs')).toBeEnabled();
  await phone.button('Try Again').tap();
  await expect(labels(page)).toHaveText(['All', 'Active (3)', 'Cancelled (2)', 'Paused (1)']);
  await expectAccessible(page);

  await tap(phone, 'Filter');
  await page.getByRole('checkbox', { name: 'Weekly' }).tap();
  await tap(phone, 'Symbol', 'Apply');
  await expect(cards(page)).toHaveText([/CANCELLED.*RATNAKSHI.*-- --/, /PAUSED.*GIRIVANT/]);
  expect(loads.at(-1)).toEqual({
    status: 'All',
    dateType: '1',
    filterObj: { fromDate: '', toDate: '', filterBy: ['Weekly'], sortOrder: 'Descending', sortBy: 'symbol' },
  });
  await phone.fail(URL_PATHS.ESIP_ORDERBOOK, { kind: 'status', status: 503 });
  await tap(phone, 'Filter, active', 'Clear All', 'Apply');
  await phone.faultsMet();
  await expect(phone.button('Filter, active')).toBeVisible();
  await expect(cards(page)).toHaveCount(2);

  await status(page, 'Paused').tap();
  await expect(cards(page)).toHaveText([/^SELLGIRIVANT/]);
  await tap(phone, 'Filter');
  for (const name of ['Daily', 'Monthly']) await page.getByRole('checkbox', { name }).tap();
  await tap(phone, 'Start Date', 'Start Date, Descending', 'Apply');
  await expect(page.getByText('Nothing matches your filter.')).toBeVisible();
  expect(loads.at(-1)).toMatchObject({
    filterObj: { filterBy: ['Monthly', 'Daily'], sortOrder: 'Ascending', sortBy: 'date' },
  });
  await tap(phone, 'Filter, active', 'Clear All', 'Apply');
  await expect(cards(page)).toHaveCount(1);

  await status(page, 'All').tap();
  await expect(phone.button('Filter, active')).toBeVisible();
  await expect(cards(page)).toHaveCount(2);
  expect(offers).toEqual([{}, {}]);
});

test('a SIP is resumed, paused and deleted in its sheet', async ({ page, phone }) => {
  const resumed = requestsTo(page, '/EQsip/ResumeEQsipOrder');
  await openSips(phone);
  const release = await hold(page, '/EQsip/EQSIPAdvanceOrderBook');
  await card(page, 'GIRIVANT').tap();
  // Dashes would mean that nothing has been traded.
  await expect(sheet(page)).toContainText(/Sell Qty\s*Sell Avg Price\s*Sell Value/);
  release();
  await expect(sheet(page)).toContainText('Sell Qty40');
  await expectAccessible(page);
  await doubleTap(phone.button('RESUME'), 'YES');
  await tap(phone, 'NO', 'RESUME', 'YES');
  await expect(sheet(page).getByRole('status')).toHaveText('Your SIP has been resumed.');
  await phone.pressBack();
  await tap(phone, 'OK');
  await expect(labels(page)).toHaveText(['All', 'Active (4)', 'Cancelled (2)', 'Paused']);
  expect(resumed).toEqual([{ sipId: '70005', transactionType: 'SELL' }]);

  await phone.fail(URL_PATHS.PAUSE_ESIP_ORDER, { kind: 'lostReply' });
  await card(page, 'ARUNVI').tap();
  await tap(phone, 'PAUSE', 'YES');
  await expect(page.getByText(/^Stop\/Pause SIP ARUNVI: No answer from the server/)).toBeVisible();
  await tap(phone, 'OK');
  await expect(card(page, 'ARUNVI')).toContainText('PAUSED');

  await card(page, 'ISHANYOM').tap();
  await expect(phone.button('Transaction Details')).toHaveCount(0);
  // Whoever goes on tapping has read nothing yet.
  await tapQuickly(phone.button('DELETE'), 3, 400);
  await expect(page.getByText("Are you sure, you want to Delete 'ISHANYOM' SIP?")).toBeVisible();
  await tap(phone, 'YES', 'OK');
  await expect(card(page, 'ISHANYOM')).toContainText('CANCELLED');

  await card(page, 'ISHANYOM').tap();
  await tap(phone, 'Quote');
  await expect(page.getByRole('tab', { name: 'Overview' })).toBeVisible();
});

test('a fortnightly SIP is modified on its own days, and an ended one starts again', async ({
  page,
  phone,
}) => {
  const modified = requestsTo(page, '/EQsip/ModifyEQsipOrder');
  const client = await openSips(phone);
  await card(page, 'TEJASVAR').tap();
  await tap(phone, 'MODIFY');
  await expect(phone.button('Every, 5 & 20')).toBeVisible();
  await expect(radio(page, 'SELL')).toBeDisabled();

  await phone.become('background');
  const { second, other } = await otherPhone(page, client);
  await other.choose('SIPs');
  await card(second, 'TEJASVAR').tap();
  await tap(other, 'MODIFY');
  await quantity(second).fill('33');
  await tap(other, 'SUBMIT SIP', 'CONFIRM ORDER');
  await expect(card(second, 'TEJASVAR')).toHaveText(/SIP QTY.\s+33/);
  await phone.become('active');
  await tap(phone, 'SUBMIT SIP', 'CONFIRM ORDER');
  await expect(page.getByText(ALERT_MESSAGES.ROW_CHANGED)).toBeVisible();
  await expect(quantity(page)).toHaveValue('33');

  await quantity(page).fill('9');
  await tap(phone, 'SUBMIT SIP', 'CONFIRM ORDER');
  await expect(card(page, 'TEJASVAR')).toHaveText(/SIP QTY.\s+9/);
  expect(modified).toMatchObject([{ sipId: '70004', frequency: 'Fortnightly', specificDate: '5 & 20' }]);

  await status(page, 'Cancelled').tap();
  await card(page, 'RATNAKSHI').tap();
  await tap(phone, 'RESTART SIP');
  await expect(radio(page, 'BUY')).toBeChecked();
  await tap(phone, 'SUBMIT SIP', 'CONFIRM ORDER');
  await expect(card(page, 'RATNAKSHI')).toHaveText([/^ACTIVEBUY/, /^CANCELLEDSELL/]);
});

test('the instalments stay after a refusal, and give way to the list once the SIP may have changed', async ({
  page,
  phone,
}) => {
  await openSips(phone);
  await card(page, 'GIRIVANT').tap();
  await tap(phone, 'Transaction Details');
  await expect(sheet(page)).toHaveCount(0);
  await expect(page.getByText(/^10 Units\/[\d.,]+ Price$/)).toHaveCount(4);
  await phone.fail(URL_PATHS.DELETE_ESIP_ORDER, { kind: 'refusal', infoID: 'EGN002', infoMsg: 'Not now.' });
  await tap(phone, 'DELETE', 'YES');
  await expect(page.getByText('Not now.')).toBeVisible();
  await tap(phone, 'RESUME', 'YES', 'OK');
  await expect(card(page, 'GIRIVANT')).toContainText('ACTIVE');

  await card(page, 'GIRIVANT').tap();
  await tap(phone, 'Transaction Details');
  await expect(sheet(page)).toHaveCount(0);
  await expect(page.getByText('Instalment 4 executed')).toBeVisible();
  await phone.fail(URL_PATHS.PAUSE_ESIP_ORDER, { kind: 'lostReply' });
  await tap(phone, 'PAUSE', 'YES');
  await expect(page.getByText(/^Stop\/Pause SIP GIRIVANT: No answer/)).toBeVisible();
  await tap(phone, 'OK');
  await expect(card(page, 'GIRIVANT')).toContainText('PAUSED');
});
