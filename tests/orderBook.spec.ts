import type { Locator, Page, Route } from '@playwright/test';
import { inrFormat } from '@/utils/numbers';
import { expectAccessible } from './support/accessibility';
import { field, tab } from './support/find';
import { hasNotes } from './support/hasNotes';
import { hold } from './support/hold';
import { expect, type Phone, test } from './support/phone';
import { requestsTo } from './support/requests';
import { openPad } from './support/trading';

const status = (page: Page, name: string) => page.getByRole('tab', { name: new RegExp(`^${name}`) });
const rows = (page: Page) => page.getByRole('button', { name: /Ord Price/ });
/** The row that has these words, in this order. */
const row = (page: Page, ...words: string[]) =>
  page.getByRole('button', { name: new RegExp(words.join('.*')) });
const sheet = (page: Page) => page.getByRole('dialog', { name: 'Order details' });
const labels = (page: Page) => page.getByRole('tab', { name: /^(All|Pending|Executed|Cancelled|GTC)/ });

/** The colours of the chips and of a price's change. */
const CHIP_COLOURS = ['#1CB97D', '#808080', '#E88E87', '#949494', '#0A9661', '#C7443A'];

async function openOrders(page: Page, phone: Phone, kind?: Parameters<Phone['enter']>[0]) {
  const client = await phone.enter(kind);
  await tab(page, 'Orders').tap();
  return client;
}

async function cancel(phone: Phone, button = 'CANCEL') {
  await phone.button(button).tap();
  await phone.button('YES').tap();
}

test('one load fills every label, and each status lists its own orders', async ({ page, phone }) => {
  let loads = 0;
  page.on('request', (request) => {
    if (request.url().includes('/Order/OrderBook')) loads += 1;
  });
  const { loginID } = await openOrders(page, phone);
  await expect(labels(page)).toHaveText(['All', 'Pending (7)', 'Executed (8)', 'Cancelled (2)', 'GTC (1)']);
  expect(loads).toBe(1);
  await expect(row(page, 'InTransit', 'PRITHVAK', 'AMO')).toBeVisible();
  await expectAccessible(page, CHIP_COLOURS);

  await status(page, 'Cancelled').tap();
  await expect(rows(page)).toHaveCount(2);
  await row(page, 'REJECTED').tap();
  await expect(sheet(page).getByText(/^Insufficient margin/)).toBeVisible();
  await phone.pressBack();

  await status(page, 'Pending').tap();
  await row(page, '40/100', 'JYOTVARI').tap();
  expect(loads).toBe(3);
  await phone.button('Show Trade Summary').tap();
  await expect(sheet(page).getByRole('listitem')).toHaveText([
    /Order for 100 placed/,
    /Bought 40 at .*Trade ID/,
  ]);
  await phone.button('Detail View').tap();
  await expect(sheet(page).getByText('Disclosed Qty')).toBeVisible();
  await expectAccessible(page, CHIP_COLOURS);
  // What has been traded can still be looked up before the rest is cancelled.
  await phone.button('CANCEL').tap();
  await expect(phone.button('YES')).toBeVisible();
  await phone.button('Show Trade Summary').tap();
  await expect(sheet(page).getByText(/Bought 40 at/)).toBeVisible();
  await phone.pressBack();

  // The sheet may have asked for a fresh one.
  loads = 0;
  await phone.fill(loginID);
  await phone.button('Refresh').tap();
  await expect(labels(page)).toHaveText(['All', 'Pending (6)', 'Executed (9)', 'Cancelled (2)', 'GTC (1)']);
  await expect(row(page, 'BHAVYOM')).toHaveCount(0);
  expect(loads).toBe(1);

  await phone.choose('SIPs');
  await expect(tab(page, 'SIPs')).toHaveAttribute('aria-selected', 'true');
  await phone.choose('Basket Orders');
  await expect(tab(page, 'Basket')).toHaveAttribute('aria-selected', 'true');
  await phone.pressBack();
  await expect(tab(page, 'WatchList')).toHaveAttribute('aria-selected', 'true');
});

