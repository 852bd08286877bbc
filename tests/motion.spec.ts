import { randomUUID } from 'node:crypto';
import { URL_PATHS } from '@/constants/urlPaths';
import { doubleTap, tapTwice } from './support/doubleTap';
import { closed, heading } from './support/find';
import { pricedRows } from './support/markets';
import { expect, test } from './support/phone';
import { card, openPortfolio } from './support/portfolio';
import { open } from './support/walk';
import { WAYS } from './support/ways';

/** Faults that only appear during animations. */
test.use({ contextOptions: { reducedMotion: 'no-preference' } });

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
