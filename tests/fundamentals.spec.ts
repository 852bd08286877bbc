import type { Locator, Page } from '@playwright/test';
import { URL_PATHS } from '@/constants/urlPaths';
import { expectAccessible } from './support/accessibility';
import { choice, heading, shown } from './support/find';
import { hold } from './support/hold';
import { openTab, seeAll } from './support/markets';
import { expect, type Phone, test } from './support/phone';
import { openQuote } from './support/quote';
import { requestsTo } from './support/requests';

/** A label with the values beside it. */
const row = (page: Page, label: string) => shown(page, label).locator('..');
const values = async (page: Page, label: string) => {
  await expect(page.getByRole('progressbar')).toHaveCount(0);
  await expect(row(page, label)).toBeVisible();
  return (await row(page, label).locator('> *').allTextContents()).slice(1);
};

const REFUSED = { kind: 'refusal', infoID: 'EGN002', infoMsg: 'Not just now' } as const;
const NO_DATA = { kind: 'refusal', infoID: 'EGN004' } as const;
const ARUNVI = expect.objectContaining({ symbol: 'ARUNVI', exch: 'NSE' });

async function pick(page: Page, phone: Phone, chosen: string, next: string): Promise<void> {
  await phone.button(chosen).tap();
  await page.getByRole('menuitem', { name: next, exact: true }).tap();
}

async function openStatements(page: Page, phone: Phone): Promise<void> {
  await phone.enter();
  await openQuote(page, 'ARUNVI');
  await openTab(page, 'Financials');
  await phone.button('See All Key Financial Ratios').tap();
  await expect(heading(page, 'FINANCIALS - ARUNVI')).toBeVisible();
}

test('the news comes page by page, and a failed page is the last until the tab is opened again', async ({
  page,
  phone,
}) => {
  await phone.enter();
  const asked = requestsTo(page, URL_PATHS.GET_NEWS_QUOTES);
  await openQuote(page, 'ARUNVI');
  await expect(phone.button('See All Stock Alerts')).toBeVisible();
  expect(asked).toEqual([]);
  await phone.button('See All Stock Alerts').tap();
  const days = heading(page, /^\d\d \w{3} \d{4}$/);
  const readOn = (until: () => Promise<void> | void) =>
    expect(async () => {
      await days.last().scrollIntoViewIfNeeded();
      await until();
    }).toPass({ intervals: [100] });
  await expect(days.first()).toBeVisible();

  await phone.fail(URL_PATHS.GET_NEWS_QUOTES, REFUSED);
  await readOn(() => expect(shown(page, 'Not just now')).toBeVisible({ timeout: 200 }));
  await days.first().scrollIntoViewIfNeeded();
  await days.last().scrollIntoViewIfNeeded();
  await openTab(page, 'Depth');
  expect(asked).toHaveLength(2);

  await openTab(page, 'News');
  // Three pages, and the answer that there is no fourth.
  await readOn(() => expect(asked).toHaveLength(6));
  const cursors = asked.slice(2).map(({ paginationObj }) => JSON.stringify(paginationObj));
  expect(new Set(cursors).size).toBe(4);
  expect(asked[2]).toEqual({ paginationObj: '', symObj: ARUNVI });
  await expect
    .poll(() => phone.events('Quote_to_click_news'))
    .toEqual(Array(2).fill({ symbolName: 'Arunvi Bank', key_map: 'STK_NSE_ARUNVI' }));
});

test('what a tab shows stays when a later load finds nothing, but not on another exchange', async ({
  page,
  phone,
}) => {
  await phone.enter();
  await openQuote(page, 'ARUNVI');
  const tabs = [
    ['F&O', URL_PATHS.GET_FUTURE, page.getByRole('button', { name: /^ARUNVI .*%\)$/ })],
    ['News', URL_PATHS.GET_NEWS_QUOTES, heading(page, /^\d\d \w{3} \d{4}$/)],
    ['Shareholding Pattern', URL_PATHS.SHARE_HOLDING_EQUITY, page.getByRole('img', { name: /Promoters/ })],
    ['Overview', URL_PATHS.KEY_STATS, row(page, 'EPS').filter({ hasText: /\d/ })],
  ] as const;
  for (const [tab, , rows] of tabs) {
    await openTab(page, tab);
    await expect(rows.first()).toBeVisible();
  }
  for (const stays of [true, false]) {
    await openTab(page, 'Overview');
    if (!stays) await choice(page, 'BSE').tap();
    for (const [tab, path, rows] of tabs) {
      await phone.fail(path, NO_DATA);
      await Promise.all([page.waitForResponse(`**${path}`), openTab(page, tab)]);
      await expect(page.getByRole('progressbar')).toHaveCount(0);
      await expect(rows.first()).toBeVisible({ visible: stays });
    }
  }
});

