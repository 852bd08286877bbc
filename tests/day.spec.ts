import { readFile } from 'node:fs/promises';
import type { Locator, Page } from '@playwright/test';
import { expect, type Phone, test } from './support/phone';
import { card } from './support/portfolio';
import { fill, menu, pick, see, tab, tap } from './support/steps';
import { openPad } from './support/trading';
import { goHome, inSight, walk } from './support/walk';

// As clients have it: screens and sheets slide.
test.use({ contextOptions: { reducedMotion: 'no-preference' } });

const PAID_IN = 50_000;
const QUANTITY = 10;

const rupees = (amount: number) =>
  amount.toLocaleString('en-IN', { minimumFractionDigits: 2, maximumFractionDigits: 2 });
const amountOf = (text = '') => Number(text.replaceAll(',', ''));
const row = (page: Page, ...words: string[]) =>
  page.getByRole('button', { name: new RegExp(words.join('.*')) });
/** What is drawn around a text, so many views further out. */
const around = (text: Locator, views: number) => text.locator(Array(views).fill('..').join('/'));

/** The lines of the margin report, by name. */
async function margin(page: Page, phone: Phone): Promise<Record<string, number>> {
  await walk(page, menu('Margin'), see('Funds available for trading'));
  await expect(page.getByRole('progressbar')).toHaveCount(0);
  const lines = await page.getByRole('group').allTextContents();
  await goHome(page, phone);
  return Object.fromEntries(
    lines.map((line) => {
      const [, name, amount] = /^(\D+?)(-?[\d,.]+)$/.exec(line) ?? [];
      return [name, amountOf(amount)];
    }),
  );
}

async function send(page: Page, side: 'BUY' | 'SELL', outcome = 'Order Placed'): Promise<void> {
  await walk(page, tap(side, 'CONFIRMATION'), see(outcome));
  await expect(page.getByRole('tab', { name: 'WatchList', selected: true })).toBeVisible();
}

/** The price at which the order book says that the order on this side was filled. */
async function filledAt(page: Page, phone: Phone, side: string, verb: string): Promise<number> {
  await walk(page, tab('Orders'));
  await row(page, `EXECUTED ${side}`, `${QUANTITY}/${QUANTITY}`, 'ARUNVI').tap();
  await walk(page, tap('Show Trade Summary'));
  const trade = await page.getByText(`${verb} ${QUANTITY} at`).textContent();
  await goHome(page, phone);
  return amountOf(/at\D+([\d,]+\.\d\d)/.exec(trade ?? '')?.[1]);
}

