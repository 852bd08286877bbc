import type { Page } from '@playwright/test';
import { URL_PATHS } from '@/constants/urlPaths';
import type { SymbolRecord } from '@/utils/symbols';
import { expectAccessible } from './support/accessibility';
import { choice, field, heading, tab } from './support/find';
import { hold } from './support/hold';
import { expect, test } from './support/phone';
import { openQuote } from './support/quote';
import { requestsTo } from './support/requests';

const row = (page: Page, name: RegExp) => page.getByRole('button', { name }).first();
/** A label with the value under it. */
const figure = (page: Page, label: string) => page.getByText(label, { exact: true }).locator('..');
const fullChart = (page: Page) => page.getByRole('dialog', { name: 'Chart' });
const ARUNVI = { symbolName: 'Arunvi Bank', key_map: 'STK_NSE_ARUNVI' };

test('the overview is live, and the header stays collapsed from tab to tab', async ({ page, phone }) => {
  await phone.enter();
  const details = requestsTo<{ symObj: SymbolRecord }>(page, URL_PATHS.GET_QUOTE_SYMBOLS);
  const futures = requestsTo(page, URL_PATHS.GET_FUTURE);
  await openQuote(page, 'ARUNVI');
  await expect(figure(page, 'Pr. Close')).toHaveText('Pr. Close1,642.35');
  await expect(figure(page, 'Lower/Upper Circuit')).toContainText('1,478.151,806.55');
  await expect(
    page.frameLocator('iframe').getByRole('main', { name: /last traded at 1\d{3}/ }),
  ).toBeVisible();
  await expect(page.getByText('Spot Price')).toHaveCount(0);
  await expectAccessible(page);

  const rowTop = async () => (await tab(page, 'Overview').boundingBox())?.y;
  const open = await rowTop();
  const bar = await phone.button('BUY').boundingBox();
  await page.mouse.move(200, (bar?.y ?? 0) - 50);
  await page.mouse.wheel(0, 60);
  await expect.poll(rowTop).toBe(48);
  await page.mouse.wheel(0, -60);
  await expect.poll(rowTop).toBe(open);
  await heading(page, 'Key Stats').scrollIntoViewIfNeeded();
  await expect.poll(rowTop).toBe(48);
  // Where the exchange toggle has gone.
  await page.touchscreen.tap(345, 10);
  await expect(page.locator('iframe')).toHaveAttribute('src', /ARUNVI%20NSE/);
  await tab(page, 'Depth').tap();
  await expect
    .poll(async () => (await page.getByText('BID', { exact: true }).boundingBox())?.y)
    .toBeLessThan(100);
  expect(await rowTop()).toBe(48);

  const ask = page.getByRole('button', { name: /^Ask [1-9]/ }).last();
  // The row's price moves: it is read in the moment of the tap.
  const tapped = await ask.evaluateHandle((level) => {
    const seen = { text: '' };
    level.addEventListener('pointerdown', () => Object.assign(seen, { text: level.textContent }));
    return seen;
  });
  await ask.tap();
  const price = (await tapped.jsonValue()).text.replace(/^Ask|,|\(.*/g, '');
  await expect(page.getByRole('textbox', { name: 'Price', exact: true })).toHaveValue(price);
  await expect(phone.button('Switch to BUY')).toBeVisible();
  await phone.pressBack();
  await expect(tab(page, 'Overview')).toHaveAttribute('aria-selected', 'true');

  expect(futures).toEqual([]);
  expect(details).toHaveLength(1);
  expect(details[0]?.symObj).not.toHaveProperty('ltp');
  await expect
    .poll(() => phone.events('Quote_depth_to_orderpad'))
    .toEqual([{ ...ARUNVI, ltp: expect.stringMatching(/^1,/) }, ARUNVI]);
});

test('a depth price is taken as it was when the client aimed at it', async ({ page, phone }) => {
  await phone.enter();
  await openQuote(page, 'GIRIVANT');
  await tab(page, 'Depth').tap();
  const bid = row(page, /^Bid [1-9]/);
  const { x = 0, y = 0 } = (await bid.boundingBox()) ?? {};
  const finger = await page.context().newCDPSession(page);
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', up = 0) =>
    finger.send('Input.dispatchTouchEvent', {
      type,
      touchPoints: type === 'touchEnd' ? [] : [{ x: x + 40, y: y + 20 - up }],
    });
  /** The price that is shown at each such event. */
  const shownAt = (event: string) =>
    bid.evaluateHandle((level, name) => {
      const shown = () => /[\d.]+(?=\()/.exec(level.textContent?.replaceAll(',', '') ?? '')?.[0] ?? '';
      const seen = { price: '', hasMoved: () => shown() !== seen.price };
      level.addEventListener(name, () => Object.assign(seen, { price: shown() }), { capture: true });
      return seen;
    }, event);
  type Seen = Awaited<ReturnType<typeof shownAt>>;
  const moved = (since: Seen) => expect.poll(() => since.evaluate((seen) => seen.hasMoved())).toBe(true);
  const expectForm = async (at: Seen) =>
    expect(field(page, 'Price')).toHaveValue(await at.evaluate(({ price }) => price));

  // A touch that becomes a scroll leaves nothing behind for the keyboard.
  const scrolled = await shownAt('pointerdown');
  const pressed = await shownAt('click');
  await touch('touchStart');
  for (const up of [20, 40, 60]) await touch('touchMove', up);
  await touch('touchEnd');
  await moved(scrolled);
  await bid.press('Enter');
  await expectForm(pressed);
  await phone.pressBack();

  await tab(page, 'Depth').tap();
  const touched = await shownAt('pointerdown');
  await touch('touchStart');
  await moved(touched);
  await touch('touchEnd');
  await expectForm(touched);
});

test('bar and advance options hand over the exchange that is shown', async ({ page, phone }) => {
  await phone.enter();
  const pads = requestsTo<{ symObj: SymbolRecord }>(page, '/Order/GetOrderPadDetails/1.0.2');
  const details = requestsTo<{ symObj: SymbolRecord }>(page, URL_PATHS.GET_QUOTE_SYMBOLS);
  await openQuote(page, 'ARUNVI');
  await choice(page, 'BSE').tap();
  await expect(page.locator('iframe')).toHaveAttribute('src', /ARUNVI%20BSE.*%22view%22:%22portrait%22/);
  await phone.button('BUY').tap();
  await expect(phone.button('Switch to SELL')).toBeVisible();
  await expect(choice(page, 'BSE')).toBeChecked();
  await expect.poll(() => pads[0]?.symObj.symbolToken).toMatch(/_3$/);
  await phone.pressBack();
  await expect(tab(page, 'Overview')).toBeVisible();
  await expect(choice(page, 'NSE')).toBeChecked();
  await expect.poll(() => details.map(({ symObj }) => symObj.exch)).toEqual(['NSE', 'NSE']);

  await phone.button('Advance Options').tap();
  await phone.button('Create GTT').tap();
  await expect(page.getByRole('tab', { name: /^GT/, selected: true })).toBeVisible();
  await phone.pressBack();

  const data = { status: false, symbolDetails: 'SIPs on this share are paused.' };
  await phone.fail(URL_PATHS.VALIDATE_ESIPSYMBOLS, { kind: 'refusal', infoID: '0', data });
  await phone.button('Advance Options').tap();
  await phone.button('Create SIPs').tap();
  await expect(page.getByText(data.symbolDetails)).toBeVisible();
});

test('the advance options lead to the alert form and the SIP pad, and back', async ({ page, phone }) => {
  await phone.enter();
  await openQuote(page, 'ARUNVI');
  await phone.button('Advance Options').tap();
  await phone.button('Create SIPs').tap();
  await expect(page.getByRole('textbox', { name: 'Investment Quantity' })).toBeVisible();
  await phone.pressBack();

  await phone.button('Advance Options').tap();
  await phone.button('Add Alert').tap();
  // The first price goes into the field, and would end the selection that the typing is to replace.
  await expect(field(page, 'Value')).toHaveValue(/^[1-9]/);
  await field(page, 'Value').fill('9000');
  await phone.button('CREATE ALERT').tap();
  await expect(page.getByText('ARUNVI stock alert added')).toBeVisible();
  await expect(tab(page, 'Overview')).toBeVisible();
});

test('key statistics always belong to the choice that is shown', async ({ page, phone }) => {
  await phone.enter();
  await openQuote(page, 'ARUNVI');
  const eps = figure(page, 'EPS');
  await expect(eps).toHaveText(/\d/);
  const standalone = (await eps.textContent()) ?? '';

  await phone.fail(URL_PATHS.KEY_STATS, { kind: 'status', status: 500 });
  const failed = page.waitForResponse((response) => response.url().endsWith(URL_PATHS.KEY_STATS));
  await choice(page, 'Consolidated').tap();
  await failed;
  await expect(choice(page, 'Standalone')).toBeChecked();
  await expect(eps).toHaveText(standalone);

  await choice(page, 'Consolidated').tap();
  await expect(eps).not.toHaveText(standalone);
  const consolidated = (await eps.textContent()) ?? '';

  await phone.fail(URL_PATHS.KEY_STATS, { kind: 'silence' });
  const overtaken = page.waitForEvent('requestfailed', (request) =>
    request.url().endsWith(URL_PATHS.KEY_STATS),
  );
  await choice(page, 'Standalone').tap();
  await expect(choice(page, 'Standalone')).toBeChecked();
  await phone.faultsMet();
  await choice(page, 'Consolidated').tap();
  await overtaken;
  await expect(eps).toHaveText(consolidated);

  await phone.pressBack();
  await openQuote(page, 'CHITRANK');
  await expect(tab(page, 'F&O')).toHaveCount(0);
  await expect(eps).toHaveText(/\d/);
  await choice(page, 'Consolidated').tap();
  await expect(eps).toHaveText('EPS--');
  await expect(choice(page, 'Consolidated')).toBeChecked();
});

test('a contract of the chain takes the place of the quote', async ({ page, phone }) => {
  await phone.enter();
  const chains = requestsTo(page, URL_PATHS.GET_OPTIONCHAIN);
  await openQuote(page, 'ARUNVI');
  await tab(page, 'F&O').tap();
  await row(page, /^Strike \d/).tap();
  await expect(page.getByText('OI Chg', { exact: true })).toHaveCount(2);
  await row(page, /^Strike Price/).tap();
  await expect.poll(() => page.getByText('OI Chg', { exact: true }).count()).toBeGreaterThan(10);

  await row(page, /^\d\d \w{3} \d{4}$/).tap();
  const expiries = page.getByRole('dialog').getByRole('radio');
  await expect(expiries).toHaveCount(2);
  const filterList = await expiries.allTextContents();
  const [, later = ''] = filterList;
  await choice(page, later).tap();
  await expect(phone.button(later)).toBeVisible();
  await expect(page.getByRole('progressbar')).toHaveCount(0);
  await phone.button(later).tap();
  await choice(page, later).tap();
  await expect.poll(() => chains).toHaveLength(3);
  await expect(page.getByRole('progressbar')).toHaveCount(0);

  // Nobody notices that the app loads the chain again by itself.
  await phone.fail(URL_PATHS.GET_OPTIONCHAIN, { kind: 'silence' });
  await phone.become('background');
  await phone.become('active');
  await phone.faultsMet();
  await expect(page.getByRole('progressbar')).toHaveCount(0, { timeout: 1000 });
  expect(chains.map(({ filterObj }) => filterObj)).toEqual([
    { filterList: [], optedFilter: '' },
    ...Array(3).fill({ filterList, optedFilter: later }),
  ]);

  await row(page, /^Put /).tap();
  await expect(heading(page, 'ARUNVI NFO')).toBeVisible();
  await expect(page.getByText(new RegExp(`^${later.slice(0, 6)} \\d+ PE$`))).toBeVisible();
  await expect(figure(page, 'Spot Price')).toHaveText(/1\d{3}\.\d\d$/);
  await expect(figure(page, 'PCR')).toHaveText(/\d/);
  await expect(heading(page, 'Key Stats')).toHaveCount(0);
  await expect(choice(page, 'BSE')).toHaveCount(0);
  await phone.pressBack();
  await expect(tab(page, 'WatchList')).toBeVisible();
  await expect.poll(() => phone.events('Quote_to_click_FandO')).toEqual([ARUNVI]);
});

test('the row of the contract that is shown opens its quote anew', async ({ page, phone }) => {
  await phone.enter();
  await openQuote(page, 'ARUNVI');
  for (const _ of ['another', 'the same']) {
    await tab(page, 'F&O').tap();
    await row(page, /^ARUNVI \d/).tap();
    await expect(tab(page, 'Overview')).toHaveAttribute('aria-selected', 'true');
  }
  await expect(figure(page, 'Spot Price')).toBeVisible();
});

test('figures of a wrong form take along only their own section or tab', async ({ page, phone }) => {
  await phone.enter();
  for (const [path, data] of [
    [URL_PATHS.KEY_STATS, { pe: '21.40', eps: {} }],
    [URL_PATHS.KEY_FINANCE, { keyFinancials: [{ period: {} }] }],
  ] as const)
    await page.route(`**${path}`, (route) => route.fulfill({ json: { response: { infoID: '0', data } } }));
  await openQuote(page, 'ARUNVI');
  await expect(phone.button('Try Again')).toBeVisible();
  await expect(heading(page, 'Key Stats')).toBeVisible();
  await expect(heading(page, 'Events')).toBeVisible();

  await tab(page, 'Financials').tap();
  await expect(phone.button('Try Again')).toBeVisible();
  await expect(phone.button('BUY')).toBeVisible();
  await page.unrouteAll();
  await phone.button('Try Again').tap();
  await expect(heading(page, 'Key Financials')).toBeVisible();
  await tab(page, 'Overview').tap();
  await expect(figure(page, 'Market Cap')).toHaveText(/\d/);
});

test('what could not be loaded says so and can be asked again', async ({ page, phone }) => {
  await phone.enter();
  await phone.fail(URL_PATHS.GET_QUOTE_SYMBOLS, { kind: 'refusal', infoID: 'EGN004' });
  await row(page, /^ARUNVI /).tap();
  await expect(page.getByRole('alert')).toHaveText('No data available');
  await expect(heading(page, 'ARUNVI')).toBeVisible();
  await expect(phone.button('BUY')).toHaveCount(0);
  await phone.button('Try Again').tap();

  await phone.fail(URL_PATHS.GET_FUTURE, { kind: 'refusal', infoID: 'EGN004' });
  await phone.fail(URL_PATHS.GET_OPTIONCHAIN, { kind: 'refusal', infoID: 'EGN004' });
  await tab(page, 'F&O').tap();
  await expect(page.getByText('F&O is not available')).toBeVisible();

  await tab(page, 'Depth').tap();
  await phone.fail(URL_PATHS.GET_OPTIONCHAIN, { kind: 'status', status: 500 });
  await tab(page, 'F&O').tap();
  await expect(row(page, /^ARUNVI \d/)).toBeVisible();
  await phone.button('Try Again').tap();
  await expect(row(page, /^Call /)).toBeVisible();

  await tab(page, 'Depth').tap();
  await phone.fail(URL_PATHS.GET_FUTURE, { kind: 'refusal', infoID: 'EGN004' });
  await tab(page, 'F&O').tap();
  const expiry = row(page, /^\d\d \w{3} \d{4}$/);
  await expiry.tap();
  await phone.fail(URL_PATHS.GET_OPTIONCHAIN, { kind: 'refusal', infoID: 'EGN004' });
  await page.getByRole('dialog').getByRole('radio').last().tap();
  await expect(page.getByText('No data available')).toBeVisible();
  await expiry.tap();
  await page.getByRole('dialog').getByRole('radio').first().tap();
  await expect(row(page, /^Call /)).toBeVisible();
});

test('yesterday’s figures are marked as old until the broker has newer ones', async ({ page, phone }) => {
  const mark = page.getByRole('button', { name: /may not be the latest figures/ });
  const passNight = async (...paths: string[]) => {
    await phone.become('background');
    await page.clock.setSystemTime((await page.evaluate(() => Date.now())) + 24 * 60 * 60 * 1000);
    for (const path of paths) await phone.fail(path, { kind: 'refusal', infoID: 'EGN004' });
    await phone.become('active');
    await phone.faultsMet();
  };
  await phone.enter();
  await openQuote(page, 'ARUNVI');
  await expect(figure(page, 'Delivery %')).toHaveText(/\d/);
  await passNight(URL_PATHS.KEY_STATS);
  await mark.tap();
  await expect(mark).toBeHidden();

  await tab(page, 'F&O').tap();
  await expect(row(page, /^Call /)).toBeVisible();
  await passNight(URL_PATHS.GET_FUTURE);
  await expect(row(page, /^ARUNVI \d/)).toBeVisible();
  await mark.tap();
  await expect(mark).toBeHidden();

  await row(page, /^ARUNVI \d/).tap();
  await expect(figure(page, 'Oi')).toHaveText(/\d/);
  await passNight(URL_PATHS.F_AND_O_OVERVIEW);
  await expect(figure(page, 'Oi')).toHaveText(/\d/);
  await mark.tap();
  await expect(mark).toBeHidden();
});

test('the full chart turns, ticks and leads on; the small one leads nowhere', async ({ page, phone }) => {
  await phone.enter();
  await page.getByRole('button', { name: /^Add or Search stocks/ }).tap();
  await page.getByRole('textbox').fill('arunvi');
  await openQuote(page, 'ARUNVI');
  await page
    .frameLocator('iframe')
    .getByRole('button', { name: '1D' })
    .evaluate(() => window.parent.postMessage('{"id":"orderPad"}', '*'));
  await phone.button('Expand chart').tap();
  const chart = fullChart(page).frameLocator('iframe');
  await expect(chart.getByRole('main', { name: /last traded at/ })).toBeVisible();
  const isWide = () => chart.getByRole('main').evaluate(() => innerWidth > innerHeight);
  await phone.button('Landscape').tap();
  await expect.poll(isWide).toBe(true);
  await phone.button('Landscape').tap();
  await expect.poll(isWide).toBe(false);

  await chart.getByRole('button', { name: 'Sell' }).tap();
  await expect(phone.button('Switch to BUY')).toBeVisible();
  await expect(fullChart(page)).toHaveCount(0);
  await phone.pressBack();

  await phone.button('Expand chart').tap();
  await chart.getByRole('button', { name: 'Order book' }).tap();
  await expect(tab(page, 'Orders')).toHaveAttribute('aria-selected', 'true');
  await expect.poll(() => phone.events('Quote_chart_maximize_view')).toEqual([ARUNVI, ARUNVI]);
  // Whoever has turned to their orders is done with the search.
  await tab(page, 'WatchList').tap();
  await expect(page.getByRole('button', { name: /^Add or Search stocks/ })).toBeVisible();
});

test('a chart page that finds the session over leads to the login', async ({ page, phone }) => {
  await phone.enter();
  await openQuote(page, 'ARUNVI');
  await expect(figure(page, 'EPS')).toHaveText(/\d/);
  await phone.button('Expand chart').tap();
  await expect(fullChart(page).frameLocator('iframe').getByRole('button', { name: '1D' })).toBeVisible();
  await phone.turn('expire');
  await phone.button('Reload chart').tap();
  await expect(page.getByLabel('Login ID')).toBeVisible();
  await expect(fullChart(page)).toHaveCount(0);
});

for (const [late, other, hasFailed] of [
  ['/Quote/FuturesList', '/Quote/OptionChain', false],
  ['/Quote/OptionChain', '/Quote/FuturesList', true],
] as const)
  test(`no contract is shown where another one will be, while ${late} is on its way`, async ({
    page,
    phone,
  }) => {
    await phone.enter();
    await openQuote(page, 'ARUNVI');
    if (hasFailed) {
      for (const path of [late, other]) await phone.fail(path, { kind: 'drop' });
      await tab(page, 'F&O').tap();
    }
    const load = hasFailed ? phone.button('Try Again') : tab(page, 'F&O');
    await load.waitFor();
    const release = await hold(page, late);
    await Promise.all([page.waitForResponse(`**${other}/*`), load.tap()]);
    // What has come would be there by then.
    await page.waitForTimeout(300);
    const title = heading(page, 'Option Chain');
    await expect(title).toHaveCount(0);
    release();
    await expect(title).toBeVisible();
  });
