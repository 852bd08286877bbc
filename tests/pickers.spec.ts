import { randomUUID } from 'node:crypto';
import { expectAccessible } from './support/accessibility';
import { tapTwice } from './support/doubleTap';
import { expect, test } from './support/phone';

test.beforeEach(async ({ page }) => {
  await page.clock.install({ time: '2026-02-17T12:00+05:30' });
  await page.goto(`/phone/${randomUUID()}/?gallery`);
});

test('a range is picked across the end of a calendar year, within one financial year', async ({
  page,
  phone,
}) => {
  await phone.button('Financial year').tap();
  await expect(phone.button('18 Feb 2026')).toBeDisabled();
  await expect(phone.button('2027 - 28')).toBeDisabled();
  await phone.button('03 Feb 2026').tap();
  await phone.button('09 Feb 2026').tap();
  await expectAccessible(page);
  await phone.button('2024 - 25').tap();
  const done = page.getByRole('dialog').getByRole('button', { name: 'Done' });
  await expect(done).toBeDisabled();
  await phone.button('Dec').tap();
  await phone.button('30 Dec 2024').tap();
  await expect(phone.button('29 Dec 2024')).toBeDisabled();
  await phone.button('Jan').tap();
  await phone.button('05 Jan 2025').tap();
  await done.tap();
  await expect(page.getByText('Picked 30 Dec 2024 to 05 Jan 2025')).toBeVisible();
});

test('a double tap picks the month that it was aimed at, though the months scroll', async ({ phone }) => {
  await phone.button('Past day').tap();
  await tapTwice(phone.button('May'));
  await expect(phone.button('MAY')).toBeVisible();
});

test('a single day lies on its own side of today', async ({ page, phone }) => {
  const done = page.getByRole('dialog').getByRole('button', { name: 'Done' });
  await phone.button('Past day').tap();
  await phone.button('Mar').tap();
  await expect(done).toBeDisabled();
  await phone.button('Jan').tap();
  await done.tap();
  await expect(page.getByText('Picked 17 Jan 2026')).toBeVisible();

  await phone.button('Coming day').tap();
  for (const off of [done, phone.button('16 Feb 2026'), phone.button('2025')])
    await expect(off).toBeDisabled();
  await phone.button('17 Feb 2026').tap();
  await phone.button('2027').tap();
  await done.tap();
  await expect(page.getByText('Picked 17 Feb 2026')).toBeVisible();
});

test('without tags a sort applies at once; with them it waits for "Apply", as does a clearing', async ({
  page,
  phone,
}) => {
  await phone.button('Sort only').tap();
  await phone.button('Date').tap();
  await expect(page.getByText('Applied Date Ascending')).toBeVisible();
  await expect(phone.button('Apply')).toBeHidden();
  await phone.pressBack();

  await phone.button('Filter and sort').tap();
  for (const name of ['Monthly', 'Daily']) await page.getByRole('checkbox', { name }).tap();
  await phone.button('Date').tap();
  await phone.button('Apply').tap();
  await expect(page.getByText('Applied Date Ascending Monthly,Daily')).toBeVisible();

  await phone.button('Filter and sort').tap();
  await page.getByRole('checkbox', { name: 'Daily' }).tap();
  await phone.button('Clear All').tap();
  await phone.button('Apply').tap();
  await expect(page.getByText(/^Applied +Default order *$/)).toBeVisible();
});
