import { expect, test } from '@playwright/test';

test.use({ viewport: { width: 1280, height: 900 }, hasTouch: false });

test('a person logs in from the desk with the one-time password of the outbox', async ({ page }) => {
  await page.goto('/');
  const app = page.frameLocator('iframe[title="Phone"]');
  await expect(app.getByLabel('Login ID')).toBeVisible();

  await page.getByLabel('Kind of the new client').selectOption('otp');
  const [made] = await Promise.all([
    page.waitForResponse((reply) => reply.url().endsWith('/clients') && reply.request().method() === 'POST'),
    page.getByRole('button', { name: 'New client' }).click(),
  ]);
  // The list has the clients of all other journeys too.
  const has = page.getByText((await made.json()).loginID, { exact: true });
  const client = page.getByRole('region', { name: 'Clients' }).getByRole('listitem').filter({ has });
  await client.getByRole('button', { name: 'Fill in' }).click();
  await app.getByRole('button', { name: 'LOGIN', exact: true }).click();

  await expect(app.getByText('OTP Verification')).toBeVisible();
  const code = page.getByRole('region', { name: 'Outbox' }).getByRole('button');
  await expect(code).toHaveText(/^\d{4}$/);
  await expect(code).toBeInViewport();
});

test('a small window reaches the whole desk', async ({ page }) => {
  await page.setViewportSize({ width: 900, height: 800 });
  await page.goto('/');
  for (const name of ['Broker sandbox', 'Push message']) {
    const title = page.getByRole('heading', { name });
    await title.scrollIntoViewIfNeeded();
    await expect(title).toBeInViewport({ ratio: 1 });
    await expect(page.getByTitle('Phone', { exact: true })).toBeInViewport({ ratio: 0.99 });
  }
});

test('no press is lost to a list that comes late', async ({ page }) => {
  await page.route('/desk/clients', async (route) => {
    await new Promise((resolve) => setTimeout(resolve, 500));
    await route.continue();
  });
  await page.goto('/');
  await page.getByRole('button', { name: 'Restart' }).click();
  const clients = page.getByRole('region', { name: 'Clients' }).getByRole('listitem');
  expect(await clients.count()).toBeGreaterThan(0);
});

test('a low window has the whole phone in sight, whose tabs a mouse can drag', async ({ page }) => {
  await page.setViewportSize({ width: 1366, height: 600 });
  await page.goto('/');
  await page.getByLabel('Start the app as').selectOption('Page of shared pieces');
  await page.getByRole('button', { name: 'Restart' }).click();
  const tab = (name: string) => page.frameLocator('iframe').getByRole('tab', { name });
  await tab('Most Active').scrollIntoViewIfNeeded();
  // A press whose release a context menu has taken.
  await tab('Most Active').dispatchEvent('mousedown', { clientX: 1000 });
  await tab('Most Active').hover();
  await expect(tab('52 Weeks Low')).not.toBeInViewport();
  await tab('Most Active').dragTo(tab('Top Gainers'));
  await expect(tab('52 Weeks Low')).toBeInViewport();

  await page.mouse.move(100, 300);
  await page.mouse.wheel(0, 400);
  await expect(page.getByRole('heading', { name: 'Broker sandbox' })).not.toBeInViewport();
  await expect(page.getByTitle('Phone', { exact: true })).toBeInViewport({ ratio: 0.99 });
});

test('a notice of the desk is no obstacle for the mouse on the phone', async ({ page, request }) => {
  const client = await (await request.post('/desk/clients', { data: { road: 'biometric' } })).json();
  await page.setViewportSize({ width: 1366, height: 768 });
  await page.goto('/');
  const app = page.frameLocator('iframe');
  await app.getByLabel('Login ID').fill(client.loginID);
  await app.getByLabel('Password', { exact: true }).fill(client.password);
  await app.getByRole('button', { name: 'LOGIN' }).click();
  await app.getByRole('button', { name: 'Accept' }).click();
  const orders = app.getByRole('tab', { name: 'Orders' });
  await orders.waitFor();
  await page.getByRole('button', { name: 'Fill in' }).first().click();
  await orders.click();
  await expect(orders).toHaveAttribute('aria-selected', 'true');
});

test('a phone outlives a reload of its browser tab, and two tabs are two phones', async ({
  page,
  context,
}) => {
  const phoneIn = async (tab: typeof page) => {
    const frame = tab.getByTitle('Phone', { exact: true });
    await expect(frame).toHaveAttribute('src', /phone/);
    return frame.getAttribute('src');
  };
  await page.goto('/');
  const first = await phoneIn(page);
  const other = await context.newPage();
  await other.goto('/');
  expect(await phoneIn(other)).not.toBe(first);

  await page.getByLabel('Prices').selectOption('Have no feed');
  await page.reload();
  expect(await phoneIn(page)).toBe(first);
  await expect(page.getByLabel('Prices')).toHaveValue('down');

  await page.close();
  await expect.poll(() => other.evaluate(async () => (await navigator.locks.query()).held)).toHaveLength(1);
  const later = await context.newPage();
  await later.goto('/');
  expect(await phoneIn(later)).toBe(first);
});

test('a fault switched on at the desk meets its own phone only', async ({ page, context }) => {
  await page.goto('/');
  const signUp = (tab: typeof page) => tab.frameLocator('iframe').getByRole('button', { name: 'SIGN UP' });
  await expect(signUp(page)).toBeVisible();
  await page.getByLabel('Path begins with').fill('/Config/Base');
  await page.getByRole('combobox', { name: 'How' }).selectOption('HTTP status');
  await page.getByRole('button', { name: 'Switch on' }).click();
  await expect(page.getByText('1 to come')).toBeVisible();

  const other = await context.newPage();
  await other.goto('/');
  await expect(signUp(other)).toBeVisible();

  await page.getByRole('button', { name: 'Restart' }).click();
  const refused = page.frameLocator('iframe').getByText('Unable to connect. Please try again later.');
  await expect(refused).toBeVisible();
});

test("another site's page cannot turn the desk's switches", async ({ request }) => {
  const answer = await request.post('/desk/expire', { headers: { Origin: 'https://elsewhere.example' } });
  expect(answer.status()).toBe(403);
});

test("the desk shows a client's orders and fills them, in part or whole", async ({ page, request }) => {
  const { loginID } = await (await request.post('/desk/clients', { data: { road: 'plain' } })).json();
  await page.goto('/');
  await page.getByLabel('Whose books').selectOption(loginID);
  const books = page.getByRole('region', { name: 'Books' });
  await expect(books).toContainText('₹5,00,000.00 available');
  const newest = books.getByRole('listitem').first();

  const form = page.getByRole('region', { name: 'Fill an open order' });
  await form.getByLabel('Client').fill(loginID);
  await form.getByLabel('Quantity').fill('1');
  await form.getByRole('button', { name: 'Fill' }).click();
  await expect(newest).toContainText('BUY 1/3 BHAVYOM');
  await newest.getByRole('button', { name: 'Fill' }).click();
  await expect(newest).toContainText(/BUY 3\/3 BHAVYOM.*executed/);
});
