import type { Page } from '@playwright/test';
import { ALERT_MESSAGES } from '@/constants/messages';
import { URL_PATHS } from '@/constants/urlPaths';
import { tapQuickly } from './support/doubleTap';
import { closed, field, heading, shown, tab } from './support/find';
import { hasNotes } from './support/hasNotes';
import { hold } from './support/hold';
import { expect, type Phone, test } from './support/phone';
import { openPortfolio } from './support/portfolio';
import { requestsTo } from './support/requests';
import { fill, tab as openTab, pick, see, steps, tap } from './support/steps';
import { openPad, passDepository } from './support/trading';
import { open, walk } from './support/walk';
import { WAYS } from './support/ways';
import { WRITES } from './support/writeWays';

async function placeWhileAway(page: Page, phone: Phone) {
  await page.clock.install();
  const client = await phone.enter();
  const release = await hold(page, '/Order/NewOrder');
  await open(page, WAYS['order pad']);
  await walk(page, see(/^Approx margin:\s₹\s[1-9]/), tap('BUY', 'CONFIRMATION'));
  await phone.become('background');
  release();
  await expect(heading(page, 'Order Placed')).toBeVisible();
  // Then time stands still, so that nothing counts as read before the test goes on.
  await page.clock.pauseAt(Date.now() + 10_000);
  return client;
}

test('an order that is placed while the app is away is still shown as placed on the return', async ({
  page,
  phone,
}) => {
  await placeWhileAway(page, phone);
  await expect(heading(page, 'Order Placed')).toBeVisible();
  await page.clock.resume();
  await phone.become('active');
  await expect(tab(page, 'WatchList')).toBeVisible();
});

test('an order that is placed while the app is away is told after the next login if the session has ended', async ({
  page,
  phone,
}) => {
  const client = await placeWhileAway(page, phone);
  await phone.turn('expire');
  await phone.become('active');
  await phone.button('LOGIN').waitFor();
  await page.clock.resume();
  await phone.logIn(client);
  await phone.button('Accept').tap();
  await walk(page, see(/^BUY 1 ARUNVI: Order Placed/));
});

test('whom a notification leads away from an order on its way comes back to it, and no further', async ({
  page,
  phone,
}) => {
  await phone.enter();
  const release = await hold(page, '/Order/NewOrder');
  await open(page, WAYS['order pad']);
  await walk(page, see(/^Approx margin:\s₹\s[1-9]/), tap('BUY', 'CONFIRMATION'));
  await phone.followAlert();
  await phone.button('Close').tap();
  await expect(heading(page, 'Alerts')).toBeHidden();
  await phone.pressBack();
  release();
  await expect(heading(page, 'Order Placed')).toBeVisible();
});

test('an order cannot be cancelled while a change of it is on its way', async ({ page, phone }) => {
  await phone.enter();
  const release = await hold(page, '/Order/ModifyOrder');
  await Promise.all([
    page.waitForRequest(`**${URL_PATHS.MODIFY_ORDER}`),
    walk(page, WRITES['a modified order']?.steps ?? []),
  ]);
  await phone.push({ title: 'Look here', clickAction: 'ORDERBOOK' });
  await walk(page, tap('Look here', /PENDING.*BHAVYOM/));
  await expect(phone.button('CANCEL')).toBeDisabled();
  release();
  await expect(phone.button('CANCEL')).toBeEnabled();
  await phone.pressBack();
  await walk(page, see(/^Modification of BUY 2 BHAVYOM: Order Modified/));
});

test('a sale that is authorised while a notification has led away is confirmed on the return, once', async ({
  page,
  phone,
}) => {
  await phone.enter('noPOA');
  await openPad(page, 'ARUNVI', 'SELL');
  await walk(page, tap('SELL', 'SELECT & PROCEED', 'ENTER T-PIN'));
  const depository = page.frameLocator('iframe');
  await depository.getByLabel('T-PIN').waitFor();
  const release = await hold(page, '/pages');
  await passDepository(page);
  await phone.followAlert();
  await expect(heading(page, 'Alerts')).toBeVisible();
  release();
  await expect(depository.getByText('Transaction Successful')).toBeAttached();
  await phone.pressBack();
  await expect(heading(page, 'Confirmation Preview')).toBeVisible();

  await phone.pressBack();
  await closed(page);
  await phone.followAlert();
  await phone.button('Close').tap();
  await expect(heading(page, 'Alerts')).toBeHidden();
  // Leaves the form, unless something covers it.
  await phone.pressBack();
  await expect(tab(page, 'WatchList')).toBeVisible();
});

