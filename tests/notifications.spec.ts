import { expect, test } from './support/phone';

const ORDER = { title: 'Order executed', clickAction: 'ORDERBOOK' };

test('a tapped notification leads to its screen, after the login if need be', async ({ page, phone }) => {
  const notice = page.getByRole('button', { name: ORDER.title });
  const orders = page.getByRole('tab', { name: 'Orders', selected: true });

  await phone.start();
  await phone.button('LOGIN').waitFor();
  await phone.turn('push', ORDER);
  await notice.tap();
  await phone.logIn(await phone.newClient('plain'));
  await phone.button('ENABLE NOW').tap();
  await expect(orders).toBeVisible();

  await page.getByRole('tab', { name: 'WatchList' }).tap();
  await phone.turn('push', ORDER);
  await notice.tap();
  await expect(orders).toBeVisible();
});
