import type { Page } from '@playwright/test';
import type { IndexFilterGroup } from '@/utils/marketFilters';
import { expectAccessible } from './support/accessibility';
import { marketCalls, openTab, pricedRows, rewrite, seeAll } from './support/markets';
import { expect, test } from './support/phone';

async function openMovers(page: Page, segment = 'Equity'): Promise<void> {
  await openTab(page, 'Markets');
  await openTab(page, segment);
  await seeAll(page, 'Market Movers');
  await expect(page.getByRole('heading', { name: `Market Movers - ${segment}` })).toBeVisible();
}

const pick = (page: Page, name: string) => page.getByRole('radio', { name, exact: true }).tap();

test('an index chosen for one list survives leaving, and is gone after a logout', async ({ page, phone }) => {
  await phone.enter();
  await openMovers(page);
  await expect(pricedRows(page).first()).toBeVisible();
  await expectAccessible(page);

  const calls = marketCalls(page);
  await openTab(page, 'Most Active by Value');
  await expect(pricedRows(page).first()).toBeVisible();
  await phone.button('Index, DHRUVA 500').tap();
  await expect(page.getByRole('radio', { name: 'DHRUVA 500' })).toBeChecked();
  await pick(page, 'BSE');
  await expect(page.getByRole('heading', { name: 'Broad Indices' })).toBeVisible();
  await pick(page, 'SETU 30');
  const onBSE = ['MostActiveByValueAll', { segmentType: 'Equity', exchange: 'BSE', indexName: 'SETU 30' }];
  await expect
    .poll(() => calls)
    .toEqual([
      ['FilterList', { segmentType: 'Equity' }],
      ['MostActiveByValueAll', { segmentType: 'Equity', exchange: 'NSE', indexName: 'DHRUVA 500' }],
      onBSE,
    ]);
  await phone.button('Index, SETU 30').tap();
  await pick(page, 'SETU 30');
  await expect.poll(() => calls.slice(3)).toEqual([onBSE]);

  await phone.pressBack();
  await seeAll(page, 'Market Movers');
  await expect(phone.button('Index, DHRUVA 500')).toHaveText('DHRUVA 500');
  await expect(pricedRows(page).first()).toBeVisible();
  calls.length = 0;
  await openTab(page, 'Most Active by Value');
  await expect(phone.button('Index, SETU 30')).toBeVisible();
  await expect.poll(() => calls).toEqual([onBSE]);

  await phone.button('Close').tap();
  await phone.choose('Logout');
  await phone.button('LOGOUT').tap();
  await expect(phone.button('LOGIN')).toBeVisible();
  expect(await page.evaluate(() => Object.keys(localStorage).join())).not.toContain(
    'LocalStore_MostActiveVal',
  );
});

test('the index picker names the group at its top, and can be pulled down by that', async ({
  page,
  phone,
}) => {
  await phone.enter();
  interface Filters {
    marketFilter: [{ indexFilter: { nseIndexFilter: IndexFilterGroup[] } }];
  }
  await rewrite(page, 'FilterList', ({ marketFilter: [movers] }: Filters) => {
    const indicesList = Array.from({ length: 20 }, (_, place) => `THEME ${place + 1}`);
    movers.indexFilter.nseIndexFilter.push({ title: 'Themes', indicesList });
  });
  await openMovers(page);
  await phone.button('Index, DHRUVA 500').tap();
  const title = page.getByRole('dialog').getByRole('heading').first();
  await expect(title).toHaveText('Key Indices');
  await page.getByRole('radio', { name: 'THEME 20' }).scrollIntoViewIfNeeded();
  await expect(title).toHaveText('Themes');
  await pick(page, 'BSE');
  await expect(title).toHaveText('Broad Indices');

  await title.hover();
  await page.mouse.down();
  await page.mouse.move(195, 800, { steps: 5 });
  await page.mouse.up();
  await expect(title).toBeHidden();
});

test('a list grows to its 75 rows as it scrolls, without asking again', async ({ page, phone }) => {
  await phone.enter();
  await openMovers(page);
  await expect(pricedRows(page)).toHaveCount(30);
  const calls = marketCalls(page);
  await expect(async () => {
    await pricedRows(page).last().scrollIntoViewIfNeeded();
    await expect(pricedRows(page)).toHaveCount(75, { timeout: 500 });
  }).toPass();
  expect(calls).toEqual([]);
});

test('a first load that fails can be tried again; later, rows stay with their exchange', async ({
  page,
  phone,
}) => {
  await phone.enter();
  await phone.fail('/Market/MostActiveByValueAll', { kind: 'refusal', infoID: '0' });
  await openMovers(page);
  await openTab(page, 'Most Active by Value');
  await phone.button('Try Again').tap();
  const symbol = await pricedRows(page)
    .first()
    .getByText(/^[A-Z&]+$/)
    .innerText();

  await phone.fail('/Market/MostActiveByValueAll', {
    kind: 'refusal',
    infoID: 'EGN002',
    infoMsg: 'BSE is away',
  });
  await phone.button('Index, DHRUVA 500').tap();
  await pick(page, 'BSE');
  await pick(page, 'SETU 200');
  await expect(page.getByText('BSE is away')).toBeVisible();
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await pricedRows(page).first().tap();
  await expect(page.getByRole('radio', { name: 'NSE' })).toBeChecked();
  await expect
    .poll(() => phone.events('Market_market_movers_to_quote'))
    .toEqual([{ symbolName: expect.any(String), key_map: `STK_NSE_${symbol}` }]);

  await phone.fail('/Market/MostActiveByValueAll', { kind: 'refusal', infoID: 'EGN004' });
  await phone.pressBack();
  await expect(page.getByText('No data available').filter({ visible: true })).toBeVisible();
  await expect(phone.button('Index, DHRUVA 500')).toBeVisible();
  await expect(page.getByText(/:\d\d [AP]M$/).filter({ visible: true })).toBeVisible();
});

test('contracts go by their own segment’s filters, fetched when the page has none', async ({
  page,
  phone,
}) => {
  await phone.enter();
  await Promise.all([page.waitForResponse('**/Market/FilterList/*'), openTab(page, 'Markets')]);
  await phone.fail('/Market/FilterList', { kind: 'status', status: 503 });
  const refused = page.waitForResponse((response) => response.status() === 503);
  await openTab(page, 'Currency');
  await refused;
  await seeAll(page, 'Market Movers');
  await expect(phone.button('Instrument, FUTURES')).toBeVisible();

  const calls = marketCalls(page);
  await openTab(page, 'OI Losers');
  const expiry = page.getByRole('button', { name: /^Expiry/ });
  const first = await expiry.innerText();
  await expiry.tap();
  const last = await page.getByRole('radio').last().innerText();
  await pick(page, last);
  await phone.button('Instrument, FUTURES').tap();
  await pick(page, 'OPTIONS');
  await expect(expiry).toHaveText(first);
  const asked = (instrument: string, expiry: string) => [
    'OILosersAll',
    { segmentType: 'Currency', exchange: 'NSECDS', instrument, expiry },
  ];
  await expect
    .poll(() => calls.filter(([name]) => name !== 'TopGainersAll'))
    .toEqual([asked('FUTURES', first), asked('FUTURES', last), asked('OPTIONS', first)]);
  await expect(pricedRows(page).first()).toHaveText(/[CP]E/);
});
