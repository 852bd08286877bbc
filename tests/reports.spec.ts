import { readFile } from 'node:fs/promises';
import type { Locator, Page } from '@playwright/test';
import { closed, tab } from './support/find';
import { hold } from './support/hold';
import { expect, test } from './support/phone';
import { openReport, reportCalls } from './support/reports';

const DAY = 24 * 60 * 60 * 1000;

const shown = (page: Page, text: string | RegExp) => page.getByText(text).filter({ visible: true });

test('the ledger’s dot, rows, e-mail and file all follow the one selection', async ({ page, phone }) => {
  await phone.enter();
  await openReport(page, phone, 'Ledger Report');
  const bills = shown(page, /bill of the day/);
  await expect(bills.first()).toBeVisible();
  const calls = reportCalls(page);
  const charges = page.getByRole('checkbox', { name: 'Charges' });

  await phone.button('Filter').tap();
  await charges.tap();
  await phone.pressBack();
  await closed(page);
  await phone.button('Filter').tap();
  await expect(charges).not.toBeChecked();
  expect(calls()).toEqual([]);

  await charges.tap();
  await phone.button('Apply').tap();
  await expect(bills).toHaveCount(0);
  await expect(shown(page, /brokerage and taxes/).first()).toBeVisible();
  await phone.button('Share').tap();
  await phone.button('SEND EMAIL').dblclick();
  await expect(page.getByText('The report has been sent to')).toBeVisible();
  expect((await phone.outbox()).map(({ text }) => text)).toEqual([
    expect.stringMatching(/^Ledger Report · Segment: Equity · Period: 01 Apr .* · Filter: Charges/),
  ]);
  await closed(page);
  await phone.button('Share').tap();
  const [download] = await Promise.all([page.waitForEvent('download'), phone.button('DOWNLOAD').tap()]);
  expect(download.suggestedFilename()).toMatch(/^Ledger_Report_Equity_.*\.pdf$/);
  expect(await readFile(await download.path(), 'latin1')).toMatch(/^%PDF-/);

  await closed(page);
  await phone.button('Filter, active').tap();
  await phone.button('Clear All').tap();
  await phone.pressBack();
  await expect(bills.first()).toBeVisible();
  await expect(phone.button('Filter')).toBeVisible();
});

test('a chosen tag can be taken back, even if the broker no longer offers any, or fails to name them', async ({
  page,
  phone,
}) => {
  const client = await phone.enter();
  const tags = page.getByRole('dialog').getByRole('checkbox');
  await openReport(page, phone, 'Ledger Report');
  await phone.button('Filter').tap();
  await tags.first().tap();
  await phone.button('Apply').tap();
  await phone.button('Close').tap();
  await phone.choose('Logout');
  await phone.button('LOGOUT').tap();
  await phone.fail('/Report/FilterList', { kind: 'refusal', infoID: 'EGN004' }, 9);
  await phone.fail('/Report/Ledger', { kind: 'refusal', infoID: 'EGN004' });
  await phone.comeBack(client);
  await openReport(page, phone, 'Ledger Report');
  await expect(shown(page, 'Nothing matches your filter.')).toBeVisible();
  await phone.button('Filter, active').tap();
  await expect(tags).toBeChecked();
  await phone.pressBack();
  await phone.button('Close').tap();

  await phone.mend();
  await page.route('**/Report/FilterList/*', async (route) => {
    const response = await route.fetch();
    const reply = await response.json();
    for (const entry of reply.response.data.reportFilterList) entry.advancedFilter.filterBy = [];
    await route.fulfill({ response, json: reply });
  });
  await openReport(page, phone, 'Ledger Report');
  await phone.button('Filter, active').tap();
  await tags.tap();
  const [load] = await Promise.all([page.waitForRequest('**/Report/Ledger/*'), phone.button('Apply').tap()]);
  expect(load.postDataJSON().request.data.filterObj.filterBy).toEqual([]);
});