test('the pills make way while a list scrolls, and are back at the next visit', async ({ page, phone }) => {
  await openOrders(page, phone);
  await expect(status(page, 'Pending')).toHaveText('Pending (7)');
  await row(page, 'JYOTVARI').evaluate((element) => element.scrollIntoView());
  await expect(status(page, 'Pending')).not.toBeInViewport();
  await tab(page, 'WatchList').tap();
  await tab(page, 'Orders').tap();
  await expect(status(page, 'Pending')).toBeInViewport();
  await expect(row(page, 'BHAVYOM')).toBeInViewport();
});

test('a load that fails offers a retry, and one that finds nothing says so', async ({ page, phone }) => {
  await phone.fail('/Order/OrderBook', { kind: 'drop' }, 9);
  await openOrders(page, phone, 'fewTabs');
  await expect(phone.button('Try Again')).toBeVisible();
  await phone.mend();
  await phone.button('Try Again').tap();
  await expect(labels(page)).toHaveText(['All', 'Pending (7)', 'Executed (8)', 'Cancelled (2)']);
  await expect(tab(page, 'Basket').or(tab(page, 'SIPs'))).toHaveCount(0);

  await phone.fail('/Order/OrderBook', { kind: 'refusal', infoID: 'EGN002', infoMsg: 'Try later' });
  await phone.button('Refresh').tap();
  await expect(page.getByText('Try later')).toBeVisible();
  await expect(row(page, 'BHAVYOM')).toBeVisible();

  await phone.fail('/Order/OrderBook', { kind: 'refusal', infoID: 'EGN004' });
  await status(page, 'Pending').tap();
  await expect(page.getByText('You have no pending orders.')).toBeVisible();
  await expect(labels(page)).toHaveText(['All', 'Pending', 'Executed (8)', 'Cancelled (2)']);
});

test('every kind of order is cancelled, once, and after a question', async ({ page, phone }) => {
  const { loginID } = await openOrders(page, phone);
  await row(page, 'BHAVYOM').tap();
  await phone.button('CANCEL').tap();
  await expect(page.getByText('Are you sure want to cancel the order?')).toBeVisible();
  await phone.button('NO').tap();
  await expect(sheet(page)).toHaveCount(0);

  await row(page, 'PENDING', 'BHAVYOM').tap();
  await phone.button('CANCEL').tap();
  await expect(phone.button('YES')).toBeEnabled();
  const returned = await phone.button('YES').evaluateHandle((button: HTMLElement) => {
    const seen = { times: 0 };
    new MutationObserver(() => {
      if (button.ariaDisabled !== 'true') seen.times += 1;
    }).observe(button, { attributeFilter: ['aria-disabled'] });
    for (let taps = 0; taps < 2; taps += 1) button.click();
    return seen;
  });
  await expect(sheet(page).getByRole('status')).toHaveText(/has been cancelled/);
  expect(await returned.jsonValue()).toEqual({ times: 0 });
  await expect(sheet(page).getByText('PENDING')).toHaveCount(0);
  await phone.button('OK').tap();
  await expect(row(page, 'CANCELLED', 'BHAVYOM')).toBeVisible();

  for (const [words, button] of [
    [['CHITRANK', 'GTC'], 'CANCEL'],
    [['PENDING', 'LAVANYOM', 'COVER'], 'EXIT'],
    [['HARSHADRI', 'TARGET'], 'EXIT'],
  ] as const) {
    await row(page, ...words).tap();
    await cancel(phone, button);
    await phone.button('OK').tap();
  }
  await expect(labels(page)).toHaveText(['All', 'Pending (3)', 'Executed (10)', 'Cancelled (4)', 'GTC']);
  expect((await phone.books(loginID)).trades.slice(-2)).toMatchObject([
    { symbol: 'LAVANYOM', side: 'SELL', quantity: 2 },
    { symbol: 'HARSHADRI', side: 'SELL', quantity: 5 },
  ]);

  await row(page, 'EXECUTED BUY', 'HARSHADRI').tap();
  await expect(sheet(page).getByRole('listitem')).toHaveText([/^MAIN ORDER/, /^SQUARE OFF ORDER/]);
  await phone.button('Other Cancelled Leg Details').tap();
  await expect(sheet(page).getByRole('listitem')).toHaveText([/^TARGET ORDER/, /^STOP LOSS ORDER/]);
  await expect(sheet(page).getByText('CANCELLED LEG DETAILS')).toBeVisible();
});

