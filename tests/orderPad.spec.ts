import type { Page } from '@playwright/test';
import { ALERT_MESSAGES } from '@/constants/messages';
import { removeComma } from '@/utils/numbers';
import { expectAccessible } from './support/accessibility';
import { doubleTap } from './support/doubleTap';
import { choice, field, heading, shown, tab } from './support/find';
import { hold } from './support/hold';
import { expect, test as it, type Phone, test } from './support/phone';
import { card, openPortfolio } from './support/portfolio';
import { dataOf, requestsTo } from './support/requests';
import { openPad, passDepository } from './support/trading';

const lastOrder = async (phone: Phone, loginID: string) =>
  (await phone.books(loginID)).orders.findLast(({ leg }) => !leg);

/** The confirmation's lines, by label. */
async function preview(page: Page): Promise<Record<string, string>> {
  await heading(page, 'Confirmation Preview').waitFor();
  const lines = await page.getByRole('listitem').allTextContents();
  return Object.fromEntries(lines.map((line) => line.split('    :')));
}

/** A toast leaves the place button free. */
async function expectToast(page: Page, text: string): Promise<void> {
  const toast = page.getByRole('alert').filter({ hasText: text });
  const button = page.getByRole('button', { name: /^(BUY|SELL)$/ }).last();
  await expect(async () => {
    const [above, below] = await Promise.all([toast.boundingBox(), button.boundingBox()]);
    expect(above && below && above.y + above.height <= below.y).toBe(true);
  }).toPass({ intervals: [100], timeout: 15_000 });
}

/** The path and data of each order that leaves the phone from now on. */
function ordersSent(page: Page): { path: string; encrypted: boolean; data: Record<string, unknown> }[] {
  const sent: ReturnType<typeof ordersSent> = [];
  page.on('request', (request) => {
    const path = /\/Order\/\w*(New|Modify)Order\/.*/.exec(request.url())?.[0];
    if (!path) return;
    const encrypted = request.headers()['x-encrypt'] === 'true';
    sent.push({ path, encrypted, data: dataOf(request) });
  });
  return sent;
}

/** A whole price, this share away from the one in the field. */
async function priceAt(page: Page, share: number): Promise<number> {
  return Math.round(Number(await field(page, 'Price').inputValue()) * share);
}

test('"Refresh margin" is shut until its answer has come', async ({ page, phone }) => {
  await phone.enter();
  await openPad(page, 'ARUNVI', 'BUY');
  await expect(page.getByText(/^Approx margin:\s₹\s[1-9]/)).toBeVisible();
  const release = await hold(page, '/Order/MarginInfo');
  const refresh = phone.button('Refresh margin');
  await refresh.tap();
  await expect(refresh).toBeDisabled();
  release();
  await expect(refresh).toBeEnabled();
});

