import { randomUUID } from 'node:crypto';
import type { Locator, Page } from '@playwright/test';
import { URL_PATHS } from '@/constants/urlPaths';
import { doubleTap, tapQuickly, tapTwice } from './support/doubleTap';
import { choice, closed, field, heading, tab } from './support/find';
import { pricedRows } from './support/markets';
import { watchMovement } from './support/movement';
import { expect, test } from './support/phone';
import { card, openPortfolio } from './support/portfolio';
import { requestsTo } from './support/requests';
import { openPad } from './support/trading';
import { open } from './support/walk';
import { WAYS } from './support/ways';

/** Faults that only appear during animations. */
test.use({ contextOptions: { reducedMotion: 'no-preference' } });

/** For whatever measures itself. */
const SIZES = [
  { width: 320, height: 640 },
  { width: 360, height: 740 },
  { width: 430, height: 932 },
];

test('a toast slides in over a sheet that opens meanwhile, and out again when that closes meanwhile', async ({
  page,
  phone,
}) => {
  const toast = page.getByRole('alert').filter({ hasText: 'Watchlist saved' });
  await page.goto(`/phone/${randomUUID()}/?gallery`);
  await expect(phone.button('Information')).toBeVisible();
  await page.clock.install();
  await page.clock.pauseAt(Date.now() + 60_000);
  await phone.button('Information').tap();
  await page.clock.runFor(100);
  await phone.button('Pick one').tap();
  await page.clock.runFor(300);
  await expect(page.getByRole('dialog').and(page.getByLabel('Custom Watchlist'))).toBeVisible();
  await expect(toast).toBeInViewport({ ratio: 1 });

  await page.clock.runFor(3400);
  await expect(toast).toBeInViewport();
  await phone.pressBack();
  await page.clock.runFor(300);
  await expect(toast).toHaveCount(0);
});

test('the second half of a double tap does not fall through a closing sheet', async ({ page, phone }) => {
  await phone.enter();
  await open(page, WAYS['holdings report']);
  await phone.button('Filter').tap();
  await tapTwice(phone.button('Apply'));
  await closed(page);

  await phone.button('Close').tap();
  await open(page, WAYS.movers);
  await phone.button(/^Index, /).tap();
  await tapTwice(page.getByRole('radio', { checked: false }).nth(2));
  await expect(pricedRows(page).first()).toBeVisible();
  await expect(heading(page, 'Market Movers - Equity')).toBeVisible();
});

test('a client who goes on tapping PROCEED does not cancel the withdrawal that it makes', async ({
  page,
  phone,
}) => {
  const { loginID } = await phone.enter();
  const sent: string[] = [];
  page.on('request', (request) => sent.push(request.url()));
  await phone.choose('Funds');
  await phone.button('WITHDRAW FUNDS').tap();
  await page.getByLabel('Amount to Withdraw').fill('1500');
  await doubleTap(phone.button('PROCEED'), 'CANCEL REQUEST');
  await expect(phone.button('CANCEL REQUEST')).toBeDisabled();
  await expect(phone.button('CANCEL REQUEST')).toBeEnabled();
  expect(sent.filter((url) => url.endsWith(URL_PATHS.CANCEL_WITHDRAW_TRANSACTION))).toEqual([]);
  expect((await phone.books(loginID)).funds.withdrawing).toBe(150_000);
});

test('a quote is whole until the order pad has slid over it, and starts afresh on return', async ({
  page,
  phone,
}) => {
  await phone.enter();
  await open(page, WAYS.depth);
  await page.clock.install();
  await page.clock.pauseAt(Date.now() + 60_000);
  await phone.button('BUY').tap();
  await page.clock.runFor(150);
  await expect(page.getByText('BID', { exact: true })).toBeVisible();
  await page.clock.runFor(300);
  await expect(page.getByText('BID', { exact: true })).toHaveCount(0);
  await page.clock.resume();
  await phone.pressBack();
  await expect(page.getByText('Key Stats')).toBeVisible();
});