for (const [figure, path, way] of [
  ['the number of positions', URL_PATHS.ORDER_POSITIONS, WAYS.holdings.steps],
  [
    "a contract's open interest",
    URL_PATHS.F_AND_O_OVERVIEW,
    steps(WAYS['option chain'].steps, tap(/^ARUNVI \d/), see('Premium %')),
  ],
] as const)
  test(`on the return to the app, ${figure} is loaded again`, async ({ page, phone }) => {
    await phone.enter();
    await Promise.all([page.waitForResponse(`**${path}`), walk(page, way)]);
    await phone.become('background');
    await Promise.all([page.waitForRequest(`**${path}`), phone.become('active')]);
  });

test('whoever types can go on when a load fails that they have not asked for', async ({ page, phone }) => {
  const failOnReturn = async (path: string) => {
    await phone.fail(path, { kind: 'status', status: 503 });
    await phone.become('background');
    await phone.become('active');
    await walk(page, see(ALERT_MESSAGES.STATUS_ERROR));
  };
  await phone.enter();
  await walk(page, tap(/Search stocks/));
  await page.keyboard.type('ar');
  await failOnReturn('/Watchlist/GetSymbols');
  await page.keyboard.type('u');
  await expect(page.getByRole('textbox')).toHaveValue('aru');
  await walk(page, tap('Cancel'));

  await openPad(page, 'ARUNVI', 'BUY');
  await field(page, 'Quantity').tap();
  await failOnReturn('/Order/GetOrderPadDetails');
  await page.keyboard.type('5');
  await expect(field(page, 'Quantity')).toHaveValue('15');
});

test('an open sheet lets nobody change an order before it has been read on the return to the app', async ({
  page,
  phone,
}) => {
  const { loginID } = await phone.enter();
  await tab(page, 'Orders').tap();
  await walk(page, tap(/PENDING.*BHAVYOM/));
  await phone.become('background');
  await phone.fill(loginID, undefined, 1);
  const release = await hold(page, '/Order/OrderBook');
  await phone.become('active');
  await expect(phone.button('MODIFY')).toBeDisabled();
  release();
  await walk(page, tap('MODIFY'));
  await expect(field(page, 'Quantity')).toHaveValue('2');
});

test('a withdrawal whose answer was lost shows as soon as the connection is back', async ({
  page,
  phone,
}) => {
  await phone.enter();
  await open(page, WAYS.withdrawal);
  await page.route(`**${URL_PATHS.FUND_WITHDRAW}`, async (route) => {
    await route.fetch();
    await page.context().setOffline(true);
    await route.abort();
  });
  await walk(page, fill('Amount to Withdraw', '1500'), tap('PROCEED', 'OK'));
  await expect(page.getByText('The latest figures could not be loaded.')).toBeVisible();
  await page.context().setOffline(false);
  await expect(shown(page, 'Under Process')).toBeVisible();
});

test('an order that is filled further while its form is open is not enlarged', async ({ page, phone }) => {
  const { loginID } = await phone.enter();
  const find = async () =>
    (await phone.books(loginID)).orders.find(({ symbol, leg }) => symbol === 'JYOTVARI' && !leg);
  const before = await find();
  const order = tap(/PENDING.*40\/100.*JYOTVARI/);
  await walk(page, openTab('Orders'), order, tap('MODIFY'), see(/^Approx margin/));
  const release = await hold(page, '/Order/OrderBook');
  await walk(page, tap('BUY', 'Back'), order);
  release();
  await walk(page, tap('MODIFY'), see(/^Approx margin/));
  await phone.fill(loginID, before?.id, 30);
  await walk(page, fill('Price', '1300'), tap('BUY'), see('Confirmation Preview'));
  await expect(field(page, 'Quantity')).toHaveValue('30');
  await phone.fill(loginID, before?.id, 10);
  await walk(page, tap('CONFIRMATION'), see(ALERT_MESSAGES.ROW_CHANGED));
  await expect(field(page, 'Quantity')).toHaveValue('20');
  await phone.fill(loginID, before?.id, 10);
  await walk(page, fill('Quantity', '15'), tap('BUY'), see(/^The quantity has changed to 10/));
  await closed(page);
  await walk(page, fill('Quantity', '10'), tap('BUY', 'CONFIRMATION'), see('Order Modified'));
  expect(await find()).toMatchObject({ price: 1300, quantity: before?.quantity });
});