test('a limit order is checked, confirmed once and stands in the books as it was shown', async ({
  page,
  phone,
}) => {
  const { loginID } = await phone.enter();
  const before = (await phone.books(loginID)).orders.length;
  const charges = requestsTo(page, '/Order/BrokerageInfo');
  await openPad(page, 'ARUNVI', 'BUY');
  await expect(page.getByText('Avail: ₹ 5,00,000.00')).toBeVisible();
  const price = await priceAt(page, 0.95);
  await choice(page, 'BSE').tap();
  await expect(tab(page, 'BRACKET')).toHaveCount(0);

  await field(page, 'Quantity').fill('9');
  await phone.button('Raise the quantity').tap();
  await field(page, 'Price').fill('');
  await field(page, 'Price').pressSequentially(`${price}2`);
  await field(page, 'Price').press('ArrowLeft');
  await field(page, 'Price').pressSequentially(',0');
  await phone.button('BUY').tap();
  await expect(page.getByRole('alert')).toHaveText('Multiple of tick size 0.05');
  await expectAccessible(page);
  await field(page, 'Price').tap();
  await phone.button('Lower the price').tap();
  await expect(page.getByText(`Approx margin: ₹ ${(price * 10).toLocaleString('en-IN')}.00`)).toBeVisible();

  await phone.button('BUY').tap();
  await phone.button('Applicable charges').tap();
  await expect(page.frameLocator('iframe').getByText('Stamp duty')).toBeVisible();
  expect(charges).toMatchObject([{ orderAction: 'BUY', Qty: '10' }]);
  await phone.pressBack();
  await phone.button('BUY').tap();
  expect(await preview(page)).toEqual({
    'Order Action': 'BUY',
    Quantity: '10',
    Price: `${price}.00`,
    'Product Type': 'DELIVERY',
    'Order Type': 'Limit',
    Validity: 'DAY',
  });
  await expect(phone.button('CONFIRMATION')).toBeEnabled();
  await expectAccessible(page);
  await phone.button('CONFIRMATION').evaluate((button: HTMLElement) => [button.click(), button.click()]);
  await expect(heading(page, 'Order Placed')).toBeVisible();

  await expect(tab(page, 'WatchList')).toBeVisible();
  await expect(page.getByText('Approx margin')).toHaveCount(0);
  expect((await phone.books(loginID)).orders.slice(before)).toMatchObject([
    { symbol: 'ARUNVI', exch: 'BSE', side: 'BUY', quantity: 10, price, status: 'pending' },
  ]);
});

test.describe('on a low phone', () => {
  it.use({ viewport: { width: 360, height: 640 } });

  it('each refused press shows what is wrong, also if that was scrolled away or folded up', async ({
    page,
    phone,
  }) => {
    const complaint = page.getByText('Should be lesser than order quantity');
    const press = async () => {
      await phone.button('BUY').tap();
      await expect(complaint).toBeInViewport({ ratio: 1 });
    };
    await phone.enter();
    await openPad(page, 'ARUNVI', 'BUY');
    await phone.button('View More').tap();
    await field(page, 'Disclosed Qty').fill('20');
    await press();

    await field(page, 'Quantity').fill('15');
    await expect(complaint).not.toBeInViewport();
    await press();

    await phone.button('View Less').tap();
    await expect(complaint).toBeHidden();
    await press();

    // The old error goes from under "View More", and the new one stands at the top.
    await field(page, 'Quantity').fill('100');
    await field(page, 'Price').fill(`${await priceAt(page, 1)}.02`);
    await phone.button('BUY').tap();
    await expect(complaint).toBeHidden();
    await expect(page.getByText('Multiple of tick size 0.05')).toBeInViewport({ ratio: 1 });
  });
});

test('a held plus steps at once and goes on until it is released; a swipe across it steps nothing', async ({
  page,
  phone,
}) => {
  await phone.enter();
  await openPad(page, 'ARUNVI', 'BUY');
  const quantity = field(page, 'Quantity');
  await quantity.fill('10');
  const plus = phone.button('Raise the quantity');
  await plus.waitFor();
  await page.clock.install();
  await page.clock.pauseAt(Date.now() + 60_000);
  const { x = 0, y = 0 } = (await plus.boundingBox()) ?? {};
  await page.mouse.move(x + 20, y + 20);
  await page.mouse.down();
  await page.mouse.move(x + 20, y - 60);
  await page.clock.runFor(500);
  await page.mouse.up();
  await expect(quantity).toHaveValue('10');

  await page.mouse.move(x + 20, y + 20);
  await page.mouse.down();
  await page.clock.runFor(100);
  await expect(quantity).toHaveValue('11');
  await page.clock.runFor(400);
  await expect(quantity).toHaveValue('13');
  await page.mouse.up();
  await page.clock.runFor(1000);
  await expect(quantity).toHaveValue('13');
});

