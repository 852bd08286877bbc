import type { Locator, Page } from '@playwright/test';
import { expectAccessible } from './support/accessibility';
import { tab } from './support/find';
import { hold } from './support/hold';
import { isWhole } from './support/isWhole';
import { expect, test } from './support/phone';

const group = (page: Page, name: string) => page.getByRole('radio', { name, exact: true });
const cards = (page: Page) => page.getByRole('button', { name: /Entry Price/ });
const card = (page: Page, symbol: string) => cards(page).filter({ hasText: symbol });

const isCovered = (button: Locator) =>
  button.evaluate((element) => {
    const { x, y, width, height } = element.getBoundingClientRect();
    return !element.contains(document.elementFromPoint(x + width / 2, y + height / 2));
  });

test('each segment shows its calls, one group at a time, or says that it has none', async ({
  page,
  phone,
}) => {
  await phone.enter();
  await tab(page, 'Research').tap();
  await expect(group(page, 'Investment')).toBeChecked();
  await expect(cards(page)).toHaveText([/^ENTRY.*ARUNVI/, /^PARTIAL BOOK.*REVISED/, /SARAYUKA/, /^EXIT/]);
  await expect(card(page, 'ARUNVI')).not.toContainText('REVISED');
  await expectAccessible(page);
  await group(page, 'Trading').tap();

  await tab(page, 'Derivative').tap();
  await expect(cards(page)).toHaveText([/DHRUVA 50.*Fut/, /DHRUVA BANK.*CE/]);
  await tab(page, 'Currency').tap();
  await expect(page.getByText('There are no currency calls at the moment.')).toBeVisible();
  await expect(page.getByRole('radio')).toHaveCount(0);
  await tab(page, 'Commodity').tap();
  await expect(card(page, 'CRUDEOIL')).toBeVisible();
  await group(page, 'Positional').tap();
  await expect(page.getByText('There are no commodity calls at the moment.')).toBeVisible();

  const release = await hold(page, '/Research/Calls');
  await tab(page, 'Equity').tap();
  await expect(card(page, 'KAVINDRO')).toBeVisible();
  expect(await isCovered(tab(page, 'Derivative'))).toBe(false);
  release();
  await expect.poll(() => phone.events('Research_commodity')).toHaveLength(1);
  expect(await phone.events('Research_equity')).toHaveLength(1);
  await phone.pressBack();
  await expect(tab(page, 'WatchList')).toHaveAttribute('aria-selected', 'true');
});

test('a failed load offers a retry, and a reply with one group shows that one', async ({ page, phone }) => {
  const answerWith = (researchData: object[]) =>
    phone.fail('/Research/Calls', { kind: 'refusal', infoID: '0', data: { researchData } });
  await phone.enter();
  await answerWith([{ type: 'Trading', callRecords: [{ callAction: 'ENTRY' }] }]);
  await tab(page, 'Research').tap();
  await phone.button('Try Again').tap();
  await expect(cards(page)).toHaveCount(4);

  await phone.fail('/Research/Calls', { kind: 'refusal', infoID: 'EGN002', infoMsg: 'Try later' });
  await phone.button('Refresh').tap();
  await expect(page.getByText('Try later')).toBeVisible();
  await expect(cards(page)).toHaveCount(4);

  await answerWith([{ type: 'Weekly' }]);
  await phone.button('Refresh').tap();
  await expect(group(page, 'Weekly')).toBeChecked();
  await expect(page.getByText('There are no equity calls at the moment.')).toBeVisible();
});

test('long names of both groups are whole on a small phone', async ({ page, phone }) => {
  const names = ['Short Term Trading Calls', 'Long Term Investment Calls'];
  await page.setViewportSize({ width: 320, height: 640 });
  await phone.enter();
  const researchData = names.map((type) => ({ type, callRecords: [] }));
  await phone.fail('/Research/Calls', { kind: 'refusal', infoID: '0', data: { researchData } });
  await tab(page, 'Research').tap();
  for (const name of names) {
    await expect(group(page, name)).toBeInViewport({ ratio: 1 });
    await expect.poll(() => group(page, name).getByText(name).evaluate(isWhole)).toBe(true);
  }
});

test("a call's sheet leads to the order pad, the quote and a watchlist", async ({ page, phone }) => {
  const sheet = page.getByRole('dialog', { name: 'Research call' });
  await phone.enter();
  await tab(page, 'Research').tap();
  await card(page, 'ARUNVI').tap();
  await expect(sheet.getByText('Target (return %)')).toBeVisible();
  await expect(sheet.getByText('History')).toHaveCount(0);
  await phone.button('+ WATCHLIST').tap();
  await phone.button('MY WATCHLIST').tap();
  await expect(page.getByText('Symbol already exists.')).toBeVisible();

  await group(page, 'Trading').tap();
  await card(page, 'KAVINDRO').tap();
  await expect(sheet.getByRole('listitem')).toHaveText([/^REVISED/, /^ENTRY/]);
  await expectAccessible(page);
  await phone.button('sell').tap();
  await expect(phone.button('Switch to BUY')).toBeVisible();
  await phone.pressBack();

  await card(page, 'KAVINDRO').tap();
  await phone.button('QUOTE').tap();
  await expect(tab(page, 'Overview')).toBeVisible();
  await phone.pressBack();

  await card(page, 'KAVINDRO').tap();
  await phone.button('+ WATCHLIST').tap();
  await phone.button('FUTURES').tap();
  await expect(page.getByText('Symbol added successfully.')).toBeVisible();

  await expect
    .poll(() => phone.events('Reaseach_to_watchlist'))
    .toMatchObject([{ watchlistName: 'MY WATCHLIST' }, { watchlistName: 'FUTURES' }]);
  for (const event of ['Reaseach_to_orderpad_buy_sell', 'Reaseach_to_quote'])
    expect(await phone.events(event)).toMatchObject([
      { orderAction: 'sell', key_map: expect.stringMatching(/KAVINDRO$/) },
    ]);
});

test('a call that the broker has reversed meanwhile is not ordered from its open sheet', async ({
  page,
  phone,
}) => {
  await phone.enter();
  await tab(page, 'Research').tap();
  await card(page, 'ARUNVI').tap();
  await expect(phone.button('BUY')).toBeEnabled();
  await page.route('**/Research/Calls/*', async (route) => {
    const response = await route.fetch();
    await route.fulfill({ response, body: (await response.text()).replaceAll('"BUY"', '"SELL"') });
  });
  await phone.become('background');
  await phone.become('active');
  await expect(page.getByRole('dialog').getByText('SELL')).toBeVisible();
  await expect(phone.button('BUY')).toBeDisabled();
});
