/*
 * Checks that the ways into a screen lead to the right one and that back returns from it. Tables
 * of notification codes and of links are turned into tests, one per row, and a last test walks the
 * side menu. The small helpers take a name or symbol first and the page later, so the tables can
 * be built before a page exists. Links within a test share one page, so each must end where the
 * next begins.
 */
import type { Page } from '@playwright/test';
import { expect, test } from './support/phone';
import { fill, menu, type Name, type Step, see, tab, tap } from './support/steps';
import { inSight, open, walk } from './support/walk';
import { WAYS, type Way } from './support/ways';

const tabInFront = (name: string) => (page: Page) => page.getByRole('tab', { name, selected: true });
const heading = (name: Name) => (page: Page) => page.getByRole('heading', { name, exact: true });
/**
 * Kept as one constant because the notification test compares it by identity to know whether the
 * target is the watchlist itself; a second tabInFront('WatchList') would not be equal.
 */
const watchlist = tabInFront('WatchList');

const SCREEN_CODES = [
  ['MNU_ALERTS', heading('Alerts'), WAYS.alerts.shows],
  ['ORDERBOOK', tabInFront('Orders'), WAYS['order book'].shows],
  ['RESEARCH', tabInFront('Research'), WAYS.research.shows],
  ['PORTFOLIO', tabInFront('Portfolio'), WAYS.holdings.shows],
  ['HOMEPAGE', watchlist, 'MY WATCHLIST'],
] as const;

for (const [clickAction, screen, shows] of SCREEN_CODES) {
  test(`a notification with ${clickAction} leads to its screen, after the login and from another screen`, async ({
    page,
    phone,
  }) => {
    const follow = async () => {
      await phone.push({ title: 'Have a look', clickAction });
      await page.getByRole('button', { name: 'Have a look' }).tap();
    };
    const expectThereAndBack = async () => {
      await expect(screen(page)).toBeVisible();
      await expect(inSight(page, shows)).toBeVisible();
      // The watchlist is where back would lead, so for HOMEPAGE there is nothing to go back from.
      if (screen !== watchlist) await phone.pressBack();
    };
    const [client] = await Promise.all([phone.newClient('plain'), phone.start()]);
    // The notification is followed while the login screen is up, so its target has to survive the
    // login that comes next.
    await phone.button('LOGIN').waitFor();
    await follow();
    await phone.logIn(client);
    await phone.button('ENABLE NOW').tap();
    await expectThereAndBack();
    await expect(watchlist(page)).toBeVisible();

    await open(page, WAYS.margin);
    await follow();
    await expectThereAndBack();
    // The alerts open over the screen that was in front; a tab takes its place.
    await expect((clickAction === 'MNU_ALERTS' ? heading('Margin Reports') : watchlist)(page)).toBeVisible();
  });
}

type Arrival = (page: Page) => Promise<void>;

const pad =
  (symbol: string, side: 'BUY' | 'SELL', quantity?: string): Arrival =>
  async (page) => {
    await expect(inSight(page, /^Approx margin/)).toBeVisible();
    // The sheet that fades out has the symbol for its heading too.
    await expect(page.getByRole('dialog')).toHaveCount(0);
    await expect(heading(symbol)(page)).toBeVisible();
    await expect(page.getByRole('button', { name: side, exact: true })).toBeVisible();
    // Checked only where the link should fill it in, as when squaring off a holding of 500.
    if (quantity) await expect(page.getByRole('textbox', { name: 'Quantity' })).toHaveValue(quantity);
  };
const about =
  (symbol: string, text: Name): Arrival =>
  (page) =>
    walk(page, see(text), see(new RegExp(`^${symbol}`)));
const quote = (symbol: string) => about(symbol, 'Key Stats');
const alertForm = (symbol: string) => about(symbol, 'CREATE ALERT');
const chart =
  (symbol: string): Arrival =>
  async (page) => {
    const frame = page.getByRole('dialog', { name: 'Chart' }).locator('iframe');
    await expect(frame).toHaveAttribute('src', new RegExp(symbol));
    // The src only shows which symbol was asked for; a button inside the frame shows that the
    // chart really loaded.
    await expect(frame.contentFrame().getByRole('button', { name: 'Order book' })).toBeVisible();
  };

/**
 * A row holds the starting screen, then pairs of taps and the check of where they lead. Squaring
 * off takes the opposite side: KAVINDRO, which offers SELL MORE, is squared off with a BUY of 10,
 * while the GIRIVANT holding is closed with a SELL of 500.
 */