test('a bracket order keeps its legs after its ranges have failed and its side has turned', async ({
  page,
  phone,
}) => {
  const { loginID } = await phone.enter();
  await openPad(page, 'ARUNVI', 'BUY');
  await phone.fail('/Order/GetAdvanceOrderDetails', {
    kind: 'refusal',
    infoID: 'EGN009',
    infoMsg: 'No ranges',
  });
  await phone.button('View More').tap();
  await choice(page, 'IOC').tap();
  await tab(page, 'BRACKET').tap();
  await expectToast(page, 'No ranges');
  await expect(page.getByText('Validity')).toBeHidden();
  await phone.button('BUY').tap();
  await expect(page.getByText('Target Price invalid').filter({ visible: true })).toBeVisible();

  const [price, target, trigger] = await Promise.all([1.03, 1.01, 1.05].map((share) => priceAt(page, share)));
  await field(page, 'Target Sell Price').fill(`${target}`);
  await phone.button('Switch to SELL').tap();
  await field(page, 'Price').fill(`${price}`);
  await field(page, 'Stop Loss Trigger').fill(`${trigger}`);
  await expect(page.getByText(/^Price \(\d/).filter({ visible: true })).toHaveCount(2);
  const away = { low: '1.00', high: '2.00' };
  const data = { slPrice: away, slTrigPrice: away, profitPrice: away };
  await phone.fail('/Order/GetAdvanceOrderDetails', { kind: 'refusal', infoID: '0', data });
  await phone.button('SELL').tap();
  await expect(page.getByText(/must be within range$/).filter({ visible: true })).toBeVisible();
  await phone.button('SELL').tap();
  const shown = await preview(page);
  await phone.button('CONFIRMATION').tap();
  await expect(heading(page, 'Order Placed')).toBeVisible();
  const stopPrice = Number(shown['StopLoss Price']);
  expect(stopPrice).toBeGreaterThan(Number(trigger));
  expect(await lastOrder(phone, loginID)).toMatchObject({
    kind: 'bracket',
    side: 'SELL',
    price,
    protection: { target, stopTrigger: trigger, stopPrice },
  });
});

test('a cover order takes price and side from the depth, and a refused one leads to the regular tab', async ({
  page,
  phone,
}) => {
  const { loginID } = await phone.enter();
  await openPad(page, 'ARUNVI', 'SELL');
  await phone.fail('/Order/GetCoverOrderDetails', {
    kind: 'refusal',
    infoID: 'EGN002',
    infoMsg: 'Not today',
  });
  await tab(page, 'COVER').tap();
  await phone.button('OK').tap();
  await expect(tab(page, 'REGULAR')).toHaveAttribute('aria-selected', 'true');

  await tab(page, 'COVER').tap();
  await field(page, 'Stop Loss Trigger').fill(`${await priceAt(page, 1.03)}`);
  await phone.button('Market depth').tap();
  await expectAccessible(page);
  const pick = (level: RegExp) => page.getByRole('button', { name: level }).last().tap();
  await pick(/^Bid 1,/);
  await expect(phone.button('BUY')).toBeVisible();
  await phone.button('Market depth').tap();
  await pick(/^Ask 1,/);
  await phone.button('SELL').tap();
  const shown = await preview(page);
  await phone.button('CONFIRMATION').tap();
  await expect(heading(page, 'Order Placed')).toBeVisible();
  expect(await lastOrder(phone, loginID)).toMatchObject({
    kind: 'cover',
    side: 'SELL',
    price: Number(shown.Price),
  });
});

test('a cover order asks for its ranges at the press, and never goes out at another price than it shows', async ({
  page,
  phone,
}) => {
  await phone.enter();
  const asked = requestsTo(page, '/Order/GetCoverOrderRangeDetails');
  const otherPrice = new Set<number>();
  await page.route('**/Order/GetCoverOrderRangeDetails/*', async (route) => {
    const response = await route.fetch();
    const json = await response.json();
    if (otherPrice.has(asked.length)) json.response.data.firstLegPrice = '1.00';
    await route.fulfill({ response, json });
  });
  await openPad(page, 'ARUNVI', 'BUY');
  await tab(page, 'COVER').tap();
  await field(page, 'Stop Loss Trigger').fill(`${await priceAt(page, 0.97)}`);
  await page.getByRole('checkbox', { name: 'Market' }).tap();
  await expect(page.getByText(/^Price \(\d.*\)$/).filter({ visible: true })).toBeVisible();
  const before = asked.length;
  await phone.button('BUY').tap();
  await heading(page, 'Confirmation Preview').waitFor();
  expect(asked.length).toBe(before + 1);
  await phone.pressBack();

  await page.getByRole('checkbox', { name: 'Market' }).tap();
  const price = await priceAt(page, 0.99);
  await field(page, 'Price').fill(`${price}`);
  await field(page, 'Stop Loss Trigger').tap();
  await expect.poll(() => asked.at(-1)).toMatchObject({ coverOrderDetails: { price: `${price}` } });
  for (const next of [1, 2, 3]) otherPrice.add(asked.length + next);
  await phone.button('BUY').tap();
  await expect(page.getByText(/has not confirmed this price/).filter({ visible: true })).toBeVisible();
  await phone.button('BUY').tap();
  expect(await preview(page)).toMatchObject({ Price: `${price}.00` });
  const order = page.waitForRequest('**/Order/CoverNewOrder/*');
  await phone.button('CONFIRMATION').tap();
  expect(dataOf(await order)).toMatchObject({ firstLegPrice: `${price}.00` });
});

test('a caution comes before the confirmation, and an order after hours is queued', async ({
  page,
  phone,
}) => {
  const { loginID } = await phone.enter();
  await phone.turn('afterHours', { loginID });
  await openPad(page, 'OMKESHA', 'BUY');
  await page.getByRole('checkbox', { name: 'Market' }).tap();
  await doubleTap(phone.button('BUY'), 'PROCEED');
  await phone.button('Read more...').tap();
  await phone.button('PROCEED').tap();
  expect(await preview(page)).not.toHaveProperty('Price');
  await expect(heading(page, 'Caution')).toHaveCount(0);
  await expect(page.getByText('You are placing an after market order')).toBeVisible();
  await phone.button('CONFIRMATION').tap();
  await expect(heading(page, 'Order in Queue')).toBeVisible();
  await phone.button('ORDER STATUS').tap();
  await expect(tab(page, 'Orders')).toHaveAttribute('aria-selected', 'true');
  expect(await lastOrder(phone, loginID)).toMatchObject({ type: 'RL MKT', status: 'queued' });
});

test('whether the market is open is asked again after an absence, until there is an answer', async ({
  page,
  phone,
}) => {
  const { loginID } = await phone.enter();
  await openPad(page, 'ARUNVI', 'BUY');
  const returnAfter = async (change: Promise<void>) => {
    await change;
    await phone.become('background');
    await phone.become('active');
  };
  await phone.turn('afterHours', { loginID });
  await returnAfter(phone.fail('/Order/GetOrderPadDetails', { kind: 'status', status: 502 }, 2));
  await expectToast(page, ALERT_MESSAGES.STATUS_ERROR);
  await phone.button('BUY').tap();
  await expectToast(page, ALERT_MESSAGES.ROW_NOT_READ);
  await phone.faultsMet();
  await phone.button('BUY').tap();
  await expect(page.getByText('You are placing an after market order')).toBeVisible();
  await returnAfter(phone.turn('afterHours', { loginID }));
  await expect(heading(page, 'Confirmation Preview')).toBeHidden();
});

test('the first price of a market cover order may come while its ranges are asked for, but not where the client is about to type', async ({
  page,
  phone,
}) => {
  let deliver = (send: () => void) => send();
  await page.routeWebSocket(/\/feed\//, (feed) => {
    feed.connectToServer().onMessage((message) => deliver(() => feed.send(message)));
  });
  await phone.enter();
  const late: (() => void)[] = [];
  await tab(page, 'Orders').tap();
  await page.getByRole('tab', { name: /^Executed/ }).tap();
  await page
    .getByRole('button', { name: /^EXECUTED BUY.*DELIVERY/ })
    .first()
    .tap();
  deliver = (send) => late.push(send);
  await phone.button('BUY MORE').tap();
  await tab(page, 'COVER').tap();
  await page.getByRole('checkbox', { name: 'Market' }).tap();
  const range = await shown(page, /^Price \(\d.*\)$/).textContent();
  const [, highest = ''] = range?.split(' - ') ?? [];
  await field(page, 'Stop Loss Trigger').fill(
    String(Math.floor(removeComma(highest.replace(')', '')) * 0.98)),
  );
  const release = await hold(page, '/Order/GetCoverOrderRangeDetails');
  await Promise.all([page.waitForRequest(/GetCoverOrderRangeDetails/), phone.button('BUY').tap()]);
  deliver = (send) => send();
  // The margin follows the price.
  const priced = page.waitForRequest('**/Order/MarginInfo/*');
  for (const send of late.splice(0)) send();
  await priced;
  release();
  await preview(page);

  await phone.pressBack();
  deliver = (send) => late.push(send);
  await choice(page, 'BSE').tap();
  await page.getByRole('checkbox', { name: 'Market' }).tap();
  await field(page, 'Price').tap();
  deliver = (send) => send();
  for (const send of late.splice(0)) send();
  await expect(phone.button('Market depth')).not.toContainText('0.00 (0)');
  await expect(field(page, 'Price')).toHaveValue('');
  await field(page, 'Quantity').tap();
  await expect(field(page, 'Price')).not.toHaveValue('');
});