test('a report that stays open overnight loads the new day’s range, under the eyes of whoever reads or searches it', async ({
  page,
  phone,
}) => {
  await phone.enter();
  await openReport(page, phone, 'Ledger Report');
  const bills = shown(page, /bill of the day/);
  await expect(bills.first()).toBeVisible();
  const calls = reportCalls(page);
  const passNight = async (report: string) => {
    await phone.become('background');
    await page.clock.setSystemTime((await page.evaluate(() => Date.now())) + DAY);
    const reply = page.waitForResponse(`**/Report/${report}/*`);
    await phone.become('active');
    await (await reply).finished();
    await page.waitForTimeout(500);
  };
  await bills.nth(5).evaluate((row) => row.scrollIntoView({ block: 'start' }));
  await expect(bills.first()).not.toBeInViewport();
  await passNight('Ledger');
  expect(calls().map(([name]) => name)).toEqual(['FilterList', 'Ledger']);
  await expect(bills.first()).not.toBeInViewport();
  await phone.button('Refresh').tap();
  await expect(phone.button('Refresh')).toBeEnabled();
  await expect(bills.first()).not.toBeInViewport();

  await phone.button('Ledger Report').tap();
  await page.getByRole('menuitem', { name: 'Transaction Statement' }).tap();
  await expect(shown(page, 'JYOTVARI').first()).toBeVisible();
  await phone.button('Search').tap();
  const field = page.getByRole('textbox', { name: 'Search Reports' });
  await field.fill('indrav');
  await passNight('Transaction');
  await expect(field).toHaveValue('indrav');
  await expect(field).toBeFocused();
  await expect(shown(page, /^(INDRAVEL|JYOTVARI)$/).first()).toHaveText('INDRAVEL');
});

test('the header switches reports; the back key closes what lies on top, then leaves them all', async ({
  page,
  phone,
}) => {
  await phone.enter();
  await openReport(page, phone, 'Ledger Report');
  await phone.button('Ledger Report').tap();
  await expect(page.getByRole('menu').getByRole('menuitem')).toHaveCount(8);
  await expect(page.getByRole('tab', { name: 'Commodity' })).toBeHidden();
  await phone.button('Close list').tap();
  await phone.button('Ledger Report').tap();
  await page.getByRole('menuitem', { name: 'Realised P&L Report', exact: true }).tap();

  await phone.button('About the charges').tap();
  await expect(page.getByText(/first in first out/)).toBeVisible();
  await phone.pressBack();
  await closed(page);
  await page.getByRole('button', { name: /^01 Apr/ }).tap();
  await expect(phone.button('Done')).toBeVisible();
  await phone.pressBack();
  await closed(page);
  await expect(page.getByRole('heading', { name: 'Realised P&L Report' })).toBeVisible();
  await phone.pressBack();
  await expect(page.getByRole('tab', { name: 'WatchList' })).toBeVisible();
});

test('a report scrolls with its bar; only the ledger’s stays above the rows', async ({ page, phone }) => {
  await phone.enter();
  await openReport(page, phone, 'Holdings Report');
  const filter = phone.button('Filter').filter({ visible: true });
  const scrollTo = (row: Locator) => row.evaluate((each) => each.scrollIntoView({ block: 'start' }));
  await scrollTo(page.getByRole('button', { name: /Total Qty/ }).nth(2));
  await expect(filter).not.toBeInViewport();

  await phone.button('Holdings Report').tap();
  await page.getByRole('menuitem', { name: 'Ledger Report' }).tap();
  const bills = shown(page, /bill of the day/);
  await scrollTo(bills.nth(5));
  await expect(bills.first()).not.toBeInViewport();
  await expect(filter).toBeInViewport();
});

