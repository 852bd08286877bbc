import { randomUUID } from 'node:crypto';
import { expectAccessible } from './support/accessibility';
import { expect, test } from './support/phone';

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