for (const os of [undefined, 'ios'] as const) {
  test(`a sale without power of attorney is authorised with a T-PIN on ${os ?? 'android'}`, async ({
    page,
    phone,
  }) => {
    const { loginID } = await phone.enter('noPOA', { os });
    const authorised = requestsTo(page, '/EDIS/GetEDISConfigDetails');
    const details = requestsTo(page, '/Order/GetOrderPadDetails');
    await openPad(page, 'ARUNVI', 'SELL');
    await field(page, 'Quantity').fill('3');
    const toTpin = async (sales: RegExp) => {
      await doubleTap(phone.button('SELL'), 'SELECT & PROCEED');
      await choice(page, sales).tap();
      await doubleTap(phone.button('SELECT & PROCEED'), 'GENERATE T-PIN');
    };
    await toTpin(/^Authorize All Holdings/);
    await phone.button('ENTER T-PIN').tap();
    expect(await phone.outbox()).toEqual([]);
    if (os) await heading(page, 'EDIS').tap();
    else await passDepository(page, '000000');
    await expectToast(page, 'Transaction Failed. Please try again.');

    await toTpin(/^Authorize Single Transaction/);
    if (!os) {
      await phone.button('GENERATE T-PIN').tap();
      await expect(page.getByText('T-PIN sent to your Registered')).toBeVisible();
    }
    await phone.button('ENTER T-PIN').tap();
    const tpin = page.frameLocator('iframe').getByLabel('T-PIN');
    await tpin.fill('12');
    await phone.followAlert();
    await phone.button('Close').tap();
    await expect(tpin).toHaveValue('12');
    await passDepository(page, (await phone.outbox())[0]?.secret);
    expect(await preview(page)).toMatchObject({ 'Order Action': 'SELL', Quantity: '3' });
    // Again after the failure, but not for a sale that is confirmed.
    expect(details).toHaveLength(2);
    await phone.button('CONFIRMATION').tap();
    await expect(heading(page, 'Order Placed')).toBeVisible();
    expect(await lastOrder(phone, loginID)).toMatchObject({ side: 'SELL', quantity: 3 });
    expect(authorised).toMatchObject([
      { isApproveAll: 'true', approvalDetails: [] },
      { isApproveAll: 'false', approvalDetails: [{ symObj: { symbol: 'ARUNVI' }, qty: '3' }] },
    ]);
  });
}