test('a report can be shared while it loads, but the holdings only once they are shown', async ({
  page,
  phone,
}) => {
  await phone.enter();
  const answers = [await hold(page, '/Report/RealisedPnL'), await hold(page, '/Report/Holdings')];
  await openReport(page, phone, 'Realised P&L Report');
  await phone.button('Share').tap();
  await phone.button('SEND EMAIL').tap();
  await expect(page.getByText('The report has been sent to')).toBeVisible();
  await phone.button('Realised P&L Report').tap();
  await page.getByRole('menuitem', { name: 'Holdings Report' }).tap();
  await phone.button('Share').tap();
  await expect(page.getByText('No reports to share.')).toBeVisible();
  for (const release of answers) release();
});

test('a report that fails says so, can’t be shared, and loads at the retry; the newest order wins', async ({
  page,
  phone,
}) => {
  await phone.enter();
  await phone.fail('/Report/RealisedPnL', { kind: 'refusal', infoID: '0' });
  await openReport(page, phone, 'Realised P&L Report');
  await expect(phone.button('Try Again')).toBeVisible();
  await phone.button('Share').tap();
  await expect(page.getByText('No reports to share.')).toBeVisible();
  await phone.button('Try Again').tap();
  await expect(page.getByText('Net Realised P&L')).toBeVisible();

  await phone.button('Filter').tap();
  await phone.fail('/Report/RealisedPnL', { kind: 'silence' });
  await phone.button('Alphabetically').tap();
  await phone.faultsMet();
  await phone.button('Alphabetically, Ascending').tap();
  await expect(phone.button('Alphabetically, Descending')).toBeVisible();
  await phone.pressBack();
  const rows = page.getByRole('button', { name: /₹/ });
  await expect(async () => {
    const symbols = (await rows.allInnerTexts()).map((row) => row.split('\n')[0]);
    expect(symbols.length).toBeGreaterThan(3);
    expect(symbols).toEqual([...symbols].sort().reverse());
  }).toPass({ timeout: 15_000 });
});

test('a row’s trades offer a retry, and reach later pages although they don’t fill the sheet', async ({
  page,
  phone,
}) => {
  await phone.enter();
  await openReport(page, phone, 'Unrealised P&L Report');
  await phone.fail('/Report/UnRealisedPLTransaction', { kind: 'drop' });
  await page.getByRole('button', { name: /^ARUNVI/ }).tap();
  const sheet = page.getByRole('dialog', { name: 'Transaction Details' });
  await expect(phone.button('Try Again')).toBeVisible();

  const calls = reportCalls(page);
  const firstPage = {
    reportList: [{ date: 'Long ago', type: 'SELL', price: '1.00', qty: '1' }],
    nextIndex: '1',
  };
  await phone.fail('/Report/UnRealisedPLTransaction', { kind: 'refusal', infoID: '0', data: firstPage });
  const ended = page.waitForResponse(
    (reply) => reply.request().postData()?.includes('"startIndex":"2"') ?? false,
  );
  await phone.button('Try Again').tap();
  await ended;
  await expect(sheet.getByText(/^(BUY|SELL)$/)).toHaveText(['SELL', 'BUY']);
  expect(calls().map(([, { startIndex }]) => startIndex)).toEqual(['', '1', '2']);

  await phone.pressBack();
  await closed(page);
  const discrepancies = Array.from({ length: 30 }, (_, place) => ({
    symObj: { symbol: `SHARE ${place}` },
    scripDetails: {},
  }));
  await phone.fail('/Order/DiscrepancyHoldings', { kind: 'refusal', infoID: '0', data: { discrepancies } });
  await page.getByRole('button', { name: /You have discrepancy stocks/ }).tap();
  await page.getByRole('group', { name: 'SHARE 1', exact: true }).hover();
  // The list draws its rows in batches, and scrolls no further than those.
  await expect(async () => {
    await page.mouse.wheel(0, 9000);
    await expect(page.getByRole('group', { name: 'SHARE 29' })).toBeInViewport({ timeout: 500 });
  }).toPass();
  await phone.pressBack();
  await page.getByRole('tab', { name: 'Derivative' }).tap();
  await expect(page.getByRole('button', { name: /^DHRUVA 50/ })).toBeVisible();
  await expect(shown(page, 'UPDATE NOW')).toHaveCount(0);
});