test('each table of the financials has a switch of its own, and fails on its own', async ({
  page,
  phone,
}) => {
  await phone.enter();
  const ratios = requestsTo(page, URL_PATHS.KEY_FINANCE_RATIO);
  await openQuote(page, 'ARUNVI');
  await openTab(page, 'Financials');
  const [income, pe] = [await values(page, 'Total Income'), await values(page, 'P/E(x)')];
  await choice(page, 'Consolidated').last().tap();
  await expect.poll(() => values(page, 'P/E(x)')).not.toEqual(pe);
  expect(await values(page, 'Total Income')).toEqual(income);
  await phone.button('more').tap();
  await expect(phone.button('less')).toBeVisible();

  const data = { shareHoldEquity: { table: [{ key: 'FII', value: '4' }] } };
  await phone.fail(URL_PATHS.SHARE_HOLDING_EQUITY, { kind: 'refusal', infoID: '0', data });
  await openTab(page, 'Shareholding Pattern');
  await expect(phone.button('Try Again')).toBeVisible();
  await expect(phone.button('BUY')).toBeVisible();
  await phone.button('Try Again').tap();
  await expect(page.getByRole('img', { name: /: Promoters [\d.]+%, FII/ })).toHaveCount(4);
  await expect(row(page, 'Mutual Funds')).toHaveText(/^Mutual Funds([\d.]+%){4}$/);
  await expectAccessible(page);
  await openTab(page, 'Financials');
  await expect.poll(() => values(page, 'P/E(x)')).toEqual(pe);
  expect(ratios).toEqual(
    ['Standalone', 'Consolidated', 'Standalone'].map((type) => ({ type, symObj: ARUNVI })),
  );

  await phone.fail(URL_PATHS.KEY_FINANCE, NO_DATA);
  await choice(page, 'Consolidated').first().tap();
  await expect(shown(page, 'No Data Available')).toBeVisible();
  await choice(page, 'Standalone').first().tap();
  await expect.poll(() => values(page, 'Total Income')).toEqual(income);
  await expect(heading(page, /^Key Financial/)).toHaveText(['Key Financials', 'Key Financial Ratios']);
  await phone.fail(URL_PATHS.KEY_FINANCE, NO_DATA);
  await choice(page, 'Consolidated').first().tap();
  await expect(shown(page, 'No Data Available')).toBeVisible();
  await phone.fail(URL_PATHS.KEY_FINANCE, REFUSED);
  await choice(page, 'Standalone').first().tap();
  await expect(shown(page, 'Not just now')).toBeVisible();
  await expect(heading(page, 'Key Financials')).toHaveCount(0);
  await expect(heading(page, 'Key Financial Ratios')).toBeVisible();

  await phone.pressBack();
  await phone.fail('/Quote/KeyFinancials', NO_DATA, 2);
  await phone.fail(URL_PATHS.ABOUT_THE_COMPANY, NO_DATA);
  await openQuote(page, 'ARUNVI');
  await openTab(page, 'Financials');
  await expect(shown(page, 'Financials not available at the moment')).toBeVisible();
});

test('what comes late in a quote moves nothing that is shown', async ({ page, phone }) => {
  await phone.enter();
  for (const [path, tab, late, below] of [
    ['/Quote/Events', 'Overview', 'Ex-Date', 'Key Stats'],
    ['/Quote/KeyFinancials', 'Financials', 'Total Income', 'About Company'],
    ['/Quote/FuturesList', 'F&O', /^-?[\d.]+\(/, 'Option Chain'],
  ] as const) {
    const release = await hold(page, path);
    await openQuote(page, 'ARUNVI');
    await openTab(page, tab);
    const place = async () => (await heading(page, below).boundingBox())?.y;
    await expect(heading(page, below)).toBeVisible();
    const before = await place();
    release();
    await expect(shown(page, late).first()).toBeVisible();
    expect(await place()).toBe(before);
    await phone.pressBack();
  }
});

test('an overview that comes late as a whole has its usual order, also without its last figures', async ({
  page,
  phone,
}) => {
  await phone.enter();
  const late = ['/News/StockAlerts', '/Quote/Events'];
  const releases = await Promise.all(late.map((path) => hold(page, path)));
  const releaseFigures = await hold(page, '/Quote/GetKeyStats');
  await openQuote(page, 'ARUNVI');
  // Longer than anything waits for what is above it.
  await page.waitForTimeout(2500);
  for (const release of releases) release();
  const sections = ['Stock Alerts', 'Events', 'Key Stats'];
  await expect(heading(page, /^(Stock Alerts|Events|Key Stats)$/)).toHaveText(sections, { timeout: 5000 });
  releaseFigures();
});

test('futures that were late have their place above the strikes on the next visit', async ({
  page,
  phone,
}) => {
  await phone.enter();
  const release = await hold(page, '/Quote/FuturesList');
  await openQuote(page, 'ARUNVI');
  // On a return, too, the strikes only wait for a while.
  for (const visit of ['first', 'second']) {
    await openTab(page, 'F&O');
    await expect(heading(page, 'Option Chain'), visit).toBeVisible();
    await openTab(page, 'Depth');
  }
  release();
  await openTab(page, 'F&O');
  const top = async (what: Locator) => (await what.boundingBox())?.y ?? Number.NaN;
  const future = page.getByRole('button', { name: /^ARUNVI .*%\)$/ }).first();
  await expect(future).toBeVisible();
  expect(await top(future)).toBeLessThan(await top(heading(page, 'Option Chain')));
});