test('the legs of an executed bracket sale change without another authorisation, but an open sale grows only with one', async ({
  page,
  phone,
}) => {
  const { loginID } = await phone.enter('noPOA');
  await openPad(page, 'ARUNVI', 'SELL');
  await tab(page, 'BRACKET').tap();
  const shares = [0.98, 1.01, 1.03, 1.04];
  const [target, price, trigger, later] = await Promise.all(shares.map((share) => priceAt(page, share)));
  // The market doesn't reach it, so that the desk fills this order and not its stop loss.
  await field(page, 'Price').fill(`${price}`);
  await field(page, 'Target Buy Price').fill(`${target}`);
  await field(page, 'Stop Loss Trigger').fill(`${trigger}`);
  await phone.button('SELL').tap();
  await phone.button('CONFIRMATION').tap();
  await expect(tab(page, 'WatchList')).toBeVisible();

  const checks = requestsTo(page, '/Order/GetEDISAuthorizationDetails');
  await tab(page, 'Orders').tap();
  await page.getByRole('button', { name: /PENDING SELL.*ARUNVI/ }).tap();
  await phone.button('MODIFY').tap();
  await field(page, 'Quantity').fill('2');
  await phone.button('SELL').tap();
  await preview(page);
  expect(checks.splice(0)).toMatchObject([{ qty: '2', modifyApprovedQty: '1' }]);
  await phone.pressBack();
  await phone.fill(loginID);
  await phone.pressBack();

  await page.getByRole('button', { name: /EXECUTED SELL.*ARUNVI/ }).tap();
  await phone.button('MODIFY').tap();
  await field(page, 'Stop Loss Trigger').fill(`${later}`);
  await phone.button('SELL').tap();
  await preview(page);
  expect(checks).toEqual([]);
});