test('whoever changes the only order of a list, which has just been filled, learns that it has ended', async ({
  page,
  phone,
}) => {
  const { loginID } = await phone.enter();
  await walk(page, openTab('Orders', /^GTC/), tap(/CHITRANK/, 'MODIFY'), see(/^Approx margin/));
  const { orders } = await phone.books(loginID);
  await phone.fill(loginID, orders.find(({ symbol }) => symbol === 'CHITRANK')?.id);
  await walk(page, tap('BUY'), see(ALERT_MESSAGES.ORDER_ENDED));
});

for (const [how, leave] of [
  ['goes back', (phone: Phone) => phone.pressBack()],
  ['follows a notification', (phone: Phone) => phone.followAlert()],
  ['puts the phone away', (phone: Phone) => phone.become('background')],
] as const)
  test(`who ${how} while a confirmed change waits for the newest state learns that it was not sent`, async ({
    page,
    phone,
  }) => {
    await phone.enter();
    const sent = requestsTo(page, URL_PATHS.MODIFY_ORDER);
    await walk(page, WRITES['a modified order']?.steps.slice(0, -1) ?? []);
    const release = await hold(page, '/Order/OrderBook');
    await Promise.all([page.waitForRequest('**/Order/OrderBook/*'), phone.button('CONFIRMATION').tap()]);
    await leave(phone);
    release();
    await phone.become('active');
    await walk(page, see(/^Modification of BUY 2 BHAVYOM: You left before this could be sent/), tap('OK'));
    expect(sent).toEqual([]);
  });

test('a conversion that was not sent because the client left says so before another try', async ({
  page,
  phone,
}) => {
  await page.clock.install();
  await phone.enter();
  const sent = requestsTo(page, URL_PATHS.CONVERT_POSITION);
  await walk(page, openTab('Orders'), tap(/EXECUTED BUY.*HARSHADRI/, 'CONVERT'), see('Convert Product Type'));
  const release = await hold(page, '/Order/OrderBook');
  await page.clock.fastForward(11_000);
  await phone.button('CONVERT').tap();
  await expect(page.getByRole('progressbar')).toBeVisible();
  await phone.become('background');
  release();
  await phone.become('active');
  await walk(page, see(/^Conversion of BUY 5 HARSHADRI to DELIVERY: You left before/));
  expect(sent).toEqual([]);
});

test('a change whose session turns out to have expired is told after the next login', async ({
  page,
  phone,
}) => {
  await page.clock.install();
  const client = await phone.enter();
  const steps = WRITES['a modified SIP']?.steps ?? [];
  await walk(page, steps.slice(0, -1));
  await page.clock.fastForward(11_000);
  await phone.turn('expire');
  await walk(page, steps.slice(-1));
  await phone.button('LOGIN').waitFor();
  // The word covers the first screen.
  await phone.logIn(client);
  await phone.button('Accept').tap();
  await walk(page, see(/^Modification of your SIP in TEJASVAR: Your session had expired/));
});

async function beginSquareOff(page: Page, phone: Phone, position = tap(/^NAVDHRUM.*Qty. 50 INTRADAY/)) {
  await page.clock.install();
  const { loginID } = await phone.enter();
  await openPortfolio(page, 'Positions');
  await walk(page, position, tap('SQUARE OFF'), see(/^Approx margin/));
  const sent = requestsTo(page, '/Order/NewOrder');
  return { sent, loginID };
}

async function closeByStopLoss(phone: Phone, loginID: string): Promise<void> {
  const { orders } = await phone.books(loginID);
  await phone.fill(loginID, orders.find(({ symbol, type }) => symbol === 'NAVDHRUM' && type === 'SL')?.id);
}