test('a refused cancellation is told, one without an answer reloads the list, and none waits for a quiet order', async ({
  page,
  phone,
}) => {
  const { loginID } = await openOrders(page, phone);
  await row(page, 'BHAVYOM').tap();
  await phone.fill(loginID);
  await cancel(phone);
  await expect(page.getByText('This order is already executed.')).toBeVisible();
  await expect(sheet(page)).toHaveCount(0);

  await phone.fail('/Order/CancelOrder', { kind: 'lostReply' });
  await row(page, 'PRITHVAK').tap();
  await cancel(phone);
  await expect(page.getByText(/No answer from the server/)).toBeVisible();
  await phone.button('OK').tap();
  await expect(row(page, 'CANCELLED', 'PRITHVAK')).toBeVisible();

  const { id } = await sampleOrder(phone, loginID, 'JYOTVARI');
  await row(page, '40/100', 'JYOTVARI').tap();
  await phone.button('CANCEL').tap();
  await phone.fill(loginID, id, 10);
  await phone.become('background');
  await Promise.all([page.waitForResponse('**/Order/OrderBook/*'), phone.become('active')]);
  await phone.button('YES').tap();
  await phone.button('OK').tap();
  await expect(row(page, 'CANCELLED', '50/100', 'JYOTVARI')).toBeVisible();
});

/** Places an order with legs below the market, and returns its ID and its row. */
async function placeWithLegs(
  page: Page,
  phone: Phone,
  { loginID, kind, quantity }: { loginID: string; kind: 'COVER' | 'BRACKET'; quantity: string },
) {
  await openPad(page, 'ARUNVI', 'BUY');
  await tab(page, kind).tap();
  const price = Number(await field(page, 'Price').inputValue());
  await field(page, 'Price').fill(`${Math.round(price * 0.96)}`);
  if (kind === 'BRACKET') await field(page, 'Target Sell Price').fill(`${Math.round(price * 0.99)}`);
  await field(page, 'Stop Loss Trigger').fill(`${Math.round(price * 0.94)}`);
  await field(page, 'Quantity').fill(quantity);
  await send(page, phone);
  const pending = row(page, 'PENDING BUY', 'ARUNVI');
  await expect(pending).toContainText(`0/${quantity}`);
  return { pending, id: (await sampleOrder(phone, loginID, 'ARUNVI')).id };
}

/** The price stands above its target, so the next tick closes it. */
async function isClosed(phone: Phone, loginID: string, id: string) {
  const { orders } = await phone.books(loginID);
  return orders.some(({ leg, status }) => leg?.parentID === id && status === 'executed');
}

test('an open sheet follows the fills of its order, and once a cover order is filled, asks to close the position, which waits for no list', async ({
  page,
  phone,
}) => {
  await page.clock.install();
  const { loginID } = await phone.enter();
  const { pending, id } = await placeWithLegs(page, phone, { loginID, kind: 'COVER', quantity: '3' });
  await phone.fill(loginID, id, 1);
  await page.clock.fastForward(11_000);
  await pending.tap();
  await expect(sheet(page)).toContainText('1/3');
  await phone.fill(loginID, id);
  // Time stands still, as if the finger were on its way to YES.
  await page.clock.pauseAt(Date.now() + 60_000);
  await phone.button('CANCEL').tap();
  await expect(sheet(page)).toContainText(/EXECUTED.*Are you sure want to close the position\?/);
  await expect(phone.button('YES')).toBeDisabled();

  // Nobody is kept in a position by a list that doesn't load. Whoever closes the app now learns how this ended.
  const sent = requestsTo(page, '/Order/CoverCancelOrder');
  const release = await hold(page, '/Order/OrderBook');
  await page.clock.runFor(11_000);
  await phone.button('YES').tap();
  await expect.poll(() => hasNotes(page)).toBe(true);
  await page.clock.runFor(3000);
  await expect.poll(() => sent).toHaveLength(1);
  await page.clock.resume();
  release();
  await expect(sheet(page).getByRole('status')).toHaveText(/squared off/);
});

const ALREADY_FILLED = 'This order has already been filled, so nothing was sent.';