test('a refusal leaves the form, a lost reply does not', async ({ page, phone }) => {
  const { loginID } = await phone.enter('empty');
  await openPad(page, 'ARUNVI', 'BUY');
  await tab(page, 'GTC').tap();
  await field(page, 'Target Price').fill('1000');
  await expect(page.getByText(/^Value% -\d\d\.\d\d%$/).filter({ visible: true })).toBeVisible();
  const confirm = async () => {
    await phone.button('BUY').tap();
    await phone.button('CONFIRMATION').tap();
  };
  await phone.fail('/Order/GTNewOrder', { kind: 'refusal', infoID: 'EGN002', infoMsg: 'Not just now' });
  await confirm();
  await expectToast(page, 'Not just now');

  await phone.fail('/Order/GTNewOrder', { kind: 'lostReply' });
  await confirm();
  await expect(heading(page, 'Status unknown')).toBeVisible();
  await phone.pressBack();
  await phone.button('CLOSE').tap();
  await expect(tab(page, 'WatchList')).toBeVisible();
  expect((await phone.books(loginID)).orders).toMatchObject([{ kind: 'goodTill', price: 1000 }]);
});

test('only a form without details asks for them by its place button; a session may end while placing', async ({
  page,
  phone,
}) => {
  await phone.enter();
  await phone.fail('/Order/GetOrderPadDetails', { kind: 'status', status: 500 });
  const opened = openPad(page, 'ARUNVI', 'BUY');
  await expect(phone.button('Try Again')).toBeVisible();
  await phone.button('BUY').tap();
  await opened;

  await phone.fail('/Order/GetOrderPadDetails', { kind: 'refusal', infoID: '0', data: {} });
  await page.context().setOffline(true);
  await page.context().setOffline(false);
  await phone.faultsMet();
  await expectToast(page, ALERT_MESSAGES.UNEXPECTED_ERROR);
  await phone.button('BUY').tap();
  await preview(page);
  await phone.turn('expire');
  await phone.button('CONFIRMATION').tap();
  await expect(phone.button('LOGIN')).toBeVisible();
  await expect(page.getByRole('dialog', { name: 'Order result' })).toHaveCount(0);
});

