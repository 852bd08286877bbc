import type { Page } from '@playwright/test';
import { hold } from './support/hold';
import { otherPhone } from './support/otherPhone';
import { expect, type Phone, test } from './support/phone';
import { card, openPortfolio } from './support/portfolio';
import { requestsTo } from './support/requests';

test.use({ contextOptions: { reducedMotion: 'no-preference' } });

const UNKNOWN = /^Watchlist MY WATCHLIST: No answer from the server/;
const count = (page: Page, symbols: number) => expect(page.getByText(`(${symbols}/50)`)).toBeVisible();
const savesOf = (page: Page) =>
  requestsTo<{ symbolList: { symbol: string; exch: string }[] }>(page, '/Watchlist/UpdateWatchlist');

/** From the portfolio's first tab. */
async function addToWatchlist(page: Page, phone: Phone, symbol: string, list: string): Promise<void> {
  await card(page, symbol).tap();
  await phone.button('Add Watchlist').tap();
  await page.getByRole('dialog').getByRole('button', { name: list }).tap();
}

test('a search that was left open saves its change beside a symbol that was added meanwhile', async ({
  page,
  phone,
}) => {
  const saves = savesOf(page);
  await phone.enter();
  await phone.button('Add or Search stocks (18/50)').tap();
  await page.getByRole('textbox').fill('arunvi');
  await phone.button('Remove ARUNVI NSE').tap();
  await phone.push({ title: 'Shares sold', clickAction: 'PORTFOLIO' });
  await phone.button('Shares sold').tap();
  await addToWatchlist(page, phone, 'TEJASVAR', 'MY WATCHLIST');
  await expect(page.getByText('Symbol added successfully.')).toBeVisible();

  await page.getByRole('tab', { name: 'WatchList' }).tap();
  await phone.button('Done').tap();
  await expect(page.getByText('Watchlist updated successfully.')).toBeVisible();
  await count(page, 18);
  const [, last] = saves.map(({ symbolList }) => symbolList.map(({ symbol }) => symbol));
  expect(last).toContain('TEJASVAR');
  expect(last).not.toContain('ARUNVI');
});

test('a search that was left for an order is closed and saved, even if a notification leads on from there', async ({
  page,
  phone,
}) => {
  await phone.enter();
  await phone.button('Add or Search stocks (18/50)').tap();
  await page.getByRole('textbox').fill('arunvi');
  await phone.button('Remove ARUNVI NSE').tap();
  await page.getByText('ARUNVI', { exact: false }).last().tap();
  await phone.button('BUY').tap();
  await page.getByText('Approx margin').waitFor();
  await phone.push({ title: 'Shares sold', clickAction: 'PORTFOLIO' });
  await phone.button('Shares sold').tap();
  await page.getByRole('tab', { name: 'WatchList' }).tap();
  await expect(page.getByText('Watchlist updated successfully.')).toBeVisible();
  await count(page, 17);
});

test('the editor shows what lands while it is open, and keeps its own changes when a save is lost', async ({
  page,
  phone,
}) => {
  await phone.enter();
  await count(page, 18);
  await openPortfolio(page);
  await phone.fail('/Watchlist/UpdateWatchlist', { kind: 'lostReply' });
  await addToWatchlist(page, phone, 'TEJASVAR', 'MY WATCHLIST');
  await expect(page.getByText(UNKNOWN)).toBeVisible();
  await phone.button('OK').tap();
  const release = await hold(page, '/Watchlist/GetWatchlist');
  await page.getByRole('tab', { name: 'WatchList' }).tap();
  await phone.button('Edit symbols').tap();
  await phone.button('Remove ARUNVI NSE').tap();
  release();
  await page.getByRole('button', { name: /^Remove TEJASVAR/ }).scrollIntoViewIfNeeded();

  await phone.fail('/Watchlist/UpdateWatchlist', { kind: 'drop' });
  await phone.button('Done').tap();
  await expect(page.getByText(UNKNOWN)).toBeVisible();
  await phone.button('OK').tap();
  await expect(phone.button('Remove ARUNVI NSE')).toHaveCount(0);
  await phone.button('Done').tap();
  await expect(page.getByText('Watchlist updated successfully.')).toBeVisible();
  await count(page, 18);
  await expect(page.getByRole('button', { name: /^ARUNVI NSE/ })).toHaveCount(0);
});

