import type { Locator, Page } from '@playwright/test';
import { expectAccessible } from './support/accessibility';
import { shown } from './support/find';
import { hold } from './support/hold';
import { marketCalls, openTab, pricedRows, rewrite, seeAll } from './support/markets';
import { expect, type Phone, test } from './support/phone';

const NO_DATA = { kind: 'refusal', infoID: 'EGN004' } as const;
const REFUSED = { kind: 'refusal', infoID: 'EGN002', infoMsg: 'Not just now' } as const;

const exchange = (page: Page, name: string) => page.getByRole('radio', { name });

/** Opens a screen from its panel. Answers with the data of the calls of this name, as they are by then. */
async function open(page: Page, phone: Phone, segment: string, panel: string, call: string) {
  await phone.enter();
  const calls = marketCalls(page);
  await openTab(page, 'Markets');
  await openTab(page, segment);
  await seeAll(page, panel);
  await expect(page.getByRole('tab', { name: 'Markets' })).toBeHidden();
  return () => calls.filter(([name]) => name === call).map(([, data]) => data);
}

async function pick(page: Page, phone: Phone, from: string, to: string): Promise<void> {
  await phone.button(from).tap();
  await page.getByRole('menuitem', { name: to, exact: true }).tap();
}

/** Into the quote of a row, which opens on this exchange, and back. */
async function visitQuote(page: Page, phone: Phone, row: Locator, exch: string): Promise<void> {
  await row.tap();
  await expect(page.getByRole('tab', { name: 'Overview' })).toBeVisible();
  // A symbol of one exchange names it; one of two offers both.
  const named = page.getByRole('heading', { name: new RegExp(` ${exch}$`) });
  await expect(named.or(page.getByRole('radio', { name: exch, checked: true }))).toBeVisible();
  await phone.pressBack();
}

test('all indices stream, also after a visit to a quote, and each exchange has its own', async ({
  page,
  phone,
}) => {
  const asked = await open(page, phone, 'Equity', 'Indices', 'IndicesListAll');
  const first = pricedRows(page).first();
  await expect(first).toContainText('DHRUVA 50');
  await expect(first).not.toHaveText((await first.textContent()) ?? '');
  await expectAccessible(page);

  await phone.fail('/Market/IndicesListAll', NO_DATA);
  await exchange(page, 'BSE').tap();
  await expect(shown(page, 'No Indices available')).toBeVisible();
  await exchange(page, 'BSE').tap();
  await expect(first).toContainText('SETU 30');

  await visitQuote(page, phone, first, 'BSE');
  await expect(page.getByRole('heading', { name: 'All Indices' })).toBeVisible();
  for (const _ of ['catching up', 'streaming'])
    await expect(first).not.toHaveText((await first.textContent()) ?? '');
  await expect
    .poll(asked)
    .toEqual(['NSE', 'BSE', 'BSE'].map((exchange) => ({ segmentType: 'Equity', exchange })));
});

test('a category of corporate actions holds over a pull, but not over a visit to a quote', async ({
  page,
  phone,
}) => {
  const asked = await open(page, phone, 'Equity', 'Corporate Actions', 'CorporateActions');
  await expect(shown(page, 'Ex-Date').first()).toBeVisible();
  await expectAccessible(page);

  await pick(page, phone, 'ALL', 'ANNOUNCEMENT');
  await expect(phone.button('more').first()).toBeVisible();
  await expect(shown(page, 'Ex-Date')).toHaveCount(0);
  await phone.fail('/Market/CorporateActions/', REFUSED);
  await phone.button('Refresh').tap();
  await expect(shown(page, 'Not just now')).toBeVisible();
  await expect(phone.button('more').first()).toBeVisible();

  const company = page.getByRole('button', { name: /^[A-Z][a-z]+ [A-Z]/ }).first();
  await visitQuote(page, phone, company, 'NSE');
  await expect(phone.button('ALL')).toBeVisible();
  await expect
    .poll(asked)
    .toEqual(
      ['ALL', 'ANNOUNCEMENT', 'ANNOUNCEMENT', 'ALL'].map((category) => ({ date: 'Next Week', category })),
    );
  await phone.button('more').first().tap();
  await expect(shown(page, 'Company Announcement')).toBeVisible();
  await phone.pressBack();
  await phone.button('Close').tap();
  await expect(page.getByRole('tab', { name: 'Markets' })).toBeVisible();
});

test('results keep their exchange when the other one fails, and begin again with NSE', async ({
  page,
  phone,
}) => {
  const asked = await open(page, phone, 'Equity', 'Results', 'ResultsList');
  const first = pricedRows(page).first();
  await expect(first).toHaveText(/\d\(\d+\.\d\d%\)$/);

  await phone.fail('/Market/ResultsList/', REFUSED);
  await exchange(page, 'BSE').tap();
  await expect(shown(page, 'Not just now')).toBeVisible();
  await expect(exchange(page, 'NSE')).toBeChecked();
  await visitQuote(page, phone, first, 'NSE');

  await expect.poll(asked).toHaveLength(3);
  await exchange(page, 'BSE').tap();
  await expect(exchange(page, 'BSE')).toBeChecked();
  await exchange(page, 'BSE').tap();
  await visitQuote(page, phone, first, 'BSE');
  await expect(exchange(page, 'NSE')).toBeChecked();
  await expect
    .poll(asked)
    .toEqual(['NSE', 'BSE', 'NSE', 'BSE', 'BSE', 'NSE'].map((exchange) => ({ date: 'Later', exchange })));
});

