import { hold } from './support/hold';
import { openTab, seeAll } from './support/markets';
import { expect, test } from './support/phone';

const ORDER = { title: 'Order executed', clickAction: 'ORDERBOOK' };

test('a tapped notification leads to its screen, after the login if need be', async ({ page, phone }) => {
  const notice = page.getByRole('button', { name: ORDER.title });
  const orders = page.getByRole('tab', { name: 'Orders', selected: true });

  await phone.start();
  await phone.button('LOGIN').waitFor();
  await phone.push(ORDER);
  await phone.push({ title: 'Price reached', clickAction: '' });
  await notice.tap();
  await phone.logIn(await phone.newClient('plain'));
  await phone.button('ENABLE NOW').tap();
  await expect(orders).toBeVisible();

  await page.getByRole('tab', { name: 'WatchList' }).tap();
  await phone.push(ORDER);
  await notice.tap();
  await expect(orders).toBeVisible();
});

test('a notification that starts the app waits for the login when the session has expired', async ({
  page,
  phone,
}) => {
  const client = await phone.enter();
  const release = await hold(page, '/Config/Base');
  await phone.turn('expire');
  await phone.start();
  await phone.push(ORDER);
  await page.getByRole('button', { name: ORDER.title }).tap();
  release();
  await expect(page.getByText('Your session has expired. Please log in again.')).toBeVisible();
  await phone.comeBack(client);
  await expect(page.getByRole('tab', { name: 'Orders', selected: true })).toBeVisible();
});

test('a notification leads out of the open side menu, and out of an open drop-down', async ({
  page,
  phone,
}) => {
  await phone.enter();
  await phone.button('Menu').tap();
  const entry = page.getByRole('menuitem', { name: 'Margin' });
  await expect(entry).toBeEnabled();
  await phone.followAlert();
  await expect(page.getByRole('heading', { name: 'Alerts' })).toBeVisible();
  await expect(entry).toBeHidden();
  await phone.button('Close').tap();

  await openTab(page, 'Markets');
  await openTab(page, 'Equity');
  await seeAll(page, 'Corporate Actions');
  await phone.button('ALL').tap();
  await expect(page.getByRole('menuitem')).not.toHaveCount(0);
  await phone.followAlert();
  await expect(page.getByRole('heading', { name: 'Alerts' })).toBeVisible();
  await expect(page.getByRole('menuitem')).toHaveCount(0);
});

test('the bell is marked as new on a new phone, and its tap is counted', async ({ page, phone }) => {
  await phone.enter();
  await expect(page.getByRole('img', { name: 'New', exact: true })).toBeVisible();
  await phone.button('Alerts').tap();
  await expect.poll(() => phone.events('Alert_click_on_watchlist')).toEqual([{ screenName: 'Watchlist' }]);
});

test('a notification from before the risk disclosure leads on after it', async ({ page, phone }) => {
  await phone.start();
  await phone.button('LOGIN').waitFor();
  await phone.push(ORDER);
  // Located now, because the simulated phone hides it after some seconds.
  const notice = await page.getByRole('button', { name: ORDER.title }).elementHandle();
  await phone.logIn(await phone.newClient('riskDisclosure'));
  await phone.button('ENABLE NOW').tap();
  await phone.button('PROCEED').waitFor();
  await notice?.evaluate((button: HTMLElement) => button.click());
  await phone.button('PROCEED').tap();
  await expect(page.getByRole('tab', { name: 'Orders', selected: true })).toBeVisible();
});
