import { URL_PATHS } from '@/constants/urlPaths';
import { closed } from './support/find';
import { expect, test as it, test } from './support/phone';
import { openPortfolio } from './support/portfolio';
import { requestsTo } from './support/requests';
import { see, tap } from './support/steps';
import { open, walk } from './support/walk';
import { WAYS } from './support/ways';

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

for (const isCorrected of [false, true]) {
  const clock = isCorrected ? 'was a day ahead when the form opened' : 'is a day ahead';
  test(`a SIP starts on the broker's today, though the phone's clock ${clock}`, async ({ page, phone }) => {
    await page.clock.install({ time: Date.now() + 24 * 60 * 60 * 1000 });
    const placed = requestsTo(page, URL_PATHS.PLACE_ESIP_ORDER);
    await phone.enter();
    await open(page, WAYS['SIP form']);
    if (isCorrected) {
      await walk(page, tap('START SIP'), see('CONFIRM ORDER'));
      await phone.become('background');
      await page.clock.setSystemTime(Date.now());
      await Promise.all([page.waitForResponse(/GetESIPOrderDetails/), phone.become('active')]);
      await closed(page);
    }
    await walk(page, tap('START SIP', 'CONFIRM ORDER'));
    const today = new Date().toLocaleDateString('en-GB', { timeZone: 'Asia/Kolkata' });
    await expect.poll(() => placed[0]?.startDate).toBe(today.replaceAll('/', '-'));
  });
}