test('a position is sold unread only after a question, and not at all once it is closed', async ({
  page,
  phone,
}) => {
  const { sent, loginID } = await beginSquareOff(page, phone);
  for (const path of ['/Order/GetPositions', '/Order/GetOrderPadDetails'])
    await phone.fail(path, { kind: 'status', status: 502 }, 9);
  await phone.become('background');
  await phone.become('active');
  await walk(page, see(ALERT_MESSAGES.STATUS_ERROR));
  await page.clock.fastForward(30_000);
  await walk(page, tap('SELL', 'CONFIRMATION'), see(/SELL 50 NAVDHRUM anyway\?$/), tap('CANCEL'));
  expect(sent).toEqual([]);

  await phone.mend();
  await walk(page, tap('SELL'), see('Confirmation Preview'));
  await closeByStopLoss(phone, loginID);
  await walk(page, tap('CONFIRMATION'), see(ALERT_MESSAGES.POSITION_ENDED));
  expect(sent).toEqual([]);
});

test('whoever taps on after CONFIRMATION doesn’t answer the question about a position unread', async ({
  page,
  phone,
}) => {
  const { sent } = await beginSquareOff(page, phone);
  await phone.fail('/Order/GetPositions', { kind: 'status', status: 502 }, 9);
  await walk(page, tap('SELL'), see('Confirmation Preview'));
  // For longer than any button stays shut.
  await tapQuickly(phone.button('CONFIRMATION'), 8, 600);
  await expect(page.getByText(/anyway\?$/)).toBeVisible();
  expect(sent).toEqual([]);
});

test('a derivative position that cannot be read can still be sold, after a question', async ({
  page,
  phone,
}) => {
  const { sent } = await beginSquareOff(page, phone, steps(pick(/^Derivatives/), tap(/^CRUDEOIL/)));
  await phone.fail('/Order/GetPositions', { kind: 'status', status: 502 }, 9);
  await page.clock.fastForward(30_000);
  await walk(page, tap('SELL', 'CONFIRMATION'), see(/SELL 100 CRUDEOIL anyway\?$/));
  expect(sent).toEqual([]);
  await phone.button('SELL').last().tap();
  await walk(page, see('Order Placed'));
});

test('whoever agrees to a sale unread only after an absence has it checked once more', async ({
  page,
  phone,
}) => {
  const { sent, loginID } = await beginSquareOff(page, phone);
  const release = await hold(page, '/Order/GetPositions', 'answers');
  await page.clock.fastForward(30_000);
  await walk(page, tap('SELL', 'CONFIRMATION'), see(/SELL 50 NAVDHRUM anyway\?$/));
  await phone.become('background');
  await closeByStopLoss(phone, loginID);
  await phone.become('active');
  await phone.button('SELL').last().tap();
  // The answer from before the absence still has the position open.
  release();
  await walk(page, see(ALERT_MESSAGES.POSITION_ENDED));
  expect(sent).toEqual([]);
});

test('that an order got no answer is told by its name, on each screen and after the next login, until the client has read it', async ({
  page,
  phone,
}) => {
  const client = await phone.enter();
  const release = await hold(page, '/Order/NewOrder');
  await phone.fail('/Order/NewOrder', { kind: 'lostReply' });
  await open(page, WAYS['order pad']);
  await walk(page, see(/^Approx margin:\s₹\s[1-9]/), tap('BUY', 'CONFIRMATION'));
  await phone.followAlert();
  release();
  const told = see(/^BUY 1 ARUNVI: No answer from the server/);
  await walk(page, told);
  await phone.push({ title: 'Look here', clickAction: 'HOMEPAGE' });
  await walk(page, tap('Look here'), told);

  const telling = page.getByText('No answer from the server');
  await phone.turn('expire');
  await phone.followAlert();
  await expect(phone.button('LOGIN')).toBeVisible();
  await expect(telling).toBeHidden();
  // The word covers the first screen.
  await phone.logIn(client);
  await phone.button('Accept').tap();
  await walk(page, told, tap('OK'));
  await expect(telling).toBeHidden();
});