test('a search keeps its results until it has slid away', async ({ page, phone }) => {
  await phone.enter();
  await open(page, WAYS.news);
  const news = page.getByLabel('Search news');
  await news.fill('bank');
  await page.clock.install();
  await page.clock.pauseAt(Date.now() + 60_000);
  await phone.pressBack();
  await page.clock.runFor(150);
  await expect(news).toHaveValue('bank');
  await page.clock.resume();
  await expect(news).toHaveCount(0);

  await openPortfolio(page);
  const holdings = page.getByLabel('Search for stocks');
  await phone.button('Search').tap();
  await holdings.fill('ekla');
  await card(page, 'EKLAVIM').tap();
  await expect(phone.button('BUY MORE')).toBeEnabled();
  await page.clock.pauseAt(Date.now() + 120_000);
  await phone.button('BUY MORE').tap();
  await page.clock.runFor(150);
  await expect(holdings).toHaveValue('ekla');
  await page.clock.runFor(300);
  await expect(holdings).toHaveCount(0);
});

test('the depository’s page slides in over the holdings to be sold, which nobody can change any more', async ({
  page,
  phone,
}) => {
  await phone.enter('noPOA');
  await openPortfolio(page);
  await phone.button('AUTHORISE NOW').tap();
  await phone.button('SELECT & PROCEED').tap();
  await expect(phone.button('ENTER T-PIN')).toBeVisible();
  await page.clock.install();
  await page.clock.pauseAt(Date.now() + 60_000);
  await phone.button('ENTER T-PIN').tap();
  await page.clock.runFor(125);
  await expect(heading(page, 'EDIS')).toBeInViewport();
  await expect(heading(page, 'EDIS')).not.toBeInViewport({ ratio: 1 });
  await expect(phone.button('SELECT & PROCEED')).toBeHidden();
  await page.clock.runFor(150);
  await expect(heading(page, 'EDIS')).toBeInViewport({ ratio: 1 });
});

test('a finger opens the row on which it went down, though a poll reorders the list', async ({
  page,
  phone,
}) => {
  await phone.enter();
  await openPortfolio(page);
  const row = await card(page, 'ARUNVI').boundingBox();
  if (!row) throw new Error('No row');
  const finger = await page.context().newCDPSession(page);
  await page.route(
    '**/Order/Holdings/*',
    async (route) => {
      const json = await (await route.fetch()).json();
      json.response.data.positionsList.reverse();
      const touchPoints = [{ x: row.x + 100, y: row.y + 30 }];
      await finger.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints });
      await route.fulfill({ json });
    },
    { times: 1 },
  );
  await expect.poll(async () => (await card(page, 'ARUNVI').boundingBox())?.y).not.toBe(row.y);
  await finger.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
  // Browsers don't click a row that has moved.
  await card(page, 'ARUNVI').tap();
  await expect(page.getByRole('dialog')).toHaveAccessibleName('ARUNVI');
});

test('the line under two tabs moves with their panels, and turns round at a second tap', async ({
  page,
  phone,
}) => {
  await phone.start();
  await phone.logIn(await phone.newClient('dateOfBirth'));
  await expect(page.getByLabel('Day of birth')).toBeFocused();
  await page.clock.install();
  await page.clock.pauseAt(Date.now() + 60_000);
  const line = page.getByRole('tablist').locator('xpath=preceding-sibling::*');
  const box = async () => (await line.boundingBox()) ?? { x: Number.NaN, width: 0 };
  const place = async () => (await box()).x;
  const start = await place();
  const end = start + (await box()).width;

  await page.getByRole('tab', { name: 'PAN Number' }).tap();
  await page.clock.runFor(100);
  const midway = await place();
  expect(midway).toBeGreaterThan(start);
  expect(midway).toBeLessThan(end);
  await page.getByRole('tab', { name: 'Date of Birth' }).tap();
  expect(await place()).toBe(midway);
  await page.clock.runFor(250);
  expect(await place()).toBeCloseTo(start, 0);
  await expect(page.getByLabel('Day of birth')).toBeFocused();

  await page.getByRole('tab', { name: 'PAN Number' }).tap();
  await page.clock.runFor(250);
  expect(await place()).toBeCloseTo(end, 0);
  await expect(page.getByLabel('Type your PAN Number')).toBeFocused();
});

