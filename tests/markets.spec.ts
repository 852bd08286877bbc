import type { Locator, Page } from '@playwright/test';
import { expectAccessible } from './support/accessibility';
import { shown } from './support/find';
import { hold } from './support/hold';
import { marketCalls, openTab, pricedRows, rewrite, section, seeAll } from './support/markets';
import { expect, test } from './support/phone';

const indices = (page: Page) => pricedRows(section(page, 'Indices'));

async function expectLeading(page: Page, names: string[]): Promise<void> {
  for (const [place, name] of names.entries()) {
    await expect(indices(page).nth(place).getByText(name, { exact: true })).toBeVisible();
  }
}

test('the cards stream, and the pinned indices are remembered', async ({ page, phone }) => {
  await phone.enter();
  await openTab(page, 'Markets');
  await expectLeading(page, ['DHRUVA 50', 'DHRUVA BANK', 'DHRUVA IT']);
  const card = indices(page).first();
  await expect(card).not.toHaveText((await card.textContent()) ?? '');
  await expectAccessible(page);

  const pin = async (on: string, name: string) => {
    await phone.button(`Change ${on}`).tap();
    await page.getByRole('radio', { name, exact: true }).tap();
    await expect(page.getByRole('dialog')).toBeHidden();
  };
  await pin('DHRUVA 50', 'SETU 30');
  await expectLeading(page, ['SETU 30', 'DHRUVA BANK', 'DHRUVA 50']);
  await pin('SETU 30', 'SETU 30');
  await pin('DHRUVA BANK', 'SETU 30');
  await expectLeading(page, ['DHRUVA BANK', 'SETU 30', 'DHRUVA 50']);

  await openTab(page, 'Commodity');
  await pin('SILVER', 'ZINC');
  await Promise.all([page.waitForResponse('**/Market/FilterList/*'), openTab(page, 'Equity')]);
  await expectLeading(page, ['DHRUVA BANK', 'SETU 30', 'DHRUVA 50']);
  await expect(card).not.toHaveText((await card.textContent()) ?? '');
  await expect.poll(() => phone.events('Market_commodity_screen')).toHaveLength(1);
  expect(await phone.events('Market_equity_screen')).toHaveLength(1);
});

test('only the page in view asks, and again at each return to the tab or the app', async ({
  page,
  phone,
}) => {
  await phone.enter();
  await phone.fail('/Market/IndicesListOverview', { kind: 'silence' });
  const calls = marketCalls(page);
  await openTab(page, 'Markets');
  await expect.poll(() => calls).toEqual([['IndicesListOverview', { segmentType: 'Equity' }]]);
  await phone.faultsMet();

  const oneLoad = [
    'IndicesListOverview',
    'TopGainersOverview',
    'TopLosersOverview',
    'OIGainersOverview',
    'OILosersOverview',
    'MostActiveByVolumeOverview',
    'FilterList',
  ].map((name) => [name, { segmentType: 'Currency' }]);
  calls.length = 0;
  await openTab(page, 'Currency');
  await expect(pricedRows(section(page, 'Most Active by Volume')).first()).toContainText('Fut');
  await expect.poll(() => calls).toEqual(oneLoad);
  await expect(phone.button('See All Indices')).toBeHidden();

  await phone.pressBack();
  await expect(page.getByRole('tab', { name: 'WatchList' })).toHaveAttribute('aria-selected', 'true');
  await phone.fail('/Market/MostActiveByVolumeOverview', { kind: 'drop' });
  await openTab(page, 'Markets');
  await expect.poll(() => calls).toEqual([...oneLoad, ...oneLoad]);
  await phone.faultsMet();
  await expect(section(page, 'Most Active by Volume')).toBeVisible();

  calls.length = 0;
  await phone.become('background');
  await phone.become('active');
  await expect.poll(() => calls).toEqual(oneLoad);
});