test('a glance at another app renews the rows and leaves the place among them', async ({ page, phone }) => {
  const asked = await open(page, phone, 'Equity', 'Results', 'ResultsList');
  const rows = pricedRows(page);
  await expect(async () => {
    await rows.last().scrollIntoViewIfNeeded();
    expect(await rows.count()).toBeGreaterThan(30);
  }).toPass();
  const read = rows.filter({ hasText: (await rows.last().innerText()).split('\n')[0] });
  await read.scrollIntoViewIfNeeded();

  await rewrite(page, 'ResultsList', (reply: { date: string }) => {
    reply.date = 'Newer';
  });
  const release = await hold(page, '/Market/ResultsList');
  await phone.become('background');
  await phone.become('active');
  await expect.poll(asked).toHaveLength(2);
  await expect(page.getByRole('progressbar')).toHaveCount(0, { timeout: 1000 });
  release();
  await expect(page.getByText('Newer')).toBeAttached();
  await expect(read).toBeInViewport();
});

test('each period of FII and DII has its category, and the newest choice wins', async ({ page, phone }) => {
  const asked = await open(page, phone, 'Equity', 'FII/DII', 'FIIDIIData');
  await expect(shown(page, 'FII OPTION')).toHaveCount(10);
  await shown(page, 'FII OPTION').last().scrollIntoViewIfNeeded();
  await expect(shown(page, 'Rs Crores')).not.toBeInViewport();

  await phone.fail('/Market/FIIDIIData/', { kind: 'silence' });
  await pick(page, phone, 'ALL', 'DII CASH');
  await phone.faultsMet();
  await pick(page, phone, 'DII CASH', 'FII CASH');
  await expect(shown(page, /^-?[\d,]+\.\d\d$/)).toHaveCount(10);

  await phone.fail('/Market/FIIDIIData/', NO_DATA);
  await openTab(page, 'Yearly');
  await expect(shown(page, 'No data available')).toBeVisible();
  await openTab(page, 'Daily');
  await expect(shown(page, 'FII OPTION')).toHaveCount(10);
  await expect.poll(asked).toEqual([
    { date: 'Daily', category: 'ALL' },
    { date: 'Daily', category: 'DII CASH' },
    { date: 'Daily', category: 'FII CASH' },
    { date: 'Yearly', category: 'ALL' },
    { date: 'Daily', category: 'ALL' },
  ]);
});

test('open interest is listed by pattern, and a failed first load can be tried again', async ({
  page,
  phone,
}) => {
  const asked = await open(page, phone, 'Commodity', 'OI Analysis', 'OIAnalysis');
  await expect.poll(asked).toHaveLength(1);
  await expect(page.getByRole('progressbar')).toHaveCount(0);
  await phone.fail('/Market/OIAnalysis/', { kind: 'refusal', infoID: '0' });
  await openTab(page, 'Short Covering');
  await phone.button('Try Again').tap();
  await expect(page.getByRole('img', { name: 'OI down, price up' })).toBeVisible();
  await expect(pricedRows(page).first()).toHaveText(/Fut[\d,]+\.\d+\.\d\d \(.*-[\d.]+%$/);
  await expect.poll(asked).toEqual(
    ['LONG BUILDUP', 'SHORT COVERING', 'SHORT COVERING'].map((category) => ({
      segmentType: 'Commodity',
      category,
    })),
  );
});

test('each tab of the rollover begins with the instrument that the server names', async ({ page, phone }) => {
  const asked = await open(page, phone, 'Derivatives', 'Rollover Analysis', 'RolloverAnalysis');
  await expect(pricedRows(page).nth(5)).toBeVisible();
  await pick(page, phone, 'STOCK FUTURES', 'INDEX FUTURES');
  await expect(pricedRows(page)).toHaveText([/^DHRUVA/, /^DHRUVA/]);
  await openTab(page, 'Lowest Rollover');
  await expect(pricedRows(page).nth(5)).toBeVisible();
  await openTab(page, 'Highest Rollover');
  await expect(pricedRows(page).nth(5)).toBeVisible();
  await expect.poll(asked).toEqual(
    [
      ['HIGHEST', 'STOCK FUTURES'],
      ['HIGHEST', 'INDEX FUTURES'],
      ['LOWEST', 'STOCK FUTURES'],
      ['HIGHEST', 'STOCK FUTURES'],
    ].map(([category, instrument]) => ({ segmentType: 'Derivative', category, instrument })),
  );
});
