import { randomUUID } from 'node:crypto';
import type { Page } from '@playwright/test';
import { ALERT_MESSAGES } from '@/constants/messages';
import { tapQuickly, tapTwice } from './support/doubleTap';
import { choice, closed, heading, tab } from './support/find';
import { hold } from './support/hold';
import { expect, test } from './support/phone';
import { requestsTo } from './support/requests';
import { fill, tab as openTab, see, tap } from './support/steps';
import { openPad } from './support/trading';
import { open, walk } from './support/walk';
import { WAYS } from './support/ways';

// As clients have it: what a second tap could hit is still there, or already.
test.use({ contextOptions: { reducedMotion: 'no-preference' } });

/** Moves a paused clock by small steps, between which the page can draw. */
async function pass(page: Page, time: number): Promise<void> {
  for (let passed = 0; passed < time; passed += 10) await page.clock.runFor(10);
}

test('a double tap leads one screen on or one screen back, and no further', async ({ page, phone }) => {
  await phone.enter();
  await open(page, WAYS.quote);
  await phone.button('Expand chart').tap();
  await tapTwice(phone.button('Close chart'));
  await tapTwice(phone.button('BUY'));
  await expect(page.getByText(/^Approx margin/)).toBeVisible();
  await tapTwice(phone.button('Back'));
  await tab(page, 'Depth').tap();
  await tapTwice(phone.button('Back'));
  // An open side menu would cover this tab.
  await tab(page, 'Orders').tap();
  await expect(heading(page, 'Orders')).toBeVisible();
});

test('an impatient client doesn’t confirm an order before reading it', async ({ page, phone }) => {
  const orders = requestsTo(page, '/Order/NewOrder');
  await phone.enter();
  await open(page, WAYS['order pad']);
  await walk(page, see(/^Approx margin:\s₹\s[1-9]/));
  await tapQuickly(phone.button('BUY'), 5);
  await expect(heading(page, 'Confirmation Preview')).toBeVisible();
  await phone.pressBack();
  await closed(page);
  // On a busy machine a seventh tap could come so late that the client has had time to read.
  await tapQuickly(phone.button('BUY'), 6, 400);
  await expect(phone.button('CONFIRMATION')).toBeEnabled();
  expect(orders).toEqual([]);
});

test('whoever has pressed CONFIRMATION too early may press again at any pace, and CLOSE too late', async ({
  page,
  phone,
}) => {
  const orders = requestsTo(page, '/Order/NewOrder');
  await phone.enter();
  await open(page, WAYS['order pad']);
  await walk(page, see(/^Approx margin:\s₹\s[1-9]/));
  await page.clock.install();
  await page.clock.pauseAt(Date.now() + 60_000);
  const placeOf = async (name: string) => {
    const { x = 0, y = 0, width = 0 } = (await phone.button(name).boundingBox()) ?? {};
    return [x + width / 2, y + 20] as const;
  };
  await page.touchscreen.tap(...(await placeOf('BUY')));
  await pass(page, 710);
  for (const pause of [300, 300]) {
    await page.touchscreen.tap(...(await placeOf('CONFIRMATION')));
    await pass(page, pause);
  }
  expect(orders).toEqual([]);
  await page.touchscreen.tap(...(await placeOf('CONFIRMATION')));
  await expect.poll(() => orders).toHaveLength(1);
  await expect(heading(page, 'Order Placed')).toBeVisible();

  const close = await placeOf('CLOSE');
  await pass(page, 2250);
  await expect(phone.button('CLOSE')).toHaveCount(0);
  await page.touchscreen.tap(...close);
  await pass(page, 500);
  await page.clock.resume();
  // The quote of the share that stands there would cover this tab.
  await walk(page, openTab('Orders'), see('Regular'));
});

test('whoever goes back just as the saved editor of a basket closes leaves only that', async ({
  page,
  phone,
}) => {
  await phone.enter();
  await open(page, WAYS['basket editor']);
  await walk(page, fill('Basket Name', 'Longer term'));
  await page.clock.install();
  await page.clock.pauseAt(Date.now() + 60_000);
  await phone.button('Save').tap();
  await expect(page.getByText(ALERT_MESSAGES.BASKET_MODIFIED)).toBeVisible();
  const { x = 0, y = 0 } = (await phone.button('Back').last().boundingBox()) ?? {};
  await pass(page, 1750);
  await page.touchscreen.tap(x + 10, y + 10);
  await pass(page, 500);
  await page.clock.resume();
  await expect(heading(page, 'Edit Basket')).toBeHidden();
  await expect(phone.button('EXECUTE')).toBeEnabled();
});

test('an impatient client doesn’t convert a bracket order, whose legs would go, before reading it', async ({
  page,
  phone,
}) => {
  const conversions = requestsTo(page, '/Order/ConvertPosition');
  await phone.enter();
  await walk(page, openTab('Orders'), tap(/EXECUTED BUY.*HARSHADRI/));
  // At its lower edge, where the form has its own.
  await tapQuickly(phone.button('CONVERT'), 2, 450, { x: 100, y: 46 });
  await expect(heading(page, 'Convert Product Type')).toBeVisible();
  await expect(phone.button('CONVERT')).toBeEnabled();
  expect(conversions).toEqual([]);
});