for (const [what, way, close] of [
  ['a large chart', steps(WAYS.quote.steps, tap('Expand chart')), 'Close chart'],
  ['a sheet', steps(openTab('Orders'), tap(/PENDING.*JYOTVARI/, 'CANCEL')), 'NO'],
  ['a question', steps(WAYS['basket editor'].steps, tap('DELETE BASKET')), 'NO'],
  ['a payment', WAYS.checkout.steps, 'Pay'],
] as const)
  test(`how orders ended that the client was led away from is read one by one, once ${what} is closed`, async ({
    page,
    phone,
  }) => {
    await phone.enter();
    const answers = [await hold(page, '/Order/NewOrder'), await hold(page, '/Order/CancelOrder')];
    await phone.fail('/Order/NewOrder', { kind: 'refusal', infoID: 'EGN002', infoMsg: 'Margin exceeded' });
    await open(page, WAYS['order pad']);
    await walk(page, see(/^Approx margin:\s₹\s[1-9]/), tap('BUY', 'CONFIRMATION'));
    for (const next of [WRITES['a cancelled order']?.steps ?? [], way]) {
      await phone.push({ title: 'Look here', clickAction: 'HOMEPAGE' });
      await walk(page, tap('Look here'), next);
    }
    const area = close === 'Pay' ? page.frameLocator('iframe') : page;
    const closing = area.getByRole('button', { name: close, exact: true });
    await closing.waitFor();
    for (const answer of answers) await Promise.all([page.waitForResponse('**/Order/*Order/*'), answer()]);
    await expect(page.getByText('Margin exceeded')).toBeHidden();
    // Longer than a glance: what waits isn't read, and would be told after the next login.
    await page.waitForTimeout(1500);
    expect(await hasNotes(page)).toBe(true);
    await closing.tap();
    for (const told of [/^BUY 1 ARUNVI: Margin exceeded$/, /^Cancellation of BUY 3 BHAVYOM: \w/]) {
      await walk(page, see(told));
      // Neither this nor a tap that is one too many closes a message unread.
      await phone.pressBack();
      await tapQuickly(phone.button('OK').last(), 3, 400);
    }
    await expect(page.getByText('BHAVYOM:')).toBeHidden();
    await expect.poll(() => hasNotes(page)).toBe(false);
  });

test('what is refused can be read above the answer to an earlier order, which has waited for the confirmation', async ({
  page,
  phone,
}) => {
  await phone.enter();
  const answer = await hold(page, '/Order/CancelOrder');
  await phone.push({ title: 'Look here', clickAction: 'HOMEPAGE' });
  const sending = page.waitForRequest('**/Order/CancelOrder/*');
  await Promise.all([sending, walk(page, WRITES['a cancelled order']?.steps ?? [])]);
  await walk(page, tap('Look here'));
  await open(page, WAYS['order pad']);
  await walk(page, see(/^Approx margin:\s₹\s[1-9]/), tap('BUY'));
  await phone.button('CONFIRMATION').waitFor();
  await Promise.all([page.waitForResponse('**/Order/CancelOrder/*'), answer()]);
  await phone.fail('/Order/NewOrder', { kind: 'refusal', infoID: 'EGN002', infoMsg: 'Margin exceeded' });
  await phone.button('CONFIRMATION').tap();
  await walk(page, see(/^Cancellation of BUY 3 BHAVYOM: \w/));
  // Nothing covers it, and it is there once.
  await page.getByText('Margin exceeded').tap({ trial: true, timeout: 2000 });
});

test('orders that are first looked at after one without an answer say that it may still be missing', async ({
  page,
  phone,
}) => {
  await phone.enter();
  await phone.fail('/Order/NewOrder', { kind: 'lostReply' });
  await open(page, WAYS['order pad']);
  await walk(page, see(/^Approx margin:\s₹\s[1-9]/), tap('BUY', 'CONFIRMATION', 'ORDER STATUS'));
  await walk(page, see('PRITHVAK'), see(/latest changes yet/));
});

test('a result page that says so is read once the client leaves by its buttons, not by a notification', async ({
  page,
  phone,
}) => {
  await phone.enter();
  await phone.fail('/Order/ModifyOrder', { kind: 'lostReply' }, 2);
  const modify = WRITES['a modified order']?.steps ?? [];
  const told = see(/^Modification of BUY 2 BHAVYOM: No answer from the server/);
  await walk(page, modify, told);
  await phone.push({ title: 'Look here', clickAction: 'HOMEPAGE' });
  await walk(page, tap('Look here'), see('WatchList'), told, tap('OK'));
  await walk(page, modify, told, tap('ORDER STATUS'), see('PRITHVAK'));
  await expect(page.getByText('No answer from the server')).toBeHidden();
});
