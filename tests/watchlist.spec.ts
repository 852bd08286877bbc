import type { Locator, Page } from '@playwright/test';
import { hold } from './support/hold';
import { isWhole } from './support/isWhole';
import { expect, test } from './support/phone';
import { requestsToFeed } from './support/requests';
import { swipe } from './support/swipe';

/** The name of a row, which opens the symbol's quote. */
const rows = (page: Page) => page.getByRole('button', { name: / (NSE|NFO)/ });
const names = (page: Page) => rows(page).evaluateAll((found) => found.map((row) => row.textContent ?? ''));

async function expectMoving(price: Locator): Promise<void> {
  const before = (await price.textContent()) ?? '';
  await expect(price).not.toHaveText(before);
}

test('prices move in their rows, and sorting changes only what is shown', async ({ page, phone }) => {
  await phone.enter();
  const list = page.getByText('DHRUVA BANK').first();
  await phone.button('MY WATCHLIST').tap();
  await page.getByRole('radio', { name: 'FUTURES' }).tap();
  await expect(list).toBeVisible();
  await expectMoving(page.getByText(/^4\d,\d{3}\.\d\d$/).first());
  // The last ones are drawn a moment later.
  await expect(rows(page)).toHaveCount(12);
  const own = await names(page);

  await phone.button('Sort').tap();
  await phone.button('LTP').tap();
  await phone.button('LTP').tap();
  await expect(rows(page).first()).toHaveText(/^DHRUVA BANK/);
  const sorted = await names(page);
  expect(sorted).not.toEqual(own);
  expect(sorted.toSorted()).toEqual(own.toSorted());
  await phone.pressBack();
  await phone.button('FUTURES').tap();
  await page.getByRole('radio', { name: 'MY WATCHLIST' }).waitFor();
  await phone.pressBack();
  await expect(page.getByRole('img', { name: 'Sorted' })).toBeVisible();
  await phone.button('Sort').tap();
  await phone.button('CLEAR').tap();
  await expect.poll(() => names(page)).toEqual(own);
});

test('the longest name of a list is whole on a small phone, and leaves the buttons alone', async ({
  page,
  phone,
}) => {
  const widest = 'W'.repeat(15);
  await page.setViewportSize({ width: 320, height: 640 });
  await phone.enter();
  await phone.button('MY WATCHLIST').tap();
  await page.getByRole('radio', { name: 'FUTURES' }).tap();
  for (const next of ['FUTURES', 'Edit Watchlist', 'Rename FUTURES']) await phone.button(next).tap();
  await page.getByRole('textbox').fill(widest);
  for (const next of ['Save name', 'Close']) await phone.button(next).tap();

  const name = phone.button(widest);
  await expect.poll(() => name.getByText(widest).evaluate(isWhole)).toBe(true);
  await rows(page).first().hover();
  await page.mouse.wheel(0, 300);
  const [bell, menu] = [await phone.button('Alerts').boundingBox(), await phone.button('Menu').boundingBox()];
  await expect.poll(async () => (await name.boundingBox())?.y).toBeLessThan(20);
  const { x = 0, width = 0 } = (await name.boundingBox()) ?? {};
  expect(x).toBeGreaterThanOrEqual((menu?.x ?? 0) + (menu?.width ?? 0));
  expect(x + width).toBeLessThanOrEqual(bell?.x ?? 0);
});

test('the keyboard leads down the screen: header first, then one stop a row', async ({ page, phone }) => {
  await phone.enter();
  await expect(rows(page).first()).toBeVisible();
  await phone.button('Menu').focus();
  for (const next of [phone.button('Alerts'), phone.button('Edit symbols'), phone.button('MY WATCHLIST')]) {
    await page.keyboard.press('Tab');
    await expect(next).toBeFocused();
  }
  await phone.button('Sort').press('Enter');
  await expect(phone.button('LTP')).toBeVisible();
  // A sheet gets its role, and the back key, once its animation has ended.
  await expect(page.getByRole('dialog')).toBeVisible();
  await page.keyboard.press('Escape');
  await expect(phone.button('Sort')).toBeFocused();
  for (const row of [0, 1]) {
    await page.keyboard.press('Tab');
    await expect(rows(page).nth(row)).toBeFocused();
  }
  await page.getByRole('tab', { name: 'Markets' }).press('Enter');
  await expect(page.getByRole('tab', { name: 'Markets' })).toHaveAttribute('aria-selected', 'true');
});

