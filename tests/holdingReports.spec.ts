import type { Page } from '@playwright/test';
import { expectAccessible } from './support/accessibility';
import { closed } from './support/find';
import { hold } from './support/hold';
import { expect, test } from './support/phone';
import { openReport, reportCalls } from './support/reports';

const banner = (page: Page) => page.getByRole('button', { name: /You have discrepancy stocks/ });

test('the portfolio’s groups open one by one, and stay open until the client loads it again', async ({
  page,
  phone,
}) => {
  await phone.enter();
  await openReport(page, phone, 'Portfolio Report');
  await expect(page.getByText('Purchase Value')).toBeVisible();
  const marketCap = page.getByRole('radio', { name: 'Market Cap' });
  await marketCap.tap();
  const large = page.getByRole('button', { name: /^Large Cap/ });
  const mid = page.getByRole('button', { name: /^Mid Cap/ });
  const holdings = page.getByText('LTP', { exact: true }).filter({ visible: true });
  await mid.tap();
  await large.tap();
  await expect(page.getByRole('button', { expanded: true })).toHaveCount(2);
  await expectAccessible(page);
  await large.tap();
  await expect(page.getByRole('button', { expanded: true })).toHaveText(/^Mid Cap/);
  await expect(holdings.first()).toBeVisible();
  const reply = page.waitForResponse('**/Report/Portfolio/*');
  await phone.changeNetwork();
  await (await reply).finished();
  await expect(page.getByRole('button', { expanded: true })).toHaveText(/^Mid Cap/);

  const release = await hold(page, '/Report/Portfolio', 'answers');
  await phone.button('Refresh').tap();
  await expect(holdings).toHaveCount(0);
  await large.tap();
  release();
  await expect(phone.button('Refresh')).toBeEnabled();
  await expect(page.getByRole('button', { expanded: true })).toHaveText(/^Large Cap/);
  await expect(marketCap).toBeChecked();
});

test('the portfolio shows the parts that a reply has, and only a reply changes its banner', async ({
  page,
  phone,
}) => {
  const reply = (data: object) => phone.fail('/Report/Portfolio', { kind: 'refusal', infoID: '0', data });
  await phone.enter();
  await reply({});
  await openReport(page, phone, 'Portfolio Report');
  await phone.button('Try Again').tap();
  await expect(banner(page)).toHaveText(/^2/);

  await phone.fail('/Report/Portfolio', { kind: 'refusal', infoID: 'EGN004' });
  await phone.button('Refresh').tap();
  await expect(page.getByText('There is nothing in your portfolio yet.')).toBeVisible();
  await expect(phone.button('Share')).toBeHidden();
  await expect(banner(page)).toBeVisible();

  await reply({ todayMovers: { looser: { symbol: 'SINKER', dayPnL: '-5.00', dayPnLChPercent: '-1.5' } } });
  await phone.button('Refresh').tap();
  await expect(page.getByText('-5.00 (-1.5%)')).toBeVisible();
  await expect(page.getByRole('heading', { name: 'My Holdings' })).toBeVisible();
  await expect(page.getByText('Purchase Value')).toBeHidden();
  await expect(banner(page)).toBeHidden();
});

test('the banner counts anew once trades have been declared from a report', async ({ page, phone }) => {
  const declare = async (quantity: string) => {
    await banner(page).tap();
    await phone.button('EDIT').tap();
    await page.getByLabel('Quantity').fill(quantity);
    await phone.button('SUBMIT').tap();
    await expect(phone.button('SUBMIT')).toBeHidden();
    await phone.pressBack();
  };
  await phone.enter();
  await openReport(page, phone, 'Portfolio Report');
  await declare('10');
  await expect(banner(page)).toHaveText(/^1/);
  await phone.pressBack();
  await phone.choose('Reports');
  const release = await hold(page, '/Report/Holdings');
  await page.getByRole('menuitem', { name: 'Holdings Report' }).tap();
  // Whoever is about to tap it must not hit the banner.
  await phone.button('Filter').waitFor();
  const place = await phone.button('Filter').boundingBox();
  release();
  await expect(banner(page)).toBeVisible();
  expect(await phone.button('Filter').boundingBox()).toEqual(place);
  const outdated = page.getByText('This may not show the latest changes yet.');
  await expect(page.getByRole('button', { name: /Total Qty/ }).first()).toBeVisible();
  await phone.fail('/Report/Holdings', { kind: 'drop' });
  await declare('4');
  await expect(page.getByRole('button', { name: /Total Qty/ }).first()).toBeVisible();
  await outdated.tap();
  await expect(outdated).toBeHidden();
  await expect(banner(page)).toHaveText(/^2/);
});