// In the list "Pending", the order is gone once it has been filled.
for (const [kind, list, end] of [
  ['COVER', 'All', 'filled'],
  ['BRACKET', 'Pending', 'filled'],
  ['BRACKET', 'All', 'filled and closed by its legs'],
] as const)
  test(`whoever cancels a ${kind} order in the list "${list}" doesn't sell its shares if it is ${end} before YES`, async ({
    page,
    phone,
  }) => {
    await page.clock.install();
    const { loginID } = await phone.enter();
    const { pending, id } = await placeWithLegs(page, phone, { loginID, kind, quantity: '1' });
    await status(page, list).tap();
    const sent = requestsTo(page, kind === 'COVER' ? '/Order/CoverCancelOrder' : '/Order/BracketCancelOrder');
    await pending.tap();
    // An answer after the fill would change the question.
    await Promise.all([page.waitForResponse('**/Order/OrderBook/*'), phone.button('CANCEL').tap()]);
    await expect(sheet(page)).toContainText('Are you sure want to cancel the order?');
    await phone.fill(loginID, id);
    if (end !== 'filled') await expect.poll(() => isClosed(phone, loginID, id)).toBe(true);
    // So only a second try can tell.
    await phone.fail('/Order/OrderBook', { kind: 'drop' });
    // Time stands still until the list has been read, however busy the machine is.
    await page.clock.pauseAt(Date.now() + 60_000);
    await Promise.all([page.waitForResponse('**/Order/OrderBook/*'), phone.button('YES').tap()]);
    await page.clock.resume();
    await expect(page.getByText(ALREADY_FILLED)).toBeVisible();
    expect(sent).toEqual([]);
  });

for (const [number, button] of ['CANCEL', 'YES'].entries())
  test(`a filled order isn’t sold if only the read after ${button} is answered in time`, async ({
    page,
    phone,
  }) => {
    const { loginID } = await phone.enter();
    const { pending, id } = await placeWithLegs(page, phone, { loginID, kind: 'COVER', quantity: '1' });
    await pending.tap();
    await phone.fill(loginID, id);
    const sent = requestsTo(page, '/Order/CoverCancelOrder');
    const reads: Route[] = [];
    await page.route('**/Order/OrderBook/*', (route) => void reads.push(route));
    await phone.button('CANCEL').tap();
    await phone.button('YES').tap();
    await expect.poll(() => reads.length).toBe(2);
    if (button === 'CANCEL') await reads[1]?.abort();
    await reads[number]?.continue();
    await expect(page.getByText(ALREADY_FILLED)).toBeVisible();
    expect(sent).toEqual([]);
  });

test('an order with legs is cancelled even if its list doesn’t load', async ({ page, phone }) => {
  await page.clock.install();
  const { loginID } = await phone.enter();
  const { pending } = await placeWithLegs(page, phone, { loginID, kind: 'BRACKET', quantity: '1' });
  await pending.tap();
  const sent = requestsTo(page, '/Order/BracketCancelOrder');
  await hold(page, '/Order/OrderBook');
  await page.clock.pauseAt(Date.now() + 60_000);
  await phone.button('CANCEL').tap();
  // Longer than a double tap's second half is held back, and shorter than anyone waits for the list.
  await page.clock.runFor(1000);
  await phone.button('YES').tap();
  await page.clock.runFor(2500);
  expect(sent).toEqual([]);
  await page.clock.resume();
  await expect(sheet(page).getByRole('status')).toHaveText(/has been cancelled/);
});

test('a bracket order is converted whole, and its legs go', async ({ page, phone }) => {
  const { loginID } = await openOrders(page, phone);
  await row(page, 'EXECUTED', 'HARSHADRI').tap();
  await phone.button('CONVERT').tap();
  await expect(field(page, 'Quantity')).not.toBeEditable();
  await phone.fail('/Order/ConvertPosition', { kind: 'refusal', infoID: 'EGN002', infoMsg: 'Not now.' });
  // What the client finds after the refusal is the book as it is by then.
  await phone.fill(loginID);
  await phone.button('CONVERT').tap();
  await expect(page.getByText('Not now.')).toBeVisible();
  await phone.button('OK').tap();
  await expect(status(page, 'Pending')).toHaveText('Pending (6)');

  await row(page, 'EXECUTED', 'HARSHADRI').tap();
  await phone.button('CONVERT').tap();
  await phone.button('DELIVERY').tap();
  await page.getByRole('menuitem', { name: 'INTRADAY' }).tap();
  await phone.button('CONVERT').tap();
  await expect(page.getByText('5 of HARSHADRI converted to INTRADAY.')).toBeVisible();
  await phone.button('OK').tap();
  await expect(status(page, 'Pending')).toHaveText('Pending (4)');
  const { trades } = await phone.books(loginID);
  expect(trades.findLast(({ symbol }) => symbol === 'HARSHADRI')).toMatchObject({ product: 'INTRADAY' });
});

