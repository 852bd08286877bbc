import type { Locator, Page } from '@playwright/test';
import { frames, LOGON_STATUS, logonRecord } from '@sandbox/feed/records';
import { closed, field, heading } from './support/find';
import { expect, test } from './support/phone';
import { fill, menu, type Step, see, steps, tap } from './support/steps';
import { goHome, walk } from './support/walk';
import { WAYS } from './support/ways';

interface Priced {
  steps: Step[];
  /** The element with the price. */
  place: (page: Page) => Locator;
  /** Its text without a feed: the symbol's own price, or none. */
  without: RegExp;
}

const A_PRICE = /[1-9][\d,]*\.\d/;

const button = (name: RegExp) => (page: Page) => page.getByRole('button', { name }).first();
const group = (name: RegExp) => (page: Page) => page.getByRole('group', { name }).first();
const figure = (label: string) => (page: Page) => page.getByText(label, { exact: true }).locator('..');
const input = (name: string) => (page: Page) => field(page, name);

const future = steps(WAYS['option chain'].steps, tap(/^ARUNVI \d/), see('Premium %'));
const newItem = steps(
  WAYS['basket search'].steps,
  fill('Add Stocks to Basket', 'BHAVYOM'),
  tap(/^BHAVYOM NSE [A-Z]/, 'ADD BUY'),
);

const SCREENS: Record<string, Priced> = {
  watchlist: { steps: [], place: (page) => page.getByText(/^[\d,]+\.\d\d$/).first(), without: A_PRICE },
  quote: { steps: WAYS.quote.steps, place: figure('Bid'), without: /--\.--/ },
  depth: { steps: WAYS.depth.steps, place: button(/^Ask/), without: /^Ask0\.00/ },
  "a future's quote": { steps: future, place: figure('Spot Price'), without: /--\.--/ },
  'order pad': { steps: WAYS['order pad'].steps, place: input('Price'), without: /^$/ },
  'new basket item': { steps: newItem, place: input('Price'), without: /^0\.00$/ },
  markets: { steps: WAYS.markets.steps, place: group(/^Indices$/), without: A_PRICE },
  'all indices': { steps: WAYS.indices.steps, place: button(/^DHRUVA 50/), without: A_PRICE },
  alerts: { steps: WAYS.alerts.steps, place: group(/^ARUNVI/), without: /0\.00/ },
  'new alert': { steps: WAYS['alert form'].steps, place: input('Value'), without: /^0\.00$/ },
};

const read = (element: Element) =>
  element instanceof HTMLInputElement ? element.value : (element.textContent ?? '');

for (const state of ['still', 'down'] as const)
  test(`after a night away, no screen takes yesterday's price for today's: the feed is ${state}`, async ({
    page,
    phone,
  }) => {
    test.slow();
    const line = page.waitForEvent('websocket', (each) => each.url().includes('/feed/'));
    await phone.enter();
    await walk(page, WAYS.depth.steps);
    await expect(button(/^Ask [1-9]/)(page)).toBeVisible();
    await goHome(page, phone);

    await Promise.all([(await line).waitForEvent('close'), phone.become('background')]);
    await phone.turn('prices', { state });
    await phone.become('active');
    for (const [name, screen] of Object.entries(SCREENS))
      await test.step(name, async () => {
        await walk(page, screen.steps);
        const expected = state === 'still' ? A_PRICE : screen.without;
        await expect.poll(() => screen.place(page).evaluate(read)).toMatch(expected);
        await goHome(page, phone);
      });
  });

/** Twice, since the first change may have been on its way already. */
async function pricesMove(page: Page): Promise<void> {
  const price = page.getByText(A_PRICE).first();
  for (const _ of [1, 2])
    await expect(price).not.toHaveText((await price.textContent()) ?? '', { timeout: 3000 });
}

test('a feed that has died without a word is noticed, and no order takes its last price', async ({
  page,
  phone,
}) => {
  await page.clock.install();
  await phone.enter();
  await pricesMove(page);
  await phone.changeNetwork();
  await pricesMove(page);
  await phone.turn('drop-prices', { how: 'silent' });
  await expect(async () => {
    await page.clock.fastForward('00:15');
    await pricesMove(page);
  }).toPass();

  const next = page.waitForEvent('websocket', (each) => each.url().includes('/feed/'));
  await phone.turn('prices', { state: 'down' });
  await page.clock.fastForward('00:05');
  await (await next).waitForEvent('close');
  await walk(page, WAYS['order pad'].steps);
  await expect(field(page, 'Price')).toHaveValue('');
});

test('a feed that refuses the password once, as when it is just starting, soon has prices again', async ({
  page,
  phone,
}) => {
  await page.clock.install();
  let refuses = false;
  await page.routeWebSocket(/\/feed\//, (line) => {
    const feed = line.connectToServer();
    line.onMessage((request) => {
      const isProbe = request.length === 1;
      if (!refuses || isProbe) return feed.send(request);
      refuses = false;
      for (const frame of frames([logonRecord(LOGON_STATUS.refused)])) line.send(frame);
    });
  });
  await phone.enter();
  await pricesMove(page);
  refuses = true;
  await phone.changeNetwork();
  await expect.poll(() => refuses).toBe(false);
  await expect(async () => {
    await page.clock.fastForward('00:10');
    await pricesMove(page);
  }).toPass();
  // The password counts as good again.
  await phone.changeNetwork();
  await pricesMove(page);
});

test('an order waits for its price rather than taking the one that the watchlist had before', async ({
  page,
  phone,
}) => {
  await phone.enter();
  await expect(page.getByText(A_PRICE).first()).toBeVisible();
  await walk(page, menu('Funds'), see('ADD FUNDS'));
  // Nobody has the symbols any more, so the prices get older.
  await page.waitForTimeout(1500);
  await phone.turn('drop-prices', { how: 'silent' });
  await goHome(page, phone);
  await walk(page, WAYS['order pad'].steps);
  await expect(field(page, 'Price')).toHaveValue('');
});

test('a price band stays with its order under another screen, and ends with the day', async ({
  page,
  phone,
}) => {
  await phone.enter('plain', { os: 'ios' });
  await walk(page, WAYS['order pad'].steps, see(/^Approx margin:\s₹\s[1-9]/));
  const offer = async (price: string) => {
    await field(page, 'Price').fill(price);
    await phone.button('BUY').tap();
  };
  const refusal = page.getByText(/^DPR Range/);
  await offer('1');
  await expect(refusal).toBeVisible();

  await phone.turn('prices', { state: 'down' });
  await phone.followAlert();
  await phone.button('Close').tap();
  await offer('2');
  await expect(refusal).toBeVisible();

  await phone.become('background');
  await phone.become('active');
  await offer('3');
  await expect(heading(page, 'Confirmation Preview')).toBeVisible();
});

test('an order that was left open overnight is neither confirmed nor made at its old price', async ({
  page,
  phone,
}) => {
  await phone.enter();
  await walk(page, WAYS['order pad'].steps, see(/^Approx margin:\s₹\s[1-9]/));
  await phone.button('BUY').tap();
  await expect(phone.button('CONFIRMATION')).toBeVisible();
  await phone.turn('prices', { state: 'down' });
  await phone.become('background');
  await page.clock.setSystemTime(Date.now() + 24 * 60 * 60 * 1000);
  await phone.become('active');
  await closed(page);
  await expect(field(page, 'Price')).toHaveValue('');
});