test('every kind of order is modified from the order book', async ({ page, phone }) => {
  test.slow();
  const { loginID } = await phone.enter();
  const mainOrders = async () => {
    const { orders } = await phone.books(loginID);
    return (name: string) => orders.findLast(({ symbol, leg, reason }) => symbol === name && !leg && !reason);
  };
  const before = await mainOrders();
  const modify = async (row: RegExp, name: string, change: (value: number) => number) => {
    await tab(page, 'Orders').tap();
    await page.getByRole('button', { name: row }).first().tap();
    await phone.button('MODIFY').tap();
    const value = change(Number(await field(page, name).inputValue()));
    await field(page, name).fill(`${value}`);
    await page.getByRole('button', { name: /^(BUY|SELL)$/ }).tap();
    await phone.button('CONFIRMATION').tap();
    await expect(heading(page, 'Order Modified')).toBeVisible();
    await expect(tab(page, 'WatchList')).toHaveAttribute('aria-selected', 'true');
    return value;
  };
  const higher = (price: number) => Math.ceil(price) + 1;
  const pending = await modify(/40\/100.*JYOTVARI/, 'Quantity', (quantity) => quantity + 5);
  const price = await modify(/CHITRANK.*GTC/, 'Target Price', higher);
  const widened = await modify(/HARSHADRI.*SL/, 'Stop Loss Trigger', (trigger) => Math.floor(trigger) - 100);
  const target = await modify(/HARSHADRI.*TARGET/, 'Target Sell Price', higher);
  const stopTrigger = await modify(/PENDING.*LAVANYOM.*COVER/, 'Stop Loss Trigger', higher);

  const mainOrder = await mainOrders();
  expect(pending).toBe(65);
  expect(['JYOTVARI', 'CHITRANK', 'HARSHADRI', 'LAVANYOM'].map(mainOrder)).toMatchObject([
    { quantity: 105 },
    { price },
    { quantity: before('HARSHADRI')?.quantity, protection: { stopTrigger: widened, target } },
    { quantity: before('LAVANYOM')?.quantity, protection: { stopTrigger } },
  ]);
});

test('an order is repeated as it was, once, and the way back waits for its answer', async ({
  page,
  phone,
}) => {
  const { loginID } = await phone.enter('plain', { os: 'ios' });
  const sent = ordersSent(page);
  const cancelled = (await phone.books(loginID)).orders.find(({ symbol }) => symbol === 'OMKESHA');
  await tab(page, 'Orders').tap();
  await page.getByRole('button', { name: /CANCELLED.*OMKESHA/ }).tap();
  await phone.button('REPEAT ORDER').tap();
  await phone.button('BUY').tap();
  await doubleTap(phone.button('PROCEED'), 'CONFIRMATION');
  const shown = await preview(page);
  expect(shown).toMatchObject({ Quantity: `${cancelled?.quantity}`, Price: cancelled?.price?.toFixed(2) });
  await expect(phone.button('CONFIRMATION')).toBeEnabled();
  expect(sent).toEqual([]);

  const release = await hold(page, '/Order/NewOrder');
  // iOS opens the result only once the confirmation has closed: until then nothing else lies over the form.
  await phone.button('CONFIRMATION').evaluate((button: HTMLElement) => {
    button.click();
    window.postMessage({ type: 'backKey' }, location.origin);
  });
  await expect(page.getByRole('dialog', { name: 'Order result' })).toBeVisible();
  await phone.pressBack();
  await expect.poll(() => sent).toHaveLength(1);
  release();
  await expect(heading(page, 'Order Placed')).toBeVisible();
  expect(sent).toEqual([
    {
      path: '/Order/NewOrder/1.0.1',
      encrypted: true,
      data: {
        symObj: expect.objectContaining({ symbol: 'OMKESHA', exch: 'NSE' }),
        orderAction: 'BUY',
        isAMO: 'false',
        orderType: 'RL',
        validity: 'DAY',
        productType: shown['Product Type'],
        orderQty: shown.Quantity,
        discQty: '0',
        price: shown.Price,
        trigPrice: '0.00',
      },
    },
  ]);
});