test('the tax report goes by named periods, and a reply without rows shows its totals', async ({
  page,
  phone,
}) => {
  await phone.enter();
  await phone.fail('/Report/Tax', {
    kind: 'refusal',
    infoID: '0',
    data: { totalSummary: { totalTaxAmt: '₹ 7.00' }, reportList: [] },
  });
  await openReport(page, phone, 'Tax Report');
  await expect(page.getByText('Total Tax Amount is ₹ 7.00')).toBeVisible();

  const year = page.getByRole('button', { name: /^FY/ });
  const latest = await year.innerText();
  await year.tap();
  const oldest = page.getByRole('radio').last();
  const name = await oldest.innerText();
  await oldest.tap();
  await expect(page.getByText('You closed no positions on the chosen dates.')).toBeVisible();
  await expect(phone.button(name)).toBeVisible();

  // Each visit begins with the latest year, also if that is empty too.
  await phone.followAlert();
  await phone.fail('/Report/Tax', { kind: 'refusal', infoID: 'EGN004' });
  await phone.button('Close').tap();
  await expect(phone.button(latest)).toBeVisible();

  await phone.fail('/Report/Ledger', { kind: 'refusal', infoID: '0', data: { reportList: [] } });
  await phone.button('Tax Report').tap();
  await page.getByRole('menuitem', { name: 'Ledger Report' }).tap();
  await expect(page.getByText('There are no entries for the chosen dates.')).toBeVisible();
});

test('a chosen tax year loads as soon as it can, and is what is downloaded although another day has begun', async ({
  page,
  phone,
}) => {
  await phone.enter();
  await openReport(page, phone, 'Tax Report');
  await expect(shown(page, 'Detailed Report')).toBeVisible();
  await page.getByRole('button', { name: /^FY/ }).tap();
  const other = page.getByRole('radio', { checked: false }).first();
  const year = await other.innerText();
  await phone.fail('/Report/Tax', { kind: 'drop' });
  await other.tap();
  await expect(phone.button('Try Again')).toBeVisible();
  const calls = reportCalls(page);
  await phone.changeNetwork();
  await expect(shown(page, 'Detailed Report')).toBeVisible();
  await expect(phone.button(year)).toBeVisible();

  await phone.become('background');
  await page.clock.setSystemTime(Date.now() + DAY);
  const release = await hold(page, '/Report/Tax');
  await phone.become('active');
  await phone.button('Share').tap();
  await expect(phone.button('DOWNLOAD')).toBeVisible();
  await Promise.all([page.waitForResponse('**/Report/Tax/*'), release()]);
  await phone.button('DOWNLOAD').tap();
  const ofYear = { filterObj: { dateFilter: year } };
  await expect
    .poll(() => calls())
    .toMatchObject([
      ['Tax', ofYear],
      ['FilterList', {}],
      ['Tax', ofYear],
      ['Download', ofYear],
    ]);
});

test('a report that waits covers only itself, and one without a file says so', async ({ page, phone }) => {
  await phone.enter();
  await openReport(page, phone, 'Tax Report');
  const loader = page.getByRole('progressbar');
  const figures = shown(page, 'Detailed Report');
  await expect(figures).toBeVisible();
  await tab(page, 'Derivative').tap();
  await expect(figures).toBeVisible();

  const release = await hold(page, '/Report/Tax');
  await tab(page, 'Equity').tap();
  await expect(figures).toBeVisible();
  await expect(loader).toBeVisible();
  release();
  await expect(loader).toHaveCount(0);

  await phone.fail('/Report/Download', { kind: 'refusal', infoID: 'EGN004', infoMsg: 'No file' });
  await phone.button('Share').tap();
  await phone.button('DOWNLOAD').tap();
  await expect(page.getByText('No file')).toBeVisible();

  for (const [path, button] of [
    ['/Report/Download', 'DOWNLOAD'],
    ['/Report/SendEmail', 'SEND EMAIL'],
  ] as const) {
    const answer = await hold(page, path);
    await phone.button('Share').tap();
    // The sheet of the last page may still be fading out.
    await page.getByRole('dialog', { name: 'Share' }).getByRole('button', { name: button }).tap();
    await expect(loader).toBeVisible();
    // The next page reads its report again, under a loader that would take the next tap.
    const reread = page.waitForResponse('**/Report/Tax/*');
    await tab(page, button === 'DOWNLOAD' ? 'Derivative' : 'Currency').tap();
    await reread;
    await expect(figures).toBeVisible();
    await expect(loader).toHaveCount(0);
    answer();
  }
  await phone.button('Tax Report').tap();
  await page.getByRole('menuitem', { name: 'Ledger Report' }).tap();
  await expect(shown(page, /bill of the day/).first()).toBeVisible();
  await expect(loader).toHaveCount(0);
});