test('the open list keeps its rows while nobody knows its name, and is asked for by the new one', async ({
  page,
  phone,
}) => {
  await phone.enter();
  await phone.button('MY WATCHLIST').tap();
  await page.getByRole('radio', { name: 'FUTURES' }).tap();
  await count(page, 12);
  await phone.button('FUTURES').tap();
  await phone.button('Edit Watchlist').tap();
  await phone.button('Rename FUTURES').tap();
  await page.getByRole('textbox').fill('Fut');
  await phone.fail('/Watchlist/RenameWatchlist', { kind: 'lostReply' });
  const release = await hold(page, '/Watchlist/GetWatchlist');
  const asked = requestsTo(page, '/Watchlist/GetSymbols');
  await phone.button('Save name').tap();
  await phone.button('OK').tap();
  await phone.button('Close').tap();
  await expect(phone.button('FUTURES')).toBeVisible();
  await count(page, 12);
  release();
  await expect(phone.button('FUT')).toBeVisible();
  await expect.poll(() => asked).toMatchObject([{ watchlistName: 'FUT' }]);
  await count(page, 12);
});

test('a symbol finds its list though the lists could not be loaded at first', async ({ page, phone }) => {
  await phone.fail('/Watchlist/GetWatchlist', { kind: 'status', status: 503 });
  await phone.enter();
  await phone.button('Try Again').waitFor();
  await openPortfolio(page);
  await addToWatchlist(page, phone, 'TEJASVAR', 'NEW IDEAS');
  await expect(page.getByText('Symbol added successfully.')).toBeVisible();
});

test('after a return the charts are new, and what another phone has added is there and outlasts a change here', async ({
  page,
  phone,
}) => {
  const charts = requestsTo(page, '/Chart/GetInlineChart');
  const client = await phone.enter();
  await count(page, 18);
  await expect.poll(() => charts).not.toEqual([]);
  await phone.become('background');
  const { second, other } = await otherPhone(page, client);
  await openPortfolio(second);
  await addToWatchlist(second, other, 'TEJASVAR', 'MY WATCHLIST');
  await expect(second.getByText('Symbol added successfully.')).toBeVisible();

  charts.length = 0;
  await phone.become('active');
  await count(page, 19);
  await expect.poll(() => charts).not.toEqual([]);
  await phone.button('Edit symbols').tap();
  await phone.button('Remove ARUNVI NSE').tap();
  await phone.button('Done').tap();
  await count(page, 18);
  await expect(page.getByRole('button', { name: /^TEJASVAR/ })).toHaveCount(1);
});

test('the editor of a list that another phone has deleted closes, and nothing is sent', async ({
  page,
  phone,
}) => {
  // An installed clock moves in steps, between which a button that slides in seems to stand still.
  await page.emulateMedia({ reducedMotion: 'reduce' });
  await page.clock.install();
  const saves = savesOf(page);
  const client = await phone.enter();
  await phone.button('MY WATCHLIST').tap();
  await page.getByRole('radio', { name: 'FUTURES' }).tap();
  await count(page, 12);
  await phone.button('Edit symbols').tap();
  await page
    .getByRole('button', { name: /^Remove / })
    .first()
    .tap();
  const { second, other } = await otherPhone(page, client);
  await other.button('FUTURES').or(other.button('MY WATCHLIST')).tap();
  for (const name of ['Edit Watchlist', 'Delete FUTURES', 'DELETE']) await other.button(name).tap();
  await expect(second.getByText('Watchlist deleted successfully.')).toBeVisible();

  await page.clock.fastForward(30_000);
  await phone.button('Done').tap();
  await expect(page.getByText(/This has changed since you opened it/)).toBeVisible();
  await expect(phone.button('MY WATCHLIST')).toBeVisible();
  await count(page, 18);
  expect(saves).toEqual([]);
});