test('the total and the empty view of new positions fade in, but not at each poll', async ({
  page,
  phone,
}) => {
  const moved = await watchMovement(page);
  await phone.enter('empty');
  let fades = 0;
  const faded = async () => {
    fades += (await moved()).filter((text) => /^(P&L|You have no)/.test(text)).length;
    return fades;
  };
  const polled = () => page.waitForResponse((response) => response.url().endsWith(URL_PATHS.ORDER_POSITIONS));
  await openPortfolio(page, 'Positions');
  await expect.poll(faded).toBe(2);
  await page.getByRole('radio', { name: /^Derivatives/ }).tap();
  await expect.poll(faded).toBe(4);
  await phone.button('Sort and filter').tap();
  await phone.pressBack();
  await closed(page);
  await polled();
  // By then, the first reply has been drawn.
  await polled();
  expect(await faded()).toBe(4);
});

for (const viewport of SIZES)
  test(`what unfolds turns round where it is pressed again; the rest reacts once the client can aim at it, at a width of ${viewport.width}`, async ({
    page,
    phone,
  }) => {
    await page.setViewportSize(viewport);
    await phone.enter();
    await phone.button('Menu').tap();
    const entry = (name: string) => page.getByRole('menuitem', { name, exact: true });
    const place = async () => (await entry('Alerts').boundingBox())?.y ?? 0;
    await entry('Reports').tap({ trial: true });
    const start = await place();
    await page.clock.install();
    await page.clock.pauseAt(Date.now() + 60_000);
    await entry('Reports').tap();
    await page.clock.runFor(150);
    const halfWay = await place();
    expect(halfWay).toBeGreaterThan(start + 100);
    await page.touchscreen.tap(100, start + 10);
    await entry('Reports').tap();
    expect(await place()).toBeCloseTo(halfWay, 0);
    await expect(entry('Tax Report')).toHaveCount(0);
    await page.clock.runFor(600);
    expect(await place()).toBe(start);

    await entry('Reports').tap();
    await page.clock.runFor(300);
    const report = await entry('Ledger Report').boundingBox();
    const tapReport = () => page.touchscreen.tap((report?.x ?? 0) + 5, (report?.y ?? 0) + 5);
    await tapReport();
    await page.clock.runFor(120);
    await expect(entry('Ledger Report')).toBeVisible();
    await tapReport();
    await expect(heading(page, 'Ledger Report')).toBeVisible();
  });

test('the list of tax years moves the report along, on which a tap only closes it', async ({
  page,
  phone,
}) => {
  await phone.enter();
  await open(page, WAYS.tax);
  const text = page.getByText('Total Charges are');
  const place = async () => (await text.boundingBox()) ?? { x: 0, y: 0, width: 0 };
  const year = page.getByRole('button', { name: /^FY/ });
  await hasSlidIn(page);
  const start = await place();
  await page.clock.install();
  await page.clock.pauseAt(Date.now() + 60_000);
  await year.tap();
  await page.clock.runFor(150);
  const halfWay = await place();
  await page.clock.runFor(500);
  const end = await place();
  expect(halfWay.y).toBeGreaterThan(start.y + 20);
  expect(halfWay.y).toBeLessThan(end.y - 20);

  // Next to the text is a button.
  await page.touchscreen.tap(end.x + end.width + 15, end.y + 10);
  await page.clock.runFor(600);
  expect(await place()).toEqual(start);
  await expect(page.getByRole('radio').or(page.getByRole('dialog'))).toHaveCount(0);
});

/** Stops time half way through the slide to the screen with this control. */
async function stopHalfWay(page: Page, control: Locator): Promise<void> {
  await expect(async () => {
    await page.clock.runFor(10);
    expect(await control.count()).toBe(1);
  }).toPass({ intervals: [20] });
  await page.clock.runFor(150);
  const { x = 0 } = (await control.boundingBox()) ?? {};
  expect(x).toBeGreaterThan(50);
  expect(x).toBeLessThan(350);
}

