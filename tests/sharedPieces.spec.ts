import { randomUUID } from 'node:crypto';
import type { Locator, Page } from '@playwright/test';
import { expect, test } from './support/phone';

/** From now on time passes only when the test says so. */
async function stopClock({ clock }: Page): Promise<void> {
  await clock.install();
  await clock.pauseAt(Date.now() + 60_000);
}

test.beforeEach(({ page }) => page.goto(`/phone/${randomUUID()}/?gallery`));

test('a second toast takes the place of the first, for its own whole time', async ({ page, phone }) => {
  const first = page.getByText('Watchlist saved');
  const second = page.getByText('Your order could not be placed');
  await stopClock(page);
  await phone.button('Information').tap();
  await page.clock.runFor(3000);
  await phone.button('Error').tap();
  await page.clock.runFor(3000);
  await expect(first).toBeHidden();
  await expect(second).toBeVisible();
  await page.clock.runFor(1500);
  await expect(second).toBeHidden();
});

test('taps under the loader do nothing', async ({ page, phone }) => {
  const loader = page.getByLabel('Loading');
  await expect(page.getByText('Ssn_Exprd')).toBeVisible();
  await stopClock(page);
  await phone.button('Loader').tap();
  await expect(loader).toBeVisible();
  await phone.button('Question').tap({ force: true });
  await page.clock.runFor(3000);
  await expect(loader).toBeHidden();
  await expect(page.getByText('Delete this watchlist?')).toBeHidden();
});

test('a sheet follows the finger down; a notice stays until it is answered', async ({ page, phone }) => {
  const heading = page.getByText('Custom Watchlist');
  const top = async () => (await heading.boundingBox())?.y ?? 0;
  const pull = async (distance: number) => {
    const y = await top();
    await page.mouse.move(195, y - 12);
    await page.mouse.down();
    await page.mouse.move(195, y + distance - 12, { steps: 5 });
    await page.mouse.up();
  };
  await phone.button('Pick one').tap();
  await heading.tap({ trial: true });
  const atRest = await top();
  await pull(80);
  await expect.poll(top).toBe(atRest);
  await pull(130);
  await expect(heading).toBeHidden();

  await phone.button('Notice').tap();
  await phone.button('OK').tap({ trial: true });
  await phone.pressBack();
  await page.touchscreen.tap(195, 40);
  await phone.button('OK').tap();
  await expect(phone.button('OK')).toBeHidden();
});

test('a sheet that has just come up takes no tap, on its backdrop or on its buttons', async ({
  page,
  phone,
}) => {
  await expect(phone.button('Question')).toBeVisible();
  await stopClock(page);
  await phone.button('Question').tap();
  const cancel = phone.button('CANCEL');
  await expect(cancel).toBeEnabled();
  await page.touchscreen.tap(195, 40);
  await cancel.tap({ force: true });
  await page.clock.resume();
  await cancel.tap();
  await expect(cancel).toBeHidden();
});

test('a sheet too tall for the screen scrolls, with its buttons in sight', async ({ page, phone }) => {
  await phone.button('Long notice').tap();
  await expect(phone.button('OK')).toBeInViewport({ ratio: 1 });
  await phone.button('OK').tap();
  await expect(page.getByRole('dialog')).toHaveCount(0);

  await phone.button('Pick one of many').tap();
  const last = page.getByRole('radio', { name: 'Month 24' });
  await expect(last).not.toBeInViewport();
  await page.getByRole('radio', { name: 'Month 5' }).hover();
  await page.mouse.wheel(0, 2000);
  await last.tap();
  await expect(last).toBeChecked();
  await expect(page.getByText('Said above the sheet')).toBeInViewport();
});

test('a list tells an empty answer from a failed one, and tries again', async ({ page, phone }) => {
  const row = page.getByText('Ssn_Exprd');
  await expect(row).toBeVisible();
  await phone.button('Empty').tap();
  await expect(page.getByText('No data available')).toBeVisible();
  await phone.button('Refresh').tap();
  await expect(row).toBeVisible();
  await phone.button('Dropped line').tap();
  await expect(page.getByText('Unable to connect server. Please try again.')).toBeVisible();
  await phone.button('Try Again').last().tap();
  await expect(row).toBeVisible();
});

