import { randomUUID } from 'node:crypto';
import type { Locator } from '@playwright/test';
import { expectAccessible } from './support/accessibility';
import { watchMovement } from './support/movement';
import { OLD_IPHONE, typePin } from './support/mpin';
import { expect, test } from './support/phone';
import { open } from './support/walk';
import { WAYS } from './support/ways';

for (const theme of ['light', 'dark'] as const) {
  test(`the shared pieces pass a scan, ${theme}`, async ({ page, phone }) => {
    test.slow();
    await page.goto(`/phone/${randomUUID()}/?gallery`);
    if (theme === 'dark') await phone.button('Dark').tap();
    await expect(page.getByText('Ssn_Exprd')).toBeVisible();
    await expectAccessible(page);
    for (const opener of ['Delivery', 'Pick one of many', 'Question', 'Paged list']) {
      await phone.button(opener).tap();
      await expect(page.getByRole('dialog')).toBeVisible();
      await expectAccessible(page);
      await phone.pressBack();
      await expect(page.getByRole('dialog')).toHaveCount(0);
    }
  });

  test(`the ways in pass a scan, ${theme}`, async ({ page, phone }) => {
    test.slow();
    const scan = async (sign: Locator) => {
      await sign.waitFor();
      await expectAccessible(page);
    };
    await phone.start({ theme });
    await phone.button('LOGIN').tap();
    await scan(phone.button('SIGN UP'));
    await phone.button('FORGOT PASSWORD').tap();
    await scan(page.getByPlaceholder('Please enter your login id'));
    for (const [kind, sign] of [
      ['otp', page.getByLabel('One-time password')],
      ['dateOfBirth', page.getByLabel('Day of birth')],
      ['plain', phone.button('ENABLE NOW')],
      ['expired', phone.button('CHANGE PASSWORD')],
    ] as const) {
      await phone.start();
      await phone.logIn(await phone.newClient(kind));
      await scan(sign);
    }
    await phone.button('CHANGE PASSWORD').tap();
    await scan(page.getByLabel('Confirm Password'));
  });

  test(`the making of an MPIN passes a scan, ${theme}`, async ({ page, phone }) => {
    test.slow();
    const scan = async (sign: string) => {
      await page.getByText(sign, { exact: true }).waitFor();
      await expectAccessible(page);
    };
    await phone.start({ ...OLD_IPHONE, theme });
    await phone.logIn(await phone.newClient('plain'));
    await scan('PROCEED');
    await phone.button('PROCEED').tap();
    await scan('Create MPIN');
    await typePin(phone, '0012');
    await page.getByText('Confirm MPIN').waitFor();
    await typePin(phone, '0021');
    await scan("MPIN didn't match");
    await typePin(phone, '0012');
    await scan('CONTINUE');
  });

  test(`the settings pass a scan, ${theme}`, async ({ page, phone }) => {
    test.slow();
    await phone.enter('plain', { theme });
    await phone.choose('Settings');
    await page.getByRole('radio', { name: 'Dark' }).waitFor();
    await expectAccessible(page);
    await phone.button('Drelm Secure').tap();
    await page.getByRole('switch', { name: 'Notification', exact: true }).waitFor();
    await expectAccessible(page);
    await phone.pressBack();
    await phone.button('Change Password').tap();
    await phone.button('SAVE CHANGES').tap();
    await expectAccessible(page);
  });

  test(`the watchlist, its sorting and the menu pass a scan, ${theme}`, async ({ page, phone }) => {
    test.slow();
    await phone.enter('plain', { theme });
    await phone.button('Sort').tap();
    await phone.button('LTP').tap();
    await expectAccessible(page);
    await phone.pressBack();
    await expect(page.getByRole('dialog')).toHaveCount(0);
    await expectAccessible(page);
    await phone.button('Menu').tap();
    await expectAccessible(page);
  });
}

test('nothing moves for whoever asked the phone for less motion', async ({ page, phone }) => {
  const moved = await watchMovement(page);
  const expectStill = async (act: Promise<void>) => {
    await act;
    await page.waitForTimeout(400);
    expect(await moved()).toEqual([]);
  };
  await page.goto(`/phone/${randomUUID()}/?gallery`);
  const tab = (name: string) => page.getByRole('tab', { name }).tap();
  await phone.button('Log in').first().waitFor();
  // A text may be fitted several times while the fonts load.
  await moved();
  await expectStill(page.getByLabel('Login ID').first().tap());
  await expectStill(page.getByRole('switch', { name: 'All' }).tap());
  await expectStill(tab('Date of Birth'));
  await expectStill(tab('52 Weeks Low'));
  await expectStill(phone.button('Information').tap());

  await phone.enter();
  await moved();
  await expectStill(phone.button('Menu').tap());
  await phone.pressBack();
  await open(page, WAYS.ledger);
  await moved();
  await expectStill(phone.button('Ledger Report').tap());
});