test('the app slides in after a login, and takes taps as soon as it stands still', async ({
  page,
  phone,
}) => {
  await phone.start();
  await phone.logIn(await phone.newClient('biometric'));
  await phone.button('Accept').tap({ trial: true });
  await page.clock.install();
  await page.clock.pauseAt(Date.now() + 60_000);
  await phone.button('Accept').tap();
  const menu = phone.button('Menu');
  await stopHalfWay(page, menu);
  await expect(menu.tap({ trial: true, timeout: 500 })).rejects.toThrow('intercepts pointer events');
  await page.clock.runFor(150);
  await menu.tap({ trial: true });
});

test('after a logout, the last screens load nothing more and look the same until they are gone', async ({
  page,
  phone,
}) => {
  const { loginID } = await phone.enter();
  await expect(page.getByText('ARUNVI')).toBeVisible();
  await phone.choose('Logout');
  await phone.button('LOGOUT').tap({ trial: true });
  await page.clock.install();
  await page.clock.pauseAt(Date.now() + 60_000);
  const asked = requestsTo(page, '/Watchlist');
  await phone.button('LOGOUT').tap();
  await stopHalfWay(page, field(page, 'Login ID'));
  await expect(page.getByText(loginID)).toBeVisible();
  await expect(page.getByText('ARUNVI')).toBeVisible();

  await page.clock.resume();
  await expect(page.getByText(loginID)).toHaveCount(0);
  await expect(page.getByText('User logged off successfully.')).toBeVisible();
  expect(asked).toEqual([]);
});

test('the form of a login still hears "Done" as it slides away, and the app goes on as usual', async ({
  page,
  phone,
}) => {
  const client = await phone.enter('otp');
  await phone.choose('Logout');
  await phone.button('LOGOUT').tap();
  await phone.logIn(client);
  await expect.poll(async () => (await phone.outbox()).length).toBe(2);
  const code = field(page, 'One-time password');
  await expect(code).toBeFocused();
  await page.clock.install();
  await page.clock.pauseAt(Date.now() + 60_000);
  await page.keyboard.insertText(await phone.oneTimePassword());
  await stopHalfWay(page, phone.button('Menu'));
  await page.getByLabel('One-time password').dispatchEvent('keydown', { key: 'Enter' });
  await page.clock.resume();

  await phone.button('MY WATCHLIST').tap();
  await choice(page, 'FUTURES').tap();
  await expect(phone.button(/^DHRUVA BANK/).first()).toBeVisible();
});

test('whoever has gone back from a form neither sends it nor gets to its next step', async ({
  page,
  phone,
}) => {
  const goBackThen = async (act: () => Promise<void>) => {
    // By the page's clock, which the first pause has put forward.
    await page.clock.pauseAt((await page.evaluate(() => Date.now())) + 60_000);
    await phone.pressBack();
    await page.clock.runFor(100);
    await act();
    await page.clock.resume();
  };
  await page.clock.install();
  await phone.start();
  await phone.button('FORGOT PASSWORD').tap();
  const loginID = page.getByPlaceholder('Please enter your login id');
  await loginID.fill('PLAIN');
  await goBackThen(() => loginID.dispatchEvent('keydown', { key: 'Enter' }));
  await expect(loginID).toHaveCount(0);
  await expect(phone.button('LOGIN')).toBeVisible();

  await phone.enter();
  await phone.choose('Funds');
  await phone.button('WITHDRAW FUNDS').tap();
  await page.getByLabel('Amount to Withdraw').fill('1500');
  await expect(phone.button('PROCEED')).toBeEnabled();
  const sent = requestsTo(page, URL_PATHS.FUND_WITHDRAW);
  const proceed = page.getByText('PROCEED');
  await goBackThen(() => proceed.tap());
  await expect(proceed).toHaveCount(0);
  expect(sent).toEqual([]);
});

/** A tap may miss a screen that is still sliding in. What it covers is hidden once it has. */
const hasSlidIn = (page: Page) =>
  expect(page.getByRole('tab', { name: 'WatchList', includeHidden: true })).toBeHidden();

async function openStillPad(page: Page): Promise<void> {
  await openPad(page, 'ARUNVI', 'BUY');
  await hasSlidIn(page);
}