test('a drop-down shows its choice and offers the others', async ({ page, phone }) => {
  await phone.button('Delivery').tap();
  await page.getByRole('menuitem', { name: 'Carry forward until expiry' }).tap();
  await phone.button('Carry forward until expiry').tap();
  await expect(page.getByRole('menuitem')).toHaveText(['Delivery', 'Intraday']);
  await phone.pressBack();
  await expect(page.getByRole('menuitem')).toHaveCount(0);
});

test('tab pages are made on first use, and have the focus only while they and their host are shown', async ({
  page,
  phone,
}) => {
  const tab = (name: string) => page.getByRole('tab', { name });
  const pages = page.getByText(/ focus: gained/);
  await expect(pages).toHaveText(['All is in focus: gained 1, lost 0']);
  await expect(tab('Cancelled')).toHaveText('Cancelled');
  await tab('Pending (3)').tap();
  await tab('Basket').tap();
  await expect(pages).toHaveText([
    'All is out of focus: gained 1, lost 1',
    'Pending is out of focus: gained 1, lost 1',
    'Basket is in focus: gained 1, lost 0',
  ]);
  await expect(pages.first()).toBeHidden();
  await tab('Regular').tap();
  await phone.button('Leave the screen').tap();
  await expect(pages.nth(1)).toHaveText('Pending is out of focus: gained 2, lost 2');
  await phone.button('Back').last().tap();
  await expect(pages).toHaveText([
    'All is out of focus: gained 1, lost 1',
    'Pending is in focus: gained 3, lost 2',
    'Basket is out of focus: gained 1, lost 1',
  ]);
});

test('a list in a sheet asks for its next page only at its end, and keeps it under a question', async ({
  page,
  phone,
}) => {
  await phone.button('Paged list').tap();
  await expect(phone.button('Clear 40 trades')).toBeInViewport({ ratio: 1 });
  await page.getByText('No. 2', { exact: true }).hover();
  await expect(async () => {
    await page.mouse.wheel(0, 600);
    await expect(phone.button('Clear 80 trades')).toBeVisible({ timeout: 300 });
  }).toPass();

  await phone.button('Clear 80 trades').tap();
  await expect(phone.button('YES')).toBeVisible();
  await expect(page.locator('[aria-modal]')).toHaveCount(1);
  await phone.pressBack();
  await phone.button('Clear 80 trades').tap();
  await phone.button('YES').tap();
  await expect(page.locator('[aria-modal]')).toHaveCount(0);
});

test('a late reply fills and closes its own sheet, but not a newer one', async ({ page, phone }) => {
  const month = page.getByRole('radio', { name: 'Month 3' });
  await stopClock(page);
  await phone.button('Late reply').tap();
  await page.clock.runFor(1100);
  await expect(month).toBeVisible();
  await page.clock.runFor(1000);
  await expect(page.getByRole('dialog')).toHaveCount(0);

  await phone.button('Late reply').tap();
  await expect(page.getByRole('dialog')).toBeVisible();
  await phone.pressBack();
  await phone.button('Pick one').tap();
  await page.clock.runFor(2100);
  await expect(month).toBeHidden();
  await page.clock.resume();
  await page.getByRole('radio', { name: 'Banks' }).tap();
  await expect(page.getByRole('dialog')).toHaveCount(0);
});

test("a toast of a screen's own drawing and the message beside it can be read, also above a question over a sheet", async ({
  page,
  phone,
}) => {
  const toasts = page.getByRole('alert').filter({ hasText: /Alert added|could not be placed/ });
  await stopClock(page);
  await phone.button('Error').tap();
  await phone.button('With a picture').tap();
  await page.clock.runFor(500);
  await expect(toasts).toHaveCount(2);
  await phone.button('Paged list').tap();
  await page.clock.runFor(500);
  await phone.button('Clear 40 trades').tap();
  await phone.button('YES').waitFor();
  await page.clock.runFor(500);
  await expect(toasts).toHaveCount(2);
  for (const toast of await toasts.all()) await toast.tap({ trial: true });
});

