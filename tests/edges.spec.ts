import type { Locator } from '@playwright/test';
import { test as base, expect } from './support/phone';
import { open } from './support/walk';
import { WAYS } from './support/ways';

const HEIGHT = 640;
const KEYS = 48;

const test = base.extend({
  page: async ({ page }, use) => {
    const system = await page.context().newCDPSession(page);
    await system.send('Emulation.setSafeAreaInsetsOverride', { insets: { top: 24, bottom: KEYS } });
    await use(page);
    await system.send('Emulation.setSafeAreaInsetsOverride', { insets: {} });
    await system.detach();
  },
});
test.use({ viewport: { width: 360, height: HEIGHT } });

const bottomOf = (thing: Locator) => thing.evaluate((element) => element.getBoundingClientRect().bottom);

test("the depository's page ends above the phone's own keys", async ({ page, phone }) => {
  const way = WAYS['depository, for a basket'];
  await phone.enter(way.clientKind);
  await open(page, way);
  expect(await bottomOf(page.locator('iframe'))).toBe(HEIGHT - KEYS);
});

test("the last symbol that a search finds can be scrolled clear of the phone's own keys", async ({
  page,
  phone,
}) => {
  await phone.enter();
  await open(page, WAYS['alert search']);
  await page.getByRole('textbox').fill('DHRUVA');
  const rows = page.getByRole('button', { name: /^DHRUVA/ });
  await expect(rows.nth(9)).toBeAttached();
  await expect(async () => {
    await rows.last().evaluate((row) => row.scrollIntoView());
    const bottom = await bottomOf(rows.last());
    expect(bottom).toBeLessThanOrEqual(HEIGHT - KEYS);
    // Higher up, more rows are still to be drawn under it.
    expect(bottom).toBeGreaterThan(HEIGHT - 2 * KEYS);
  }).toPass({ timeout: 30_000 });
});