/** Sends what stands in the order pad, and returns to the order book. */
async function send(page: Page, phone: Phone) {
  await page.getByRole('button', { name: /^(BUY|SELL)$/ }).tap();
  await phone.button('CONFIRMATION').tap();
  // Only a success leaves for the watchlist by itself.
  await expect(tab(page, 'WatchList')).toHaveAttribute('aria-selected', 'true');
  await tab(page, 'Orders').tap();
}

async function sampleOrder(phone: Phone, loginID: string, name: string) {
  const { orders } = await phone.books(loginID);
  const order = orders.find(({ symbol, leg, status }) => symbol === name && !leg && status !== 'rejected');
  if (!order) throw new Error(`No order for ${name}`);
  return order;
}

const newestOrder = async (phone: Phone, loginID: string) =>
  (await phone.books(loginID)).orders.findLast(({ leg }) => !leg);

async function lastPrice(order: Locator): Promise<number> {
  await expect(order).toContainText(/LTP [1-9]/);
  const [, ltp = ''] = /LTP ([\d,.]+)/.exec((await order.textContent()) ?? '') ?? [];
  return Number(ltp.replaceAll(',', ''));
}

test('a partly filled order and a stop-loss order are modified in the order pad', async ({ page, phone }) => {
  const { loginID } = await openOrders(page, phone);
  const { price } = await sampleOrder(phone, loginID, 'JYOTVARI');
  await status(page, 'Pending').tap();
  await row(page, 'JYOTVARI').tap();
  await phone.button('MODIFY').tap();
  await expect(field(page, 'Quantity')).toHaveValue('60');
  await field(page, 'Quantity').fill('30');
  await send(page, phone);
  await expect(row(page, '40/70', 'JYOTVARI', inrFormat(price, 2))).toBeVisible();

  await row(page, 'NAVDHRUM', 'SL-L').tap();
  await phone.button('MODIFY').tap();
  await field(page, 'Quantity').fill('20');
  await send(page, phone);
  await expect(row(page, 'SELL', '0/20', 'NAVDHRUM', 'SL-L')).toBeVisible();
  await expect
    .poll(() => phone.events('Orderbook_symbol_click_modify'))
    .toMatchObject([
      { orderAction: 'BUY', quantity: '100', key_map: expect.stringContaining('JYOTVARI') },
      { orderAction: 'SELL' },
    ]);
});

test('regular orders are repeated, and not cancelled once filled; "ORDER STATUS" shows all orders', async ({
  page,
  phone,
}) => {
  const { loginID } = await openOrders(page, phone);
  await row(page, 'BHAVYOM').tap();
  await cancel(phone);
  await phone.button('OK').tap();
  await status(page, 'Cancelled').tap();
  await row(page, 'CANCELLED', 'BHAVYOM').tap();
  await phone.button('REPEAT ORDER').tap();
  await send(page, phone);
  const cancelled = await sampleOrder(phone, loginID, 'BHAVYOM');
  expect(await newestOrder(phone, loginID)).toMatchObject({
    quantity: 3,
    price: cancelled.price,
    status: 'pending',
  });

  // The list of all orders doesn't know it yet, so nothing tells what has become of it.
  await status(page, 'Pending').tap();
  await row(page, 'BHAVYOM').tap();
  await phone.button('CANCEL').tap();
  await phone.fill(loginID);
  await phone.become('background');
  await phone.become('active');
  await expect(sheet(page)).toContainText('This is no longer in the list.');
  await expect(phone.button('YES')).toBeDisabled();
  await phone.button('NO').tap();

  await status(page, 'Cancelled').tap();
  await row(page, 'REJECTED').tap();
  await phone.button('REPEAT ORDER').tap();
  await phone.button('BUY').tap();
  await phone.button('CONFIRMATION').tap();
  await phone.button('ORDER STATUS').tap();
  await expect(status(page, 'All')).toHaveAttribute('aria-selected', 'true');
  await expect(row(page, 'REJECTED')).toHaveCount(2);
  await expect
    .poll(() => phone.events('Orderbook_symbol_click_repeat_order'))
    .toMatchObject([{ orderAction: 'B', quantity: '3' }, { quantity: '400' }]);
});