test('a double tap opens a drop-down, a bubble or a calendar, and does nothing in it', async ({
  page,
  phone,
}) => {
  await phone.enter();
  await open(page, WAYS.realised);
  await tapTwice(phone.button('About the charges'));
  await page.getByRole('dialog', { name: 'Total Charges' }).getByRole('button').tap();
  await closed(page);
  await expect(heading(page, 'Realised P&L Report')).toBeVisible();

  await tapTwice(page.getByRole('button', { name: /^01 Apr/ }));
  await phone.button('Close calendar').tap({ position: { x: 5, y: 5 } });
  await phone.button('Close').tap();

  await open(page, WAYS.events);
  await tapTwice(phone.button('ALL'));
  await page.getByRole('menuitem', { name: 'ANNOUNCEMENT' }).tap();
  await expect(phone.button('ANNCMENT.')).toBeVisible();
});

test('a double tap removes one symbol, but whoever goes on at an easy pace removes one each time', async ({
  page,
  phone,
}) => {
  await phone.enter();
  await phone.button('Edit symbols').tap();
  const marks = page.getByRole('button', { name: /^Remove / });
  await marks.nth(1).tap({ trial: true });
  const { x = 0, y = 0 } = (await marks.nth(1).boundingBox()) ?? {};
  const touchPoints = [{ x: x + 20, y: y + 20 }];
  const finger = await page.context().newCDPSession(page);
  await page.clock.install();
  await page.clock.pauseAt(Date.now() + 60_000);
  const tapAndWait = async (pause: number, contact: number) => {
    await finger.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints });
    await page.clock.runFor(contact);
    await finger.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
    await page.clock.runFor(pause - contact);
  };

  await tapAndWait(350, 170);
  await tapAndWait(500, 40);
  await expect(marks).toHaveCount(17);
  // The time counts from finger down to finger down, however long each touch is.
  for (const [count, contact] of [
    [16, 40],
    [15, 170],
    [14, 40],
    [13, 170],
  ] as const) {
    await tapAndWait(420, contact);
    await expect(marks).toHaveCount(count);
  }
});

test('a tap picks no recent symbol that has only just moved there', async ({ page, phone }) => {
  await phone.enter();
  await open(page, WAYS['basket search']);
  for (const name of ['GIRIVANT', 'BHAVYOM']) {
    await walk(
      page,
      fill('Add Stocks to Basket', name),
      tap(new RegExp(`^${name} NSE [A-Z]`)),
      see('ADD BUY'),
    );
    await phone.pressBack();
    await closed(page);
  }
  await phone.start();
  await phone.button('Accept').tap();
  await page.route('**/Init/UpdateRecentSearchItems/*', async (route) => {
    const response = await route.fetch();
    const json = await response.json();
    // The newest has expired.
    json.response.data.symbolList.shift();
    await route.fulfill({ response, json });
  });
  const release = await hold(page, '/Init/UpdateRecentSearchItems');
  await open(page, WAYS.basket);
  await page.clock.install();
  await page.clock.pauseAt(Date.now() + 60_000);
  await phone.button('Add Stocks to Basket').tap();
  await page.clock.runFor(350);
  const newest = page.getByRole('button', { name: /^BHAVYOM/ });
  const { x = 0, y = 0 } = (await newest.boundingBox()) ?? {};
  // The first ones can be picked at once.
  await page.touchscreen.tap(x + 20, y + 20);
  await page.clock.runFor(1000);
  await expect(phone.button('ADD BUY')).toBeVisible();
  await phone.pressBack();
  await page.clock.runFor(1000);
  await closed(page);
  release();
  await expect(newest).toHaveCount(0);
  await page.touchscreen.tap(x + 20, y + 20);
  await page.clock.runFor(1000);
  await expect(phone.button('ADD BUY')).toHaveCount(0);
  await page.touchscreen.tap(x + 20, y + 20);
  await page.clock.resume();
  await expect(phone.button('ADD BUY')).toBeVisible();
});

test('a quick second tap turns a sort round', async ({ page, phone }) => {
  await page.goto(`/phone/${randomUUID()}/?gallery`);
  await phone.button('Sort only').tap();
  await tapTwice(phone.button('Date'));
  await expect(page.getByText('Applied Date Descending')).toBeVisible();
});

test('a double tap chooses the product type that it was aimed at, though their row scrolls', async ({
  page,
  phone,
}) => {
  const names = ['Delivery', 'Intraday', 'MTF', 'Carry Forward', 'Collateral'];
  await phone.enter();
  await page.route('**/Order/GetOrderPadDetails/*', async (route) => {
    const response = await route.fetch();
    const json = await response.json();
    json.response.data.exchProps.NSE.productType.REGULAR = names.map((name) => ({
      productType: name.toUpperCase(),
      dispProductType: name,
    }));
    await route.fulfill({ response, json });
  });
  await openPad(page, 'ARUNVI', 'BUY');
  await tapTwice(choice(page, 'MTF'));
  await expect(choice(page, 'MTF')).toBeChecked();
});
