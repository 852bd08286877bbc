import { expectAccessible } from './support/accessibility';
import { hold } from './support/hold';
import { loseCall } from './support/loseCall';
import { expect, test } from './support/phone';
import { card, openPortfolio } from './support/portfolio';
import { dataOf, requestsTo } from './support/requests';

const HOLDINGS = '/Order/Holdings';
const POSITIONS = '/Order/GetPositions';
const CONVERT = '/Order/ConvertPosition';
const NO_CHOICE = { optedSortBy: '', optedSortOrder: '', optedFilter: [] };

test('holdings are sorted, searched, put on a watchlist and squared off', async ({ page, phone }) => {
  const asked = requestsTo(page, HOLDINGS);
  await phone.enter();
  await openPortfolio(page);
  await expect(page.getByRole('tab', { name: /^Holdings\s*11$/ })).toBeVisible();
  await expect(page.getByRole('tab', { name: /^Positions\s*\d+$/ })).toBeVisible();
  expect(asked[0]).toEqual({ filterObj: { optedSortBy: '', optedSortOrder: '' }, isForceRefresh: true });
  await expect(page.getByText('AUTHORISE NOW')).toBeHidden();
  await expectAccessible(page);

  await phone.button('Sort and filter').tap();
  // Held until then, or a poll could take the failure.
  const answer = await hold(page, HOLDINGS);
  await phone.button('Quantity').tap();
  await phone.fail(HOLDINGS, { kind: 'status', status: 502 });
  answer();
  await phone.faultsMet();
  await expect(phone.button(/^Quantity,/)).toHaveCount(0);
  await phone.button('Quantity').tap();
  await phone.button('Quantity, Ascending').tap();
  await expect(phone.button('Quantity, Descending')).toBeVisible();
  await phone.pressBack();
  await expect(card(page, '').first()).toContainText('RATNAKSHI');
  await expect(page.getByRole('img', { name: 'Filtered' })).toBeVisible();
  expect(asked.at(-1)).toEqual({
    filterObj: { optedSortBy: 'Quantity', optedSortOrder: 'Descending' },
    isForceRefresh: false,
  });

  await phone.button('Search').tap();
  await page.getByLabel('Search for stocks').fill('zzz');
  await expect(page.getByText('No search results')).toBeVisible();
  await page.getByLabel('Search for stocks').fill('ekla');
  await expect(card(page, '')).toHaveCount(1);
  for (const outcome of ['Symbol added successfully.', 'Symbol already exists.']) {
    await card(page, 'EKLAVIM').tap();
    await phone.button('Add Watchlist').tap();
    await page.getByRole('dialog').getByRole('button', { name: 'FUTURES' }).tap();
    await expect(page.getByRole('dialog')).toBeHidden();
    await expect(page.getByText(outcome)).toBeVisible();
  }

  await card(page, 'EKLAVIM').tap();
  await phone.button('MTF SQUARE OFF').tap();
  await expect(page.getByRole('textbox', { name: 'Quantity', exact: true })).toHaveValue('15');
  await expect(page.getByRole('radio', { name: 'MTF' })).toBeChecked();
  await phone.pressBack();
  await card(page, 'EKLAVIM').tap();
  await phone.button('NRML SQUARE OFF').tap();
  await expect(page.getByRole('textbox', { name: 'Quantity', exact: true })).toHaveValue('10');
  await expect
    .poll(() => phone.events('Portfolio_symbol_click_squareoff'))
    .toMatchObject([{ orderAction: 'BUY', quantity: '25', productType: 'DELIVERY' }]);
});