test('an executed sale is added to on its own side', async ({ page, phone }) => {
  const { loginID } = await openOrders(page, phone);
  await status(page, 'Executed').tap();
  await row(page, 'KAVINDRO').tap();
  await phone.button('SELL MORE').tap();
  await expect(field(page, 'Price')).not.toHaveValue('');
  await send(page, phone);
  expect(await newestOrder(phone, loginID)).toMatchObject({
    symbol: 'KAVINDRO',
    side: 'SELL',
    product: 'INTRADAY',
    quantity: 1,
  });

  await expect
    .poll(() => phone.events('Orderbook_symbol_buymore_or_sellmore'))
    .toMatchObject([{ orderAction: 'SELL', quantity: '10', productType: 'INTRADAY' }]);
});

test('a good-till order is modified, and once filled repeated and added to', async ({ page, phone }) => {
  const { loginID } = await openOrders(page, phone);
  const { id, price } = await sampleOrder(phone, loginID, 'CHITRANK');
  await status(page, 'GTC').tap();
  await row(page, 'CHITRANK').tap();
  await phone.button('MODIFY').tap();
  await field(page, 'Quantity').fill('4');
  await send(page, phone);
  await expect(row(page, '0/4', 'CHITRANK')).toBeVisible();

  await phone.fill(loginID, id);
  await status(page, 'Executed').tap();
  await row(page, 'EXECUTED', 'CHITRANK').tap();
  await phone.button('REPEAT ORDER').tap();
  await field(page, 'Target Price').fill(price.toFixed(2));
  await send(page, phone);
  expect(await newestOrder(phone, loginID)).toMatchObject({ kind: 'goodTill', quantity: 4, price });

  await row(page, 'EXECUTED', 'CHITRANK').tap();
  await phone.button('BUY MORE').tap();
  await expect(tab(page, 'GTC')).toHaveAttribute('aria-selected', 'true');
});

for (const { kind, symbol, leg } of [
  { kind: 'bracket', symbol: 'HARSHADRI', leg: 'TARGET' },
  { kind: 'cover', symbol: 'LAVANYOM', leg: 'COVER ORDER' },
]) {
  test(`a ${kind} order is modified from its leg's row, added to, and repeated`, async ({ page, phone }) => {
    const { loginID } = await openOrders(page, phone);
    const legRow = row(page, 'PENDING SELL', symbol, leg);
    const mainRow = row(page, 'EXECUTED BUY', symbol);
    const base = (await sampleOrder(phone, loginID, symbol)).price || (await lastPrice(legRow));
    const stopTrigger = Math.round(base * 0.96);
    const target = Math.round(base * 1.06);
    await legRow.tap();
    await phone.button('MODIFY').tap();
    await field(page, 'Stop Loss Trigger').fill(`${stopTrigger}`);
    if (kind === 'bracket') await field(page, 'Target Sell Price').fill(`${target}`);
    await send(page, phone);
    const main = await sampleOrder(phone, loginID, symbol);
    expect(main).toMatchObject({
      side: 'BUY',
      protection: { stopTrigger, ...(kind === 'bracket' && { target }) },
    });

    await mainRow.tap();
    await phone.button('BUY MORE').tap();
    await expect(tab(page, kind.toUpperCase())).toHaveAttribute('aria-selected', 'true');
    await phone.pressBack();

    await legRow.tap();
    await cancel(phone, 'EXIT');
    await phone.button('OK').tap();
    await expect(legRow).toHaveCount(0);
    await mainRow.tap();
    await phone.button('REPEAT ORDER').tap();
    await send(page, phone);
    const repeated = await newestOrder(phone, loginID);
    expect(repeated?.id).not.toBe(main.id);
    expect(repeated).toMatchObject({
      kind,
      side: 'BUY',
      quantity: main.quantity,
      protection: { stopTrigger },
    });
  });
}