test('an expiry without options leaves the late futures below, and the choice where it was', async ({
  page,
  phone,
}) => {
  await phone.enter();
  const release = await hold(page, '/Quote/FuturesList');
  await openQuote(page, 'ARUNVI');
  await openTab(page, 'F&O');
  const expiry = phone.button(/^\d\d \w{3} \d{4}$/);
  await expect(expiry).toBeVisible();
  release();
  await expect(page.getByRole('progressbar')).toHaveCount(0);
  const before = (await expiry.boundingBox())?.y;
  await phone.fail(URL_PATHS.GET_OPTIONCHAIN, { kind: 'refusal', infoID: '0', data: {} });
  await expiry.tap();
  await page.getByRole('dialog').getByRole('radio').last().tap();
  await expect(shown(page, 'No data available')).toBeVisible();
  expect((await phone.button('No Data').boundingBox())?.y).toBe(before);
});

test('a statement shows only the figures that its switch names', async ({ page, phone }) => {
  await openStatements(page, phone);
  await phone.button('Per Share').tap();
  const standalone = await values(page, 'EPS (Rs)');
  await expectAccessible(page);
  const period = page.getByRole('button', { name: /^Mar \d{4}$/ });
  await period.tap();
  await expect(page.getByRole('menuitem')).toHaveCount(3);
  await page.getByRole('menuitem').last().tap();
  await expect
    .poll(() => values(page, 'EPS (Rs)'))
    .toEqual([standalone[0], expect.not.stringContaining(standalone[1] ?? '')]);

  // A switch that is taken back before its reply gives up its call.
  await phone.fail(URL_PATHS.GET_KEY_RATIO, { kind: 'silence' });
  const givenUp = page.waitForEvent('requestfailed', (call) => call.url().endsWith(URL_PATHS.GET_KEY_RATIO));
  await choice(page, 'Consolidated').tap();
  await expect(page.getByRole('progressbar')).toBeVisible();
  await phone.faultsMet();
  await choice(page, 'Standalone').tap();
  await givenUp;
  await expect.poll(() => values(page, 'EPS (Rs)')).toEqual(standalone);

  await phone.fail(URL_PATHS.GET_KEY_RATIO, REFUSED);
  await choice(page, 'Consolidated').tap();
  await expect(shown(page, 'Not just now')).toBeVisible();
  await expect(choice(page, 'Standalone')).toBeChecked();
  expect(await values(page, 'EPS (Rs)')).toEqual(standalone);

  await phone.fail(URL_PATHS.GET_KEY_RATIO, NO_DATA);
  await choice(page, 'Consolidated').tap();
  await expect(shown(page, 'No Data Available')).toBeVisible();
  await expect(choice(page, 'Consolidated')).toBeChecked();

  await phone.fail(URL_PATHS.GET_PROFIT_LOSS, { kind: 'refusal', infoID: '0' });
  await openTab(page, 'Profit & Loss');
  await expect(choice(page, 'Standalone')).toBeChecked();
  await phone.button('Try Again').tap();
  expect(await values(page, 'EPS (Rs)')).toEqual(standalone);
  await openTab(page, 'Balance Sheet');
  expect(await values(page, 'Total Assets')).toEqual(await values(page, 'Total Liabilities'));

  await openTab(page, 'Key Ratios');
  await expect(choice(page, 'Consolidated')).toBeChecked();
  await expect.poll(() => values(page, 'EPS (Rs)')).not.toEqual(standalone);
});