test('each section of the positions keeps its own filter; a part of one is converted, once', async ({
  page,
  phone,
}) => {
  const asked = requestsTo(page, POSITIONS);
  const converted = requestsTo(page, CONVERT);
  await phone.enter();
  await openPortfolio(page, 'Positions');
  await page.getByRole('radio', { name: /^Derivatives/ }).tap();
  await expect(card(page, 'CRUDEOIL')).toContainText('C.FWD.');
  await phone.button('Sort and filter').tap();
  await page.getByRole('checkbox', { name: 'CDS' }).tap();
  await phone.button('Apply').tap();
  await expect(card(page, '')).toHaveText([/^USDINR/]);
  expect(asked.at(-1)).toEqual({
    todaysFilterObj: NO_CHOICE,
    derivativesFilterObj: { optedSortBy: '', optedSortOrder: 'Default order', optedFilter: ['CDS'] },
    isForceRefresh: false,
  });
  await phone.button('Sort and filter').tap();
  await page.getByRole('checkbox', { name: 'INTRADAY' }).tap();
  await phone.button('Apply').tap();
  await expect(page.getByText('Nothing matches your filter.')).toBeVisible();

  await page.getByRole('radio', { name: /^Today's/ }).tap();
  await expect(page.getByRole('img', { name: 'Filtered' })).toBeHidden();
  await page.getByRole('radio', { name: /^Derivatives/ }).tap();
  await expect(page.getByText('Nothing matches your filter.')).toBeVisible();
  const answer = await hold(page, POSITIONS);
  await phone.button('Sort and filter').tap();
  await phone.button('Clear All').tap();
  await phone.button('Apply').tap();
  await expect(page.getByRole('dialog')).toBeHidden();
  // Not that there are no positions, while all of them are loaded.
  await expect(page.getByText('Nothing matches your filter.')).toBeVisible();
  answer();
  await expect(card(page, 'CRUDEOIL')).toBeVisible();

  await page.getByRole('radio', { name: /^Today's/ }).tap();
  await card(page, 'KAVINDRO').tap();
  await phone.button('CONVERT').tap();
  await phone.button('CONVERT').tap();
  await expect(page.getByText('You do not hold enough shares.')).toBeVisible();
  await phone.button('Search').tap();
  await page.getByLabel('Search for stocks').fill('raj');
  await card(page, 'RAJVANTI').tap();
  await phone.button('CONVERT').tap();
  await page.getByLabel('Quantity').fill('0');
  await phone.button('CONVERT').tap();
  await expect(page.getByText('Invalid Quantity')).toBeVisible();
  await page.getByLabel('Quantity').fill('2');
  const release = await hold(page, CONVERT);
  const before = asked.length;
  await phone.button('CONVERT').tap();
  await expect(phone.button('CONVERT')).toBeDisabled();
  release();
  await expect(page.getByText('2 of RAJVANTI converted to INTRADAY.')).toBeVisible();
  await phone.button('OK').tap();
  await expect(card(page, 'RAJVANTI.*Qty. 2 INTRADAY')).toBeVisible();
  expect(asked.slice(before)).toContainEqual(expect.objectContaining({ isForceRefresh: true }));
  expect(converted).toEqual([
    expect.objectContaining({ orderAction: 'SELL', existingProductType: 'INTRADAY' }),
    {
      symObj: expect.objectContaining({ symbol: 'RAJVANTI' }),
      orderAction: 'BUY',
      orderQty: '2',
      convertTo: 'INTRADAY',
      existingProductType: 'DELIVERY',
      isBracketOrder: 'false',
    },
  ]);

  await card(page, 'RAJVANTI.*INTRADAY').tap();
  await phone.button('CONVERT').tap();
  await phone.fail(CONVERT, { kind: 'lostReply' });
  await phone.button('CONVERT').tap();
  await expect(page.getByText('No answer from the server')).toBeVisible();
  await phone.button('OK').tap();
  await expect(card(page, 'RAJVANTI')).toHaveCount(1);
});

test('until the positions have been read after a write, the server is told to ignore its cache', async ({
  page,
  phone,
}) => {
  const converted = requestsTo(page, CONVERT);
  await page.route(`**${POSITIONS}/*`, (route) =>
    converted.length > 0 ? route.fulfill({ status: 502 }) : route.fallback(),
  );
  await phone.enter();
  await openPortfolio(page, 'Positions');
  await card(page, 'RAJVANTI').tap();
  await phone.button('CONVERT').tap();
  await phone.button('CONVERT').tap();
  await expect(page.getByText(/Try Again$/).first()).toBeVisible();
  const poll = await page.waitForRequest(`**${POSITIONS}/*`);
  expect(dataOf(poll)).toMatchObject({ isForceRefresh: true });
});

test('the search shows a conversion that is carried out only after it got no answer', async ({
  page,
  phone,
}) => {
  await page.clock.install();
  const carryOut = await loseCall(page, CONVERT);
  await phone.enter();
  await openPortfolio(page, 'Positions');
  await phone.button('Search').tap();
  await page.getByLabel('Search for stocks').fill('raj');
  await card(page, 'RAJVANTI').tap();
  await phone.button('CONVERT').tap();
  await phone.button('CONVERT').tap();
  await phone.button('OK').tap();
  await expect(card(page, 'RAJVANTI.*DELIVERY')).toBeVisible();
  await phone.become('background');
  await carryOut();
  await page.clock.fastForward(11_000);
  const ignoresCache = page.waitForRequest(
    (call) => call.url().includes(POSITIONS) && dataOf(call).isForceRefresh === true,
  );
  await phone.become('active');
  await ignoresCache;
  await expect(card(page, 'RAJVANTI.*INTRADAY')).toBeVisible();
});

test('a first load that fails offers a retry; only the server says that there is nothing', async ({
  page,
  phone,
}) => {
  await phone.enter('empty');
  await phone.fail(HOLDINGS, { kind: 'refusal', infoID: '0' });
  await openPortfolio(page);
  await phone.button('Try Again').tap();
  await expect(page.getByText('You have no holdings yet.')).toBeVisible();

  await phone.fail(POSITIONS, { kind: 'status', status: 500 }, 9);
  await page.getByRole('tab', { name: 'Positions' }).tap();
  await expect(phone.button('Try Again')).toBeVisible();
  await expect(page.getByRole('radio', { name: /^(Today's|Derivatives)/ })).toHaveText([/--$/, /--$/]);
  await phone.mend();
  await phone.fail('/Order/FilterList', { kind: 'status', status: 500 }, 9);
  await phone.button('Try Again').tap();
  await expect(page.getByText('You have no positions today.')).toBeVisible();
  await phone.pressBack();
  await expect(page.getByRole('tab', { name: 'WatchList' })).toHaveAttribute('aria-selected', 'true');
});

test('a missing filter list is asked for again, and each section keeps its rows until they change', async ({
  page,
  phone,
}) => {
  await phone.enter();
  await phone.fail('/Order/FilterList', { kind: 'refusal', infoID: 'EGN004' }, 9);
  await openPortfolio(page);
  await expect(card(page, 'ARUNVI')).toBeVisible();
  await expect(phone.button('Sort and filter')).toBeDisabled();
  await phone.mend();
  await phone.button('Refresh').tap();
  await expect(phone.button('Sort and filter')).toBeEnabled();
  await page.getByRole('tab', { name: 'Positions' }).tap();
  await expect(card(page, 'KAVINDRO')).toBeVisible();

  await phone.fail(POSITIONS, { kind: 'refusal', infoID: 'EGN004' }, 99);
  await page.getByRole('radio', { name: /^Today/ }).tap();
  await expect(page.getByText('You have no positions today.')).toBeVisible();
  await phone.mend();
  await phone.fail(POSITIONS, { kind: 'refusal', infoID: 'EGN002', infoMsg: 'Not now.' }, 9);
  await page.getByRole('radio', { name: /^Derivatives/ }).tap();
  await expect(page.getByText('Not now.')).toBeVisible();
  await expect(card(page, 'CRUDEOIL')).toBeVisible();

  await page.getByRole('tab', { name: 'Holdings' }).tap();
  await phone.button('Sort and filter').tap();
  await expect(phone.button('Alphabetically')).toBeVisible();
});

test('where the broker offers no tags, each tap sorts the positions, and the sheet shows how they are sorted', async ({
  page,
  phone,
}) => {
  await page.route('**/Order/FilterList/*', async (route) => {
    const json = await (await route.fetch()).json();
    for (const entry of json.response.data.filterList.positionsFilter) entry.filterBy = [];
    await route.fulfill({ json });
  });
  await phone.enter();
  await openPortfolio(page, 'Positions');
  await phone.button('Sort and filter').tap();
  await phone.button('Quantity').tap();
  await phone.button('Quantity, Ascending').tap();
  await expect(card(page, '').first()).toContainText('1,425');
  await phone.fail(POSITIONS, { kind: 'status', status: 500 }, 9);
  await phone.button('Alphabetically').tap();
  await expect(phone.button('Quantity, Descending')).toBeVisible();
});

test('while positions cannot be loaded, both sections stay open and tell what their rows are filtered by', async ({
  page,
  phone,
}) => {
  const filtered = page.getByRole('img', { name: 'Filtered' });
  const open = (section: RegExp) => page.getByRole('radio', { name: section }).tap();
  const filterBy = async (tag: string) => {
    await phone.button('Sort and filter').tap();
    await page.getByRole('checkbox', { name: tag }).tap();
    await phone.button('Apply').tap();
  };
  await phone.enter();
  await openPortfolio(page, 'Positions');
  await filterBy('INTRADAY');
  await expect(card(page, 'RAJVANTI')).toBeHidden();
  await open(/^Derivatives/);
  await filterBy('CDS');
  await expect(card(page, '')).toHaveText([/^USDINR/]);

  await phone.fail(POSITIONS, { kind: 'status', status: 503 }, 99);
  await open(/^Today/);
  await card(page, 'RAJVANTI').tap();
  await expect(phone.button('SQUARE OFF')).toBeEnabled();
  await phone.pressBack();
  await expect(filtered).toBeHidden();
  await open(/^Derivatives/);
  await expect(card(page, '')).toHaveText([/^USDINR/]);
  await expect(filtered).toBeVisible();

  // That there are none today says nothing about the other section.
  await phone.mend();
  const answer = await hold(page, POSITIONS);
  await open(/^Today/);
  await phone.fail(POSITIONS, { kind: 'refusal', infoID: 'EGN004' });
  answer();
  await expect(page.getByText('You have no positions today.')).toBeVisible();
  await phone.fail(POSITIONS, { kind: 'status', status: 503 }, 99);
  await open(/^Derivatives/);
  await expect(card(page, '')).toHaveText([/^USDINR/]);
  await expect(filtered).toBeVisible();

  await phone.mend();
  await open(/^Today/);
  await card(page, 'RAJVANTI').waitFor();
  await phone.fail(POSITIONS, { kind: 'refusal', infoID: 'EGN004' }, 99);
  await filterBy('INTRADAY');
  await expect(page.getByText('Nothing matches your filter.')).toBeVisible();
});

test('holdings are polled under a sheet, but not under the chart or another page', async ({
  page,
  phone,
}) => {
  const asked = requestsTo(page, HOLDINGS);
  await page.clock.install();
  await phone.enter();
  await openPortfolio(page);
  /** Time passes; a poll that was due has gone out before the request that follows it. */
  const pollsInAMinute = async () => {
    const roundTrip = () => page.evaluate(() => fetch('/desk/clients').then(() => {}));
    await roundTrip();
    const before = asked.length;
    await page.clock.fastForward(60_000);
    await roundTrip();
    return asked.length - before;
  };

  await card(page, 'ARUNVI').tap();
  await expect.poll(pollsInAMinute).toBeGreaterThan(0);
  expect(asked.at(-1)).toMatchObject({ isForceRefresh: false });
  await phone.button('Chart').tap();
  await expect(page.frameLocator('iframe').getByText('Order book')).toBeVisible();
  expect(await pollsInAMinute()).toBe(0);
  await phone.button('Close chart').tap();
  await expect.poll(pollsInAMinute).toBeGreaterThan(0);
  await page.getByRole('tab', { name: 'Positions' }).tap();
  await card(page, 'KAVINDRO').waitFor();
  expect(await pollsInAMinute()).toBe(0);

  await card(page, 'KAVINDRO').tap();
  await expect(phone.button('SELL MORE')).toBeVisible();
  await phone.button('Chart').tap();
  await phone.button('Buy').tap();
  await expect(page.getByText('Approx margin')).toBeVisible();
});

test('a small phone has room for all shortcuts of a holding, a split screen shows the choice of a watchlist from its top', async ({
  page,
  phone,
}) => {
  await page.setViewportSize({ width: 320, height: 640 });
  await phone.enter();
  await openPortfolio(page);
  await card(page, 'EKLAVIM').tap();
  await expect(phone.button('Add Alert')).toBeInViewport({ ratio: 1 });
  await page.setViewportSize({ width: 360, height: 330 });
  await phone.button('Add Watchlist').tap();
  await expect(page.getByRole('heading', { name: 'Select Watchlist' })).toBeInViewport({ ratio: 1 });
});

test('adding to a watchlist outlives its sheet, and a refusal leaves the choice open', async ({
  page,
  phone,
}) => {
  const written = requestsTo(page, '/Watchlist/UpdateWatchlist');
  await phone.enter();
  await openPortfolio(page);
  await card(page, 'TEJASVAR').tap();
  await phone.button('Add Watchlist').tap();
  await phone.fail('/Watchlist/UpdateWatchlist', { kind: 'refusal', infoID: 'EGN002', infoMsg: 'Not now.' });
  await phone.button('NEW IDEAS').tap();
  await expect(page.getByText('Not now.')).toBeVisible();

  const release = await hold(page, '/Watchlist/GetSymbols');
  await phone.button('FUTURES').tap();
  await phone.pressBack();
  await expect(phone.button('FUTURES')).toBeHidden();
  release();
  await expect(page.getByText('Symbol added successfully.')).toBeVisible();
  expect(written).toMatchObject([
    { watchlistName: 'NEW IDEAS', symbolList: [{ symbol: 'TEJASVAR' }] },
    { watchlistName: 'FUTURES' },
  ]);
});

test('the button that adds to a position keeps its product type, never turns into one for the other side, and needs a side', async ({
  page,
  phone,
}) => {
  await phone.enter();
  await openPortfolio(page, 'Positions');
  await card(page, 'KAVINDRO').tap();
  await phone.button('SELL MORE').tap();
  await expect(page.getByRole('radio', { name: 'Intraday' })).toBeChecked();
  await phone.pressBack();

  await card(page, 'RAJVANTI').tap();
  await expect(phone.button('BUY MORE')).toBeEnabled();
  await page.route(`**${POSITIONS}/*`, async (route) => {
    const response = await route.fetch();
    const body = (await response.text())
      .replaceAll('"orderAction":"BUY"', '"orderAction":"SELL","dispQty":"-7"')
      .replace(/"buyQty":"[^"]*"/g, '"buyQty":"777"');
    await route.fulfill({ response, body });
  });
  await phone.become('background');
  await phone.become('active');
  for (const quantity of ['-7', '777'])
    await expect(page.getByRole('dialog').getByText(quantity)).toBeVisible();
  await expect(phone.button('SQUARE OFF')).toBeEnabled();
  await expect(phone.button('BUY MORE')).toBeDisabled();
  await phone.pressBack();

  // Without a side, it offers no order in the same direction.
  await page.route(`**${POSITIONS}/*`, async (route) => {
    const response = await route.fetch();
    await route.fulfill({ response, body: (await response.text()).replaceAll('"orderAction"', '"other"') });
  });
  const today = page.getByRole('radio', { name: /^Today/ });
  await Promise.all([page.waitForResponse(`**${POSITIONS}/*`), today.tap()]);
  await card(page, 'KAVINDRO').tap();
  await expect(phone.button('Quote')).toBeVisible();
  await expect(phone.button(/GTC|MORE/)).toHaveCount(0);
});
