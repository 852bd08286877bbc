import { expect, test as it, test } from './support/phone';
import { openPortfolio } from './support/portfolio';

/** At any hour it is another day than in India in one of them. */
for (const timezoneId of ['Pacific/Pago_Pago', 'Pacific/Kiritimati']) {
  test.describe(timezoneId, () => {
    it.use({ timezoneId });

    it("a trade's date starts on India's today", async ({ page, phone }) => {
      await phone.enter();
      await openPortfolio(page);
      await page.getByText('UPDATE NOW').tap();
      await phone.button('ADD TRADE').tap();
      await phone.button('Enter Date').tap();
      await phone.button('Done').tap();
      const today = new Date().toLocaleDateString('en-GB', {
        timeZone: 'Asia/Kolkata',
        day: '2-digit',
        month: 'short',
        year: 'numeric',
      });
      await expect(page.getByText(today.replace('Sept', 'Sep'), { exact: true })).toBeVisible();
    });
  });
}