test('the results begin with the first filter after every switch and every return', async ({
  page,
  phone,
}) => {
  const filters = requestsTo(page, URL_PATHS.EVENT_FILTER);
  const results = requestsTo(page, URL_PATHS.GET_RESULTS_FINANCIALS);
  await openStatements(page, phone);
  await openTab(page, 'Results');
  const quarter = await values(page, 'Net Sales');
  await pick(page, phone, 'Quarterly', 'Yearly');
  await expect.poll(() => values(page, 'Net Sales')).not.toEqual(quarter);
  await phone.fail(URL_PATHS.GET_RESULTS_FINANCIALS, REFUSED);
  await pick(page, phone, 'Yearly', 'Half Yearly');
  await expect(shown(page, 'Not just now')).toBeVisible();
  await expect(phone.button('Yearly')).toBeVisible();

  await phone.fail(URL_PATHS.GET_RESULTS_FINANCIALS, NO_DATA);
  await choice(page, 'Consolidated').tap();
  await expect(shown(page, 'No Data Available')).toBeVisible();
  await pick(page, phone, 'Quarterly', 'Yearly');
  await expect(row(page, 'Net Sales')).toBeVisible();

  await openTab(page, 'Balance Sheet');
  await phone.fail(URL_PATHS.EVENT_FILTER, { kind: 'refusal', infoID: '0', data: { filterList: [] } });
  await openTab(page, 'Results');
  await expect(phone.button('Yearly')).toHaveCount(0);
  await expect(row(page, 'Net Sales')).toBeVisible();
  await expect.poll(() => filters).toEqual(Array(3).fill({ type: 'Results' }));
  await expect
    .poll(() => results)
    .toEqual([
      ...['Quarterly', 'Yearly', 'Half Yearly'].map((period) => ({
        type: 'Standalone',
        period,
        symObj: ARUNVI,
      })),
      ...['Quarterly', 'Yearly', undefined].map((period) => ({
        type: 'Consolidated',
        period,
        symObj: ARUNVI,
      })),
    ]);
});

test('figures that the app loads again on another day leave the filter and the period', async ({
  page,
  phone,
}) => {
  await openStatements(page, phone);
  await openTab(page, 'Results');
  await pick(page, phone, 'Quarterly', 'Yearly');
  await page.getByRole('button', { name: /^Mar \d{4}$/ }).tap();
  const earliest = page.getByRole('menuitem').last();
  const period = await earliest.innerText();
  await earliest.tap();

  const results = requestsTo(page, URL_PATHS.GET_RESULTS_FINANCIALS);
  const answers = [URL_PATHS.EVENT_FILTER, URL_PATHS.GET_RESULTS_FINANCIALS].map((path) =>
    page.waitForResponse(`**${path}`),
  );
  await phone.become('background');
  await page.clock.setSystemTime(Date.now() + 24 * 60 * 60 * 1000);
  await phone.become('active');
  await Promise.all(answers);
  expect(results).toEqual([{ type: 'Standalone', period: 'Yearly', symObj: ARUNVI }]);
  await expect(phone.button('Yearly')).toBeVisible();
  await expect(phone.button(period)).toBeVisible();
});