test('indices that fail offer a retry; without any, the rest of the page stays', async ({ page, phone }) => {
  await phone.enter();
  await phone.fail('/Market/IndicesListOverview', { kind: 'refusal', infoID: '0' });
  await openTab(page, 'Markets');
  await phone.button('Try Again').tap();
  await expect(pricedRows(section(page, 'Top Gainers'))).toHaveCount(4);

  await phone.fail('/Market/IndicesListOverview', { kind: 'refusal', infoID: 'EGN004' });
  await phone.button('Refresh').tap();
  await expect(section(page, 'Indices')).toBeHidden();
  await expect(pricedRows(section(page, 'Top Gainers'))).toHaveCount(4);
  await phone.button('Refresh').tap();
  await expect(section(page, 'Indices')).toBeVisible();

  const release = await hold(page, '/Market/{Top,OI,Most}*');
  await openTab(page, 'Currency');
  await expect(section(page, 'Indices')).toBeVisible();
  await openTab(page, 'WatchList');
  release();
  await phone.fail('/Market/IndicesListOverview', { kind: 'drop' });
  await openTab(page, 'Markets');
  await phone.button('Try Again').tap();
  await expect(section(page, 'Top Gainers')).toBeVisible();
});

test('a pull helps when lost calls hold all connections to the server', async ({ page, phone }) => {
  await phone.enter();
  const lost = ['Live', 'FilterList', 'CorporateActions', 'Results', 'TopGainers', 'TopLosers'];
  for (const name of lost) await phone.fail(`/Market/${name}`, { kind: 'silence' });
  await openTab(page, 'Markets');
  await phone.faultsMet();
  await phone.button('Refresh').tap();
  await expect(section(page, 'Top Gainers')).toBeVisible({ timeout: 8000 });
});

test('each panel shows its own outcome', async ({ page, phone }) => {
  await phone.enter();
  await phone.fail('/Market/ResultsListOverview', { kind: 'drop' });
  await openTab(page, 'Markets');
  await expect(section(page, 'Results')).toContainText('No data available');
  await expect(section(page, 'Market Live')).toContainText('Dhruva 50 is');
  await expect(section(page, 'Corporate Actions')).toContainText(/Ex-Date|more/);
  await expect(section(page, 'FII/DII')).toContainText(/FII CASH.*DII CASH.*FII FUTURE.*FII OPTION/);

  await phone.fail('/Market/Live', { kind: 'drop' });
  await phone.button('Refresh').tap();
  await expect(pricedRows(section(page, 'Results'))).toHaveCount(4);
  await expect(section(page, 'Market Live')).toBeHidden();
});

test('a late section moves none that is shown, and takes its place on the next visit', async ({
  page,
  phone,
}) => {
  await phone.enter();
  const release = await hold(page, '/Market/Live');
  await openTab(page, 'Markets');
  const top = async (name: string) => (await section(page, name).boundingBox())?.y ?? Number.NaN;
  await expect(section(page, 'Top Gainers')).toBeVisible();
  const before = await top('Top Gainers');
  // An impatient pull, which fails, doesn't give it up.
  await phone.fail('/Market/IndicesListOverview', { kind: 'drop' });
  await phone.button('Refresh').tap();
  await phone.faultsMet();
  release();
  await expect(section(page, 'Market Live')).toBeVisible();
  expect(await top('Top Gainers')).toBe(before);

  await openTab(page, 'WatchList');
  await openTab(page, 'Markets');
  await expect.poll(async () => (await top('Top Gainers')) - (await top('Market Live'))).toBeGreaterThan(0);
});

test('a section that the client left behind is not late on their return', async ({ page, phone }) => {
  await phone.enter();
  const release = await hold(page, '/Market/Live');
  await Promise.all([page.waitForResponse('**/ResultsListOverview/*'), openTab(page, 'Markets')]);
  await openTab(page, 'WatchList');
  // Longer than the others wait.
  await page.waitForTimeout(2500);
  release();
  await openTab(page, 'Markets');
  await expect(page.getByRole('group', { name: /^Market (Live|Movers)$/ })).toHaveCount(2);
  await expect(page.getByRole('group', { name: /^Market / }).first()).toContainText('Market Live');
});