test('the statement has today’s trades, is searched in any case, and loads the range that was picked', async ({
  page,
  phone,
}) => {
  await phone.enter();
  await openReport(page, phone, 'Transaction Statement');
  const symbols = shown(page, /^(INDRAVEL|JYOTVARI)$/);
  await expect(symbols.first()).toHaveText('JYOTVARI');

  await phone.button('Search').tap();
  const field = page.getByRole('textbox', { name: 'Search Reports' });
  await field.pressSequentially('in@drav');
  await expect(field).toHaveValue('indrav');
  await expect(symbols.first()).toHaveText('INDRAVEL');
  await field.fill('zzz');
  await expect(page.getByText('No search results')).toBeVisible();
  await phone.button('Cancel').tap();
  await expect(symbols.first()).toHaveText('JYOTVARI');

  const range = page.getByRole('button', { name: /^01 Apr/ });
  const [start = ''] = (await range.innerText()).split(' - ');
  const calls = reportCalls(page);
  await range.tap();
  await page.getByRole('button', { name: /^End Date/ }).tap();
  await page.getByRole('button', { name: start.slice(-4), exact: true }).tap();
  await page.getByRole('button', { name: /^Apr$/i }).tap();
  await phone.button(start).tap();
  await phone.button('Done').tap();
  await expect(phone.button(`${start} - ${start}`)).toBeVisible();
  await expect
    .poll(calls)
    .toMatchObject([
      ['Transaction', { filterObj: { dateFilter: 'custom', fromDate: start, toDate: start } }],
    ]);
});

test('contract notes follow the range that the server names, and mail the day that was tapped', async ({
  page,
  phone,
}) => {
  await phone.enter();
  const advancedFilter = { dateFilter: { fromDate: '01/01/2020', toDate: '31/12/2099' } };
  await phone.fail('/Report/ContractNotes', {
    kind: 'refusal',
    infoID: '0',
    data: { reportList: [], advancedFilter },
  });
  const calls = reportCalls(page);
  await openReport(page, phone, 'Contract Notes');
  await expect(phone.button('01 Jan 2020 - 31 Dec 2099')).toBeVisible();
  const day = page.getByRole('button', { name: /^\d\d \w{3} \d{4}$/ }).nth(4);
  const date = await day.getAttribute('aria-label');
  expect(calls().map(([name]) => name)).toEqual(['FilterList', 'ContractNotes', 'ContractNotes']);

  await day.tap();
  await phone.button('SEND EMAIL').tap();
  await expect(page.getByText('The report has been sent to')).toBeVisible();
  expect((await phone.outbox()).map(({ text }) => text)).toEqual([
    expect.stringContaining(`Contract Note · Segment: Equity · Period: ${date} ·`),
  ]);

  // A file that can't be written is no success.
  await page.evaluate(() => {
    URL.createObjectURL = () => {
      throw new Error('The disk is full');
    };
  });
  await closed(page);
  await day.tap();
  await phone.button('DOWNLOAD').tap();
  await expect(page.getByText('Error in Downloading.')).toBeVisible();
});