test('a client’s day: the figures agree from screen to screen, and the next client sees none of them', async ({
  page,
  phone,
}) => {
  test.setTimeout(300_000);
  const { loginID } = await phone.enter('empty');

  await test.step('pays in', async () => {
    await walk(page, menu('Funds'), tap('ADD FUNDS'), fill('Amount to Transfer', `${PAID_IN}`));
    await walk(page, tap('PROCEED'), pick('NET BANKING'), tap(`ADD ₹ ${PAID_IN}`));
    await page.frameLocator('iframe').getByRole('button', { name: 'Pay', exact: true }).tap();
    await walk(page, tap('OK'), see(`₹ ${rupees(PAID_IN)}`));
    await goHome(page, phone);
  });

  const bought = await test.step('buys from the watchlist', async () => {
    await openPad(page, 'ARUNVI', 'BUY');
    await walk(page, see(`Avail: ₹ ${rupees(PAID_IN)}`), fill('Quantity', `${QUANTITY}`));
    await page.getByRole('checkbox', { name: 'Market' }).tap();
    await send(page, 'BUY');
    return filledAt(page, phone, 'BUY', 'Bought');
  });

  const afterPurchase = await test.step('sees the position and the lower margin', async () => {
    await walk(page, tab('Portfolio', /^Positions/));
    await expect(card(page, '')).toHaveCount(1);
    await expect(card(page, `ARUNVI.*Avg. ${rupees(bought)} Qty. ${QUANTITY} `)).toBeVisible();
    await goHome(page, phone);
    const lines = await margin(page, phone);
    expect(lines['Funds added today']).toBe(PAID_IN);
    expect(lines["Today's trades"]).toBeCloseTo(-bought * QUANTITY);
    expect(lines.Charges).toBeLessThan(0);
    const available = PAID_IN - bought * QUANTITY + (lines.Charges ?? 0);
    expect(lines['Funds available for trading']).toBeCloseTo(available);
    return available;
  });

  await test.step('modifies and cancels another order', async () => {
    await openPad(page, 'BHAVYOM', 'BUY');
    await walk(page, see(`Avail: ₹ ${rupees(afterPurchase)}`));
    const price = Math.round(amountOf(await page.getByLabel('Price', { exact: true }).inputValue()) * 0.95);
    await walk(page, fill('Price', `${price}`));
    await send(page, 'BUY');
    await walk(page, tab('Orders'), tap(/PENDING.*0\/1.*BHAVYOM/, 'MODIFY'), see(/^Approx margin/));
    await walk(page, fill('Quantity', '2'));
    await send(page, 'BUY', 'Order Modified');
    expect((await margin(page, phone))['Margin used by open orders']).toBe(-2 * price);

    await walk(page, tab('Orders'));
    await row(page, 'PENDING', '0/2', 'BHAVYOM', rupees(price)).tap();
    await walk(page, tap('CANCEL', 'YES', 'OK'));
    await expect(row(page, 'CANCELLED', 'BHAVYOM')).toBeVisible();
    await walk(page, menu('Funds'), see(`₹ ${rupees(afterPurchase)}`));
    await goHome(page, phone);
  });

  const sold = await test.step('squares off', async () => {
    await walk(page, tab('Portfolio', /^Positions/), tap(/^ARUNVI/, 'SQUARE OFF'), see(/^Approx margin/));
    await expect(page.getByRole('textbox', { name: 'Quantity' })).toHaveValue(`${QUANTITY}`);
    await expect(page.getByRole('checkbox', { name: 'Market' })).toBeChecked();
    await send(page, 'SELL');
    return filledAt(page, phone, 'SELL', 'Sold');
  });
  const profit = Math.round((sold - bought) * QUANTITY * 100) / 100;
  await walk(page, tab('Portfolio', /^Positions/), see(`P&L: ${rupees(profit)}`));
  await goHome(page, phone);
  const { Charges: charges = 0, 'Funds available for trading': closing = 0 } = await margin(page, phone);
  expect(closing).toBeCloseTo(PAID_IN + profit + charges);
  expect((await phone.books(loginID)).funds.available).toBe(Math.round(closing * 100));

  await test.step('finds both trades in the statement', async () => {
    await walk(page, menu('Reports', 'Transaction Statement'));
    const trades = around(
      page.getByText(/^(BUY|SELL)$/).and(page.locator(':not([aria-hidden="true"] *)')),
      2,
    );
    await expect(trades).toHaveText([
      new RegExp(`^ARUNVISELL.*${QUANTITY}${rupees(sold)}`),
      new RegExp(`^ARUNVIBUY.*${QUANTITY}${rupees(bought)}`),
    ]);
    await goHome(page, phone);
  });

  await test.step('finds the money in the ledger, and downloads it', async () => {
    await walk(page, menu('Reports', 'Ledger Report'));
    const line = (description: RegExp) => around(inSight(page, description), 1);
    await expect(line(/^Funds added/)).toContainText(`+${rupees(PAID_IN)}${rupees(PAID_IN)}`);
    await expect(line(/brokerage and taxes$/)).toContainText(`${rupees(charges)}${rupees(closing)}`);
    // A day that ends even has no bill.
    if (profit !== 0) await expect(line(/bill of the day$/)).toContainText(rupees(profit));
    const [file] = await Promise.all([page.waitForEvent('download'), walk(page, tap('Share', 'DOWNLOAD'))]);
    expect(await readFile(await file.path(), 'latin1')).toMatch(/^%PDF-/);
    await goHome(page, phone);
  });

  await test.step('logs out, and the next client sees nothing of it', async () => {
    await walk(page, menu('Logout'), tap('LOGOUT'));
    await phone.logIn(await phone.newClient('empty'));
    await walk(page, tap('ENABLE NOW'), see('MY WATCHLIST'));
    // What the app has kept would show while the server's answers fail.
    await phone.fail('/Report/Margin', { kind: 'status', status: 503 }, 9);
    await walk(page, menu('Funds'), see('Margin Available to Trade'));
    expect(await page.content()).not.toContain(rupees(closing));
    await phone.mend();
    await goHome(page, phone);
    await walk(page, tab('Orders'), see('You have placed no orders today.'));
    await walk(page, tab('Portfolio', /^Positions/), see('You have no positions today.'));
    await walk(page, menu('Reports', 'Ledger Report'));
    await expect(phone.button('Share')).toBeVisible();
    await expect(page.getByRole('progressbar')).toHaveCount(0);
    await expect(page.getByText(/^Funds added/)).toHaveCount(0);
  });
});