test('the holdings are sorted on "Apply", and "Clear All" loads them at once', async ({ page, phone }) => {
  await phone.enter();
  await openReport(page, phone, 'Holdings Report');
  const rows = page.getByRole('button', { name: /Total Qty/ });
  await expect(rows.first()).toBeVisible();
  const calls = reportCalls(page);

  await phone.button('Filter').tap();
  await phone.button('Alphabetically').tap();
  await phone.button('Alphabetically, Ascending').tap();
  await phone.button('Apply').tap();
  await expect(rows.first()).toHaveText(/^TEJASVAR/);
  await expect(rows.filter({ hasText: 'RAJVANTI' })).toHaveText(/\d+ UNSETTLED/);
  expect(calls()).toMatchObject([
    ['Holdings', { filterObj: { sortBy: 'Alphabetically', sortOrder: 'Descending' } }],
  ]);

  await closed(page);
  await phone.button('Filter, active').tap();
  await phone.button('Clear All').tap();
  await expect.poll(calls).toMatchObject([['Holdings', { filterObj: { sortBy: '', sortOrder: '' } }]]);
  await phone.pressBack();
  await closed(page);
  await expect(phone.button('Filter')).toBeVisible();
  await expect(banner(page)).toBeVisible();
});

test('a holding leads to its quote and to an order, and back to the report', async ({ page, phone }) => {
  await phone.enter();
  await openReport(page, phone, 'Holdings Report');
  const row = page.getByRole('button', { name: /^ARUNVI.*Total Qty/ });
  const sheet = page.getByRole('dialog', { name: 'Holding' });
  const quantity = page.getByRole('textbox', { name: 'Quantity' });
  await row.tap();
  await expect(sheet.getByText('Invest Value')).toBeVisible();
  await expectAccessible(page);

  for (const [way, sign] of [
    ['QUOTE', page.getByRole('tab', { name: 'Overview' })],
    ['BUY', quantity],
    ['SELL', quantity],
  ] as const) {
    if (way !== 'QUOTE') await row.tap();
    await sheet.getByRole('button', { name: way }).tap();
    await closed(page);
    await expect(sign).toBeVisible();
    if (way !== 'QUOTE') await expect(phone.button(way)).toBeVisible();
    await phone.pressBack();
    await expect(sign).toBeHidden();
  }
  for (const way of ['quote', 'buy', 'sell'])
    await expect
      .poll(() => phone.events(`Holdings_report_${way}_click`))
      .toEqual([
        { symbolName: expect.stringMatching(/^Arunvi/i), key_map: expect.stringContaining('ARUNVI') },
      ]);
});

test('crores stand whole and on one line in a column of a small phone', async ({ page, phone }) => {
  const CRORES = '-₹ 12,34,56,789.00';
  await page.setViewportSize({ width: 360, height: 640 });
  await page.route(/Report\/.*Holding/, async (route) => {
    const response = await route.fetch();
    const body = (await response.text()).replace(/"buyAvg":"[^"]*"/g, `"buyAvg":"${CRORES}"`);
    await route.fulfill({ response, body });
  });
  await phone.enter();
  await openReport(page, phone, 'Holdings Report');
  // Not the first row: it stands where the menu's entry was, so a tap there could count as that one's second half.
  await page.getByRole('button', { name: /^GIRIVANT/ }).tap();
  const size = () => page.getByRole('dialog').getByText(CRORES).boundingBox();
  await expect.poll(async () => (await size())?.width).toBeLessThan(108);
  expect((await size())?.height).toBeLessThan(21);
});