test('a swipe offers an order in one row at a time, and hands the symbol to the order pad', async ({
  page,
  phone,
}) => {
  await phone.enter();
  await swipe(page, rows(page).nth(1));
  await expect(phone.button('BUY')).toBeVisible();
  await swipe(page, rows(page).nth(1), 'close');
  await expect(phone.button('BUY')).toHaveCount(0);
  await swipe(page, rows(page).nth(1));
  await expect(phone.button('BUY')).toBeVisible();
  await swipe(page, rows(page).nth(2));
  await expect(phone.button('SELL')).toHaveCount(1);
  await phone.button('SELL').tap();
  await expect(page.getByRole('heading', { name: 'CHITRANK' })).toBeVisible();
  await expect(phone.button('Switch to BUY')).toBeVisible();

  await phone.pressBack();
  await expect(rows(page).first()).toBeVisible();
  await expect(phone.button('SELL')).toHaveCount(0);
  await expectMoving(page.getByText(/^1,6\d\d\.\d\d$/).first());
});

test('the list shown last opens again at once, with its last prices, before the server has answered', async ({
  page,
  phone,
}) => {
  const client = await phone.enter();
  await phone.button('MY WATCHLIST').tap();
  await page.getByRole('radio', { name: 'FUTURES' }).tap();
  await expect(page.getByText(/^4\d,\d{3}\.\d\d$/).first()).toBeVisible();
  await phone.choose('Logout');
  await phone.button('LOGOUT').tap();
  await phone.turn('faults', { kind: 'silence', path: '/Watchlist/GetSymbols' });
  await phone.logIn(client);
  await phone.button('Accept').tap();

  await expect(phone.button('FUTURES')).toBeVisible();
  await expect(page.getByText(/^4\d,\d{3}\.\d\d$/).first()).toBeVisible();
});

test('on a slow line a search shows that it is on its way, and the prices still come', async ({
  page,
  phone,
}) => {
  await phone.turn('faults', { kind: 'delay', path: '/feed', milliseconds: 1500 });
  await phone.enter();
  await expectMoving(page.getByText(/^1,\d{3}\.\d\d$/).first());
  const release = await hold(page, '/Search/SymbolSearch');
  await phone.button('Add or Search stocks (18/50)').tap();
  await expect(page.getByRole('textbox')).toBeFocused();
  await page.keyboard.type('ar');
  await expect(page.getByLabel('Loading')).toBeVisible();
  release();
  await expect(phone.button('Remove ARUNVI NSE')).toBeVisible();
});

test('a list that could not be loaded says so, and the retry brings it', async ({ page, phone }) => {
  await phone.turn('faults', { kind: 'status', path: '/Watchlist/GetWatchlist' });
  await phone.turn('faults', { kind: 'drop', path: '/Watchlist/GetSymbols' });
  await phone.enter();
  const retry = phone.button('Try Again');
  await retry.tap();
  await expect(phone.button('MY WATCHLIST')).toBeVisible();
  await retry.tap();
  await expect(rows(page).first()).toBeVisible();
  await phone.button('MY WATCHLIST').tap();
  await page.getByRole('radio', { name: 'NEW IDEAS' }).tap();
  await expect(page.getByText('Empty Watchlist')).toBeVisible();
});

test('a reply without its list is a failed load, not a spinner for good', async ({ page, phone }) => {
  for (const path of ['/Watchlist/GetWatchlist', '/Watchlist/GetSymbols'])
    await phone.fail(path, { kind: 'refusal', infoID: '0' });
  await phone.enter();
  await phone.button('Try Again').tap();
  await expect(phone.button('MY WATCHLIST')).toBeVisible();
  await phone.button('Try Again').tap();
  await expect(rows(page).first()).toBeVisible();
});

test('nothing that was asked for one list outlasts it', async ({ page, phone }) => {
  const asked = requestsToFeed(page);
  const depthRequests = () =>
    asked
      .filter((text) => text.includes('64=127'))
      .map((text) => (text.includes('230=1') ? 'take' : 'let go'));
  let droppedCharts = 0;
  page.on('requestfailed', (request) => {
    if (request.url().includes('GetInlineChart')) droppedCharts++;
  });
  await phone.fail('/Chart/GetInlineChart', { kind: 'silence' }, 3);
  await phone.enter();
  await swipe(page, rows(page).nth(1));
  await expect.poll(depthRequests).toEqual(['take']);
  await phone.button('MY WATCHLIST').tap();
  await page.getByRole('radio', { name: 'NEW IDEAS' }).tap();
  await expect.poll(depthRequests).toEqual(['take', 'let go']);
  await expect.poll(() => droppedCharts).toBeGreaterThanOrEqual(3);
});

test('only its button closes the risk disclosure', async ({ page, phone }) => {
  await phone.enter('riskDisclosure');
  const title = page.getByText('Important Risk Disclosure from SEBI');
  await expect(title).toBeVisible();
  await phone.button('PROCEED').tap({ trial: true });
  await phone.pressBack();
  await page.touchscreen.tap(200, 20);
  await expect(title).toBeVisible();
  await phone.button('PROCEED').tap();
  await expect(title).toBeHidden();
});