test('a choice in a panel asks for that panel alone, and lasts until the client leaves the page', async ({
  page,
  phone,
}) => {
  await phone.enter();
  await openTab(page, 'Markets');
  await openTab(page, 'Derivatives');
  const choose = async (panel: string, pill: string, name: string) => {
    await section(page, panel).getByRole('button', { name: pill }).tap();
    await page.getByRole('radio', { name }).tap();
    await expect(page.getByRole('dialog')).toBeHidden();
  };
  await expect(section(page, 'Rollover Analysis')).toBeVisible();
  const calls = marketCalls(page);
  await choose('OI Analysis', 'Category', 'LONG BUILDUP');
  await choose('OI Analysis', 'Category', 'SHORT COVERING');
  await expect(page.getByRole('img', { name: 'OI down, price up' })).toBeVisible();
  await choose('Rollover Analysis', 'Category', 'LOWEST');
  await choose('Rollover Analysis', 'Instrument', 'INDEX FUTURES');
  await expect(section(page, 'Rollover Analysis')).toContainText('DHRUVA BANK');
  const segmentType = 'Derivative';
  expect(calls).toEqual([
    ['OIAnalysisOverview', { segmentType, category: 'SHORT COVERING' }],
    ['RolloverAnalysisOverview', { segmentType, instrument: 'STOCK FUTURES', category: 'LOWEST' }],
    ['RolloverAnalysisOverview', { segmentType, instrument: 'INDEX FUTURES', category: 'LOWEST' }],
  ]);

  const chosen = [calls[0], calls[2]];
  calls.length = 0;
  await phone.become('background');
  await phone.become('active');
  await expect.poll(() => calls.filter(([name]) => /Analysis/.test(name))).toEqual(chosen);
  await expect(phone.button('Category, SHORT COVERING')).toBeVisible();
  await expect(phone.button('Instrument, INDEX FUTURES')).toBeVisible();

  await openTab(page, 'WatchList');
  await openTab(page, 'Markets');
  await expect(section(page, 'Indices')).toBeInViewport();
  await expect(phone.button('Category, LONG BUILDUP')).toBeVisible();
  await expect(phone.button('Instrument, STOCK FUTURES')).toBeVisible();
});

test('each kind of row opens its quote, and the page is at its top again afterwards', async ({
  page,
  phone,
}) => {
  await phone.enter();
  await openTab(page, 'Markets');
  const visit = async (row: Locator) => {
    const name = await row
      .getByText(/^[A-Z]/)
      .first()
      .innerText();
    await row.tap();
    await expect(page.getByRole('heading', { name }).first()).toBeVisible();
    await expect(page.getByRole('tab', { name: 'Overview' })).toBeVisible();
    await phone.pressBack();
    await expect(page.getByRole('tab', { name: 'Overview' })).toBeHidden();
  };
  await visit(indices(page).first());
  await visit(pricedRows(section(page, 'Top Gainers')).first());
  await visit(pricedRows(section(page, 'Results')).last());
  await expect(section(page, 'Indices')).toBeInViewport({ ratio: 1 });
  await openTab(page, 'Currency');
  await seeAll(page, 'Market Movers');
  await openTab(page, 'Most Active by Volume');
  await visit(pricedRows(page).first());
  await expect(page.getByRole('heading', { name: 'Market Movers - Currency' })).toBeVisible();
});

test('an index that the feed lacks, a contract without its figures and a large open interest show', async ({
  page,
  phone,
}) => {
  await page.setViewportSize({ width: 320, height: 640 });
  await phone.enter();
  await rewrite(page, 'IndicesListOverview', ({ indexList }: { indexList: { streamInfo?: object }[] }) => {
    for (const index of indexList.slice(1)) delete index.streamInfo;
  });
  const large = { dispOI: '1,05,84,00,000' };
  await rewrite(page, 'OIAnalysisOverview', (data: { oiAnalysisData: { symObj: object }[] }) => {
    data.oiAnalysisData = data.oiAnalysisData.map(({ symObj }, place) => ({
      symObj,
      ...(place > 0 && large),
    }));
  });
  await openTab(page, 'Markets');
  await expectLeading(page, ['DHRUVA 50', 'DHRUVA BANK', 'DHRUVA IT']);
  const card = indices(page).first();
  await expect(card).not.toHaveText((await card.textContent()) ?? '');

  await openTab(page, 'Derivatives');
  await expect(pricedRows(section(page, 'OI Analysis')).first()).toContainText('--.-- (--.--%)--.----.--%');
  const overflow = (figure: Element) => figure.clientWidth - (figure.parentElement?.clientWidth ?? 0);
  expect(await shown(page, large.dispOI).first().evaluate(overflow)).toBeLessThanOrEqual(0);
});