test('a short position is squared off by a new order, whose side is fixed', async ({ page, phone }) => {
  const { loginID } = await phone.enter();
  const sent = ordersSent(page);
  const sale = (await phone.books(loginID)).orders.find(({ symbol }) => symbol === 'KAVINDRO');
  await openPortfolio(page, 'Positions');
  await card(page, 'KAVINDRO').tap();
  await phone.button('SQUARE OFF').tap();
  await expect(phone.button('Switch to SELL')).toBeDisabled();
  await phone.button('BUY').tap();
  expect(await preview(page)).toEqual({
    'Order Action': 'BUY',
    Quantity: `${sale?.quantity}`,
    'Product Type': 'INTRADAY',
    'Order Type': 'Market',
    Validity: 'DAY',
  });
  await phone.button('CONFIRMATION').tap();
  await expect(heading(page, 'Order Placed')).toBeVisible();
  expect(sent).toMatchObject([{ path: '/Order/NewOrder/1.0.1', data: { orderType: 'RL MKT' } }]);
  expect(await lastOrder(phone, loginID)).toMatchObject({
    symbol: 'KAVINDRO',
    side: 'BUY',
    product: 'INTRADAY',
    quantity: sale?.quantity,
    status: 'executed',
  });
});

test('failed charges, a lost connection and a duplicate place nothing; an order that is out leaves no form behind', async ({
  page,
  phone,
}) => {
  test.slow();
  const { loginID } = await phone.enter('empty');
  await openPad(page, 'ARUNVI', 'BUY');
  const choose = async (name: string) => {
    await phone.button('BUY').tap();
    await phone.button(name).tap();
  };
  await phone.fail('/Order/BrokerageInfo', {
    kind: 'refusal',
    infoID: 'EGN004',
    infoMsg: 'No charges known',
  });
  await choose('Applicable charges');
  await expectToast(page, 'No charges known');

  await page.context().setOffline(true);
  await choose('CONFIRMATION');
  await expectToast(page, 'No internet connection. Try connecting again');
  await page.context().setOffline(false);

  await phone.fail('/Order/NewOrder', { kind: 'refusal', infoID: 'EGN005', infoMsg: 'A duplicate' });
  await Promise.all([page.waitForResponse('**/Order/NewOrder/*'), choose('CONFIRMATION')]);
  await expect(phone.button('BUY')).toBeEnabled();
  await expectToast(page, 'A duplicate');
  expect((await phone.books(loginID)).orders).toEqual([]);

  await phone.fail('/Order/NewOrder', { kind: 'refusal', infoID: '0' });
  await choose('CONFIRMATION');
  await expect(heading(page, 'Status unknown')).toBeVisible();
  await phone.followAlert();
  await expect(heading(page, 'Alerts')).toBeVisible();
  await phone.button('OK').tap();
  // The way back leads to the result, not to the form of an order that is out.
  await phone.pressBack();
  await expect(heading(page, 'Status unknown')).toBeVisible();
  await phone.button('CLOSE').tap();
  await expect(tab(page, 'WatchList')).toBeVisible();
  await expect(page.getByText('Approx margin')).toHaveCount(0);
});

test("the watchlist's search saves its changes when an order leads back to it", async ({ page, phone }) => {
  await phone.enter();
  await page.getByRole('button', { name: /^Add or Search stocks/ }).tap();
  await page.getByRole('textbox').fill('arunvi');
  await phone.button('Add ARUNVI BSE').tap();
  await phone.button('Remove ARUNVI NSE').tap();
  await page.getByRole('button', { name: /^ARUNVI NSE/ }).tap();
  await phone.button('BUY').tap();
  await expect(field(page, 'Price')).not.toHaveValue('');
  await phone.button('BUY').tap();
  await phone.button('CONFIRMATION').tap();

  await expect(page.getByText('Watchlist updated successfully.')).toBeVisible();
  await expect(page.getByRole('button', { name: /^ARUNVI NSE/ })).toHaveCount(0);
  await expect(page.getByRole('button', { name: /^ARUNVI BSE/ })).toHaveCount(1);
});