test('a control that stands still can be pressed again at once', async ({ page, phone }) => {
  await phone.enter();
  await openStillPad(page);
  await tapQuickly(phone.button('View More'), 2, 200);
  await expect(phone.button('View More')).toBeVisible();
  await phone.pressBack();

  await open(page, WAYS['option chain']);
  const strikes = phone.button('Strike Price');
  await tapQuickly(strikes, 3, 200);
  await expect(strikes).toHaveAttribute('aria-expanded', 'true');
});

test('a second tap on "View More" does not choose the validity that scrolls under the finger', async ({
  page,
  phone,
}) => {
  await page.setViewportSize({ width: 360, height: 600 });
  await phone.enter();
  await openStillPad(page);
  await tapQuickly(phone.button('View More'), 2, 400, { x: 20, y: 6 });
  await expect(phone.button('View Less')).toBeVisible();
  await expect(page.getByRole('radio', { name: 'DAY', exact: true })).toBeChecked();
});

test('whoever goes on tapping NRML does not choose the product that scrolls under the finger', async ({
  page,
  phone,
}) => {
  await page.setViewportSize({ width: 320, height: 640 });
  await phone.enter();
  await openStillPad(page);
  await choice(page, 'Intraday').tap();
  for (const [times, pause] of [
    [4, 350],
    [3, 460],
  ] as const) {
    await choice(page, 'SL').tap();
    await phone.button('View More').scrollIntoViewIfNeeded();
    await tapQuickly(choice(page, 'NRML'), times, pause);
    await expect(choice(page, 'NRML')).toBeChecked();
    await expect(choice(page, 'Intraday')).toBeChecked();
  }
});

test('"View More" scrolls no other choice under a finger that aims at the price', async ({ page, phone }) => {
  await page.setViewportSize({ width: 360, height: 740 });
  await phone.enter();
  await openStillPad(page);
  await choice(page, 'SL').tap();
  await phone.button('View More').tap({ trial: true });
  const price = await field(page, 'Price').boundingBox();
  if (!price) throw new Error('No field');
  await page.clock.install();
  await page.clock.pauseAt(Date.now() + 60_000);
  await phone.button('View More').tap();
  await page.clock.runFor(300);
  const product = choice(page, 'MTF');
  await expect.poll(async () => (await product.boundingBox())?.y).toBeLessThan(price.y + price.height / 2);
  await page.touchscreen.tap(price.x + 20, price.y + price.height / 2);
  await expect(product).not.toBeChecked();
});

for (const viewport of SIZES)
  test(`on an iPhone a sheet fades in; its edge eases to new content, which stands still, at a width of ${viewport.width}`, async ({
    page,
    phone,
  }) => {
    await page.setViewportSize(viewport);
    await phone.enter('plain', { os: 'ios' });
    await tab(page, 'Research').tap();
    const call = page.getByText('LTP', { exact: true }).filter({ visible: true }).first();
    await call.waitFor();
    await page.clock.install();
    await page.clock.pauseAt(Date.now() + 60_000);
    const dialog = page.getByRole('dialog');
    const edge = () =>
      dialog.evaluate((sheet) => {
        const rounded = [...sheet.querySelectorAll('div')].find(
          (each) => getComputedStyle(each).borderTopLeftRadius === '15px',
        );
        return rounded?.getBoundingClientRect().y ?? Number.NaN;
      });
    const opacity = () =>
      phone.button('+ WATCHLIST').evaluate((button) => {
        let product = 1;
        for (let each: Element | null = button; each; each = each.parentElement)
          product *= Number(getComputedStyle(each).opacity);
        return product;
      });

    await call.tap();
    await page.clock.runFor(100);
    expect(await opacity()).toBeLessThan(1);
    await page.clock.runFor(1000);
    expect(await opacity()).toBe(1);

    const before = await edge();
    await phone.button('+ WATCHLIST').tap();
    const content = dialog.getByText('Select Watchlist');
    await page.clock.runFor(150);
    const midway = await edge();
    const place = await content.boundingBox();
    await page.clock.runFor(1000);
    const after = await edge();
    expect(after).toBeGreaterThan(before);
    expect(midway).toBeGreaterThan(before);
    expect(midway).toBeLessThan(after);
    expect(await content.boundingBox()).toEqual(place);
  });