test('a toast covers neither the button at the bottom of a page nor a sheet', async ({ page, phone }) => {
  const toast = page.getByRole('alert').filter({ hasText: 'Not just now.' });
  const create = phone.button('CREATE BASKET');
  const expectToastAbove = (below: Locator) =>
    expect(async () => {
      await page.clock.runFor(50);
      const [upper, lower] = await Promise.all(
        [toast, below].map((each) => each.boundingBox({ timeout: 500 })),
      );
      expect(upper && lower && upper.y >= 0 && upper.y + upper.height <= lower.y).toBe(true);
    }).toPass({ intervals: [300], timeout: 15_000 });
  await phone.enter('empty');
  await phone.choose('Basket Orders');
  await create.tap();
  await page.getByRole('textbox', { name: 'Basket Name' }).fill('Pension');
  await phone.fail('/Basket/CreateBasket', { kind: 'refusal', infoID: 'EBK001', infoMsg: 'Not just now.' });
  const send = page.getByRole('dialog').getByRole('button', { name: 'CREATE BASKET' });
  await send.tap({ trial: true });
  await stopClock(page);
  await send.tap();
  await expect(page.locator('[aria-modal]')).toHaveCount(0);
  await expectToastAbove(create);

  await create.tap();
  await expectToastAbove(page.getByRole('heading', { name: 'Create New Basket' }));
});

test('pages come until the list is full, and then as it is scrolled; one that failed is asked for again', async ({
  page,
  phone,
}) => {
  await expect(phone.button('Empty')).toBeVisible();
  await phone.button('Show pages').tap();
  await expect(page.getByText('Page 4, row 1')).toBeAttached();
  await expect(page.getByText('Page 10, row 1')).toHaveCount(0);

  const scrollTo = (goal: Locator) =>
    expect(async () => {
      await page
        .getByText(/^Page \d+, row/)
        .last()
        .evaluate((row) => row.scrollIntoView());
      await expect(goal).toBeVisible({ timeout: 300 });
    }).toPass();
  const retry = phone.button('Try Again').nth(1);
  await page.route('**/Config/**', (call) => call.fulfill({ status: 500 }), { times: 1 });
  await scrollTo(retry);
  await retry.tap();
  await scrollTo(page.getByText('Page 10, row 3'));
  await expect(page.getByText(/^Page \d+, row/)).toHaveCount(30);
});

test('an error in drawing shows the failed view, which leads back to the screen', async ({ page, phone }) => {
  await phone.button('Break this screen').tap();
  await expect(page.getByText('Shared pieces')).toHaveCount(0);
  await phone.button('Try Again').tap();
  await expect(phone.button('Break this screen')).toBeVisible();
});

test('a page that scrolls under a resting mouse loses no press', async ({ page, phone }) => {
  await page.addStyleTag({
    content:
      '#root { position: fixed; inset: 0 } body { height: 300vh !important; overflow: auto !important }',
  });
  await phone.button('Dark').hover();
  await page.mouse.down();
  await page.evaluate(() => window.scrollTo(0, 100));
  expect(await page.evaluate(() => window.scrollY)).toBe(100);
  await page.mouse.up();
  await expect(phone.button('Light')).toBeVisible();
});

test('the refresh button lies under its list, not on it', async ({ page, phone }) => {
  await expect(page.getByText('Ssn_Exprd')).toBeVisible();
  const overlap = await phone.button('Refresh').evaluate((button) => {
    const list = button.previousElementSibling?.getBoundingClientRect();
    return list && list.bottom - button.getBoundingClientRect().top;
  });
  expect(overlap).toBeCloseTo(0);
});

test('every text follows a window that changes, and what was typed stays', async ({ page }) => {
  const sizes = () =>
    page.evaluate(() => {
      const all = [...document.querySelectorAll('[dir=auto]')].map((text) => getComputedStyle(text).fontSize);
      return [...new Set(all)].map(parseFloat).sort((one, other) => one - other);
    });
  await page.setViewportSize({ width: 411, height: 822 });
  const field = page.getByLabel('Login ID').first();
  await field.fill('PLAIN1');
  await expect(page.getByText('Login ID').first()).toHaveCSS('font-size', '14px');
  const usual = await sizes();
  for (const [width, height, scale] of [
    [320, 640, 0.8893],
    [822, 1200, 1.5],
    [822, 411, 1],
  ] as const) {
    await page.setViewportSize({ width, height });
    await expect.poll(sizes).toEqual(usual.map((size) => expect.closeTo(size * scale, 1)));
  }
  await expect(field).toHaveValue('PLAIN1');
});