test('a peer takes the place of the quote that it was compared with', async ({ page, phone }) => {
  await phone.enter();
  const ratios = requestsTo(page, URL_PATHS.PEER_COMPARISON_RATIOS);
  const performances = requestsTo(page, URL_PATHS.PEER_COMPARISON_PERFORMANCE);
  const details = requestsTo(page, URL_PATHS.GET_QUOTE_SYMBOLS);
  const compare = async () => {
    await phone.button('Advance Options').tap();
    await phone.button('Compare with Peer').tap();
    await expect(heading(page, 'PEER COMPARISON - ARUNVI')).toBeVisible();
  };
  await openQuote(page, 'ARUNVI');
  await compare();
  await expect(shown(page, 'ROCE(%)')).toBeVisible();
  // The client pulls and then leaves before the reply. Until it is there, the old figures are dimmed.
  await phone.fail(URL_PATHS.PEER_COMPARISON_RATIOS, { kind: 'silence' }, 2);
  await choice(page, 'Consolidated').tap();
  await phone.button('Refresh').tap();
  await phone.faultsMet();
  await expect(page.getByRole('progressbar', { name: 'Loading' })).toBeVisible();
  await openTab(page, 'Key Parameters');
  await expect(choice(page, 'Standalone')).toBeChecked();
  await expect(shown(page, /^MARKET CAP/)).toBeVisible();
  await phone.fail(URL_PATHS.PEER_COMPARISON_RATIOS, NO_DATA);
  await openTab(page, 'Ratios');
  await expect(shown(page, 'No Data Available')).toBeVisible();
  await expect(choice(page, 'Consolidated')).toBeChecked();
  await choice(page, 'Standalone').tap();
  await expect(shown(page, 'ROCE(%)')).toBeVisible();
  await expect(page.getByRole('progressbar')).toHaveCount(0);
  await expectAccessible(page);
  expect(ratios).toEqual(
    ['Standalone', ...Array(3).fill('Consolidated'), 'Standalone'].map((type) => ({ symObj: ARUNVI, type })),
  );
  expect(performances).toEqual([]);
  await phone.button('ARUNVI').tap();

  await compare();
  expect(details).toHaveLength(1);
  await openTab(page, 'Performance');
  await shown(page, '5Y').scrollIntoViewIfNeeded();
  await expect(shown(page, 'LTP')).not.toBeInViewport();
  await phone.button('Refresh').tap();
  await expect(shown(page, 'LTP')).toBeInViewport();
  await expect.poll(() => performances).toEqual([{ symObj: ARUNVI }, { symObj: ARUNVI }]);

  await phone.button('UDAYANTA').tap();
  await expect(page.locator('iframe')).toHaveAttribute('src', /UDAYANTA/);
  await expect(shown(page, 'ARUNVI')).toHaveCount(0);
  await phone.pressBack();
  await expect(phone.button('MY WATCHLIST')).toBeVisible();
});

test('events are filtered by their kind, and an announcement opens in full', async ({ page, phone }) => {
  await phone.enter();
  const asked = requestsTo(page, URL_PATHS.ALL_EVENTS);
  await openQuote(page, 'ARUNVI');
  await phone.button('more').first().tap();
  await expect(heading(page, 'EVENTS - ARUNVI')).toBeVisible();
  await expect(shown(page, /^Arunvi Bank has informed .* made public\.$/)).toBeVisible();
  await phone.button('Back').tap();

  await phone.fail(URL_PATHS.EVENT_FILTER, REFUSED);
  await phone.button('See All Events').tap();
  await expect(phone.button('No data')).toBeDisabled();
  await phone.button('Try Again').tap();
  await expect(shown(page, 'Ex-Date').first()).toBeVisible();
  await pick(page, phone, 'ALL', 'ANNOUNCEMENT');
  await expect(shown(page, 'Ex-Date')).toHaveCount(0);
  await phone.button('ANNCMENT.').tap();
  await expect(page.getByRole('menuitem')).toHaveText([
    'ALL',
    'DIVIDEND',
    'BONUS',
    'SPLIT',
    'RIGHTS',
    'ANNOUNCEMENT',
  ]);
  await expectAccessible(page);
  await page.getByRole('menuitem', { name: 'ANNOUNCEMENT' }).tap();

  await phone.button('more').last().tap();
  await expect(heading(page, 'Company Announcement')).toBeVisible();
  await phone.pressBack();
  await phone.fail(URL_PATHS.ALL_EVENTS, NO_DATA);
  await phone.button('Refresh').tap();
  await expect(shown(page, 'No Events available')).toBeVisible();
  expect(asked).toEqual(
    ['ALL', 'ANNOUNCEMENT', 'ANNOUNCEMENT'].map((action) => ({ action, symObj: ARUNVI })),
  );
  await expect.poll(() => phone.events('Quote_to_click_events')).toEqual([{ symbolName: 'Arunvi Bank' }]);
});

test('an announcement opened from the markets names its own company', async ({ page, phone }) => {
  await phone.enter();
  await openQuote(page, 'ARUNVI');
  await phone.pressBack();
  await openTab(page, 'Markets');
  await seeAll(page, 'Corporate Actions');
  const reply = page.waitForResponse(
    (response) => response.request().postData()?.includes('ANNOUNCEMENT') === true,
  );
  await pick(page, phone, 'ALL', 'ANNOUNCEMENT');
  const [, symbol] = /"symbol":"([^"]+)"/.exec(await (await reply).text()) ?? [];
  await expect(shown(page, 'Ex-Date')).toHaveCount(0);
  await phone.button('more').first().tap();
  await expect(heading(page, `EVENTS - ${symbol}`)).toBeVisible();
  await phone.button('Back').tap();
  await expect(heading(page, 'Corporate Actions')).toBeVisible();
});