const LINKS: [from: keyof typeof WAYS, ...[Step[], Arrival][]][] = [
  [
    'quote',
    [tap('Advance Options', 'Add Alert'), alertForm('ARUNVI')],
    [tap('Advance Options', 'Create SIPs'), about('ARUNVI', 'START SIP')],
    [tap('SELL'), pad('ARUNVI', 'SELL')],
    [tap('Expand chart', 'Buy'), pad('ARUNVI', 'BUY')],
    [tap('Advance Options', 'Create GTT'), pad('ARUNVI', 'BUY')],
    [[...tab('Depth'), ...tap(/^Bid [1-9]/)], pad('ARUNVI', 'BUY')],
  ],
  [
    'basket search',
    [
      [...fill('Add Stocks to Basket', 'BHAVYOM'), ...tap(/^BHAVYOM NSE [A-Z]/, 'ADD SELL')],
      pad('BHAVYOM', 'SELL'),
    ],
  ],
  [
    'holdings',
    [tap(/^GIRIVANT/, 'Chart'), chart('GIRIVANT')],
    [tap(/^GIRIVANT/, 'Quote'), quote('GIRIVANT')],
    [tap(/^GIRIVANT/, 'BUY MORE'), pad('GIRIVANT', 'BUY')],
    [tap(/^GIRIVANT/, 'SQUARE OFF'), pad('GIRIVANT', 'SELL', '500')],
    [tap(/^GIRIVANT/, 'Add Alert'), alertForm('GIRIVANT')],
  ],
  [
    'positions',
    [tap(/^KAVINDRO/, 'SELL MORE'), pad('KAVINDRO', 'SELL')],
    [tap(/^RAJVANTI/, 'BUY MORE'), pad('RAJVANTI', 'BUY')],
    [tap(/^KAVINDRO/, 'SQUARE OFF'), pad('KAVINDRO', 'BUY', '10')],
    [tap(/^KAVINDRO/, 'Create GTC'), pad('KAVINDRO', 'SELL')],
    [tap(/^KAVINDRO/, 'Chart', 'Buy'), pad('KAVINDRO', 'BUY')],
    [tap(/^KAVINDRO/, 'Chart', 'Sell'), pad('KAVINDRO', 'SELL')],
    [tap(/^KAVINDRO/, 'Add Alert'), alertForm('KAVINDRO')],
  ],
  ['research', [tap(/ARUNVI/, /^buy$/i), pad('ARUNVI', 'BUY')], [tap(/ARUNVI/, 'QUOTE'), quote('ARUNVI')]],
  [
    'holdings report',
    [tap(/^GIRIVANT/, 'BUY'), pad('GIRIVANT', 'BUY')],
    [tap(/^GIRIVANT/, 'SELL'), pad('GIRIVANT', 'SELL')],
    [tap(/^GIRIVANT/, 'QUOTE'), quote('GIRIVANT')],
  ],
];

for (const [from, ...links] of LINKS) {
  test(`${from}: each link opens the real screen for its symbol, and back returns`, async ({
    page,
    phone,
  }) => {
    test.slow();
    await phone.enter();
    await open(page, WAYS[from]);
    for (const [taps, expectArrival] of links) {
      await walk(page, taps);
      await expectArrival(page);
      await phone.pressBack();
      // One press of back must undo the whole path, even one through a sheet and the chart.
      // Waiting for the dialogs to go also keeps the next link's taps off a sheet that is still
      // closing.
      await expect(page.getByRole('dialog')).toHaveCount(0);
      await expect(inSight(page, WAYS[from].shows)).toBeVisible();
    }
  });
}

/**
 * True for a way that taps Menu first and then goes through menu items only. A way without steps
 * is left out.
 */
const startsInMenu = ({ steps: [first, ...rest] }: Way) =>
  first !== undefined &&
  'tap' in first &&
  first.tap === 'Menu' &&
  rest.every((step) => 'role' in step && step.role === 'menuitem');

test('every entry of the side menu opens its screen, and back returns to the watchlist', async ({
  page,
  phone,
}) => {
  test.setTimeout(300_000);
  const ways = Object.values(WAYS).filter(startsInMenu);
  const entries = ways.flatMap((way) => way.steps.flatMap((step) => ('tap' in step ? [step.tap] : [])));
  await phone.enter();
  // Reading the texts below does not wait for the menu, so an entry of the opened Reports group
  // has to be seen first.
  await walk(page, menu('Reports'), see('Sauda Bills'));
  // An entry on offer that no way leads to fails here, so a new one cannot go untested. Logout is
  // the exception, as it has no way of its own in this check.
  for (const offered of await page.getByRole('menuitem').allInnerTexts())
    expect([...entries, 'Logout']).toContain(offered.trim());
  await phone.pressBack();

  for (const way of ways) {
    await open(page, way);
    await phone.pressBack();
    await expect(watchlist(page)).toBeVisible();
  }
});
