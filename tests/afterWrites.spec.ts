import type { Page } from '@playwright/test';
import { hold } from './support/hold';
import { expect, type Phone, test } from './support/phone';
import type { Step } from './support/steps';
import { goHome, inSight, walk } from './support/walk';
import { WRITES } from './support/writeWays';

// With animations, because closing screens and sheets can still be pressed for a moment.
test.use({ contextOptions: { reducedMotion: 'no-preference' } });

const RETRY = /Try Again$/;
/** Whoever has left one of these must have read how it ended. */
const MONEY_AND_ORDERS = /order|executed basket|SIP|withdrawal|converted position/;

function countSent(page: Page, path: string): () => number {
  let sent = 0;
  page.on('request', (request) => {
    if (request.url().endsWith(path)) sent += 1;
  });
  return () => sent;
}

/** Sends the write two more times, if the screen still allows that. */
async function tryAgain(page: Page, steps: readonly Step[]): Promise<void> {
  const last = steps.at(-1);
  if (!last || !('tap' in last)) return;
  const button = page.getByRole(last.role, { name: last.tap, exact: true }).and(page.locator(':enabled'));
  for (const timeout of [1500, 500]) {
    await button
      .first()
      .tap({ timeout })
      .catch(() => {});
  }
}

async function begin(page: Page, phone: Phone, { before = [], clientKind }: (typeof WRITES)[string]) {
  test.slow();
  await phone.enter(clientKind);
  await walk(page, before);
  await goHome(page, phone);
}

for (const [name, write] of Object.entries(WRITES)) {
  const { path, steps, mayRepeat, reads, toRows = [], keepsRows } = write;

  test(`${name}: a notification that leads away from it, and the way back, send nothing twice`, async ({
    page,
    phone,
  }) => {
    test.skip(mayRepeat === true, 'It may be asked for as often as the client likes.');
    await begin(page, phone, write);
    const sent = countSent(page, path);
    const release = await hold(page, path.slice(0, path.lastIndexOf('/')));
    await Promise.all([page.waitForRequest((request) => request.url().endsWith(path)), walk(page, steps)]);
    await phone.followAlert();
    await expect(page.getByRole('heading', { name: 'Alerts', exact: true })).toBeVisible();
    await Promise.all([page.waitForResponse((reply) => reply.url().endsWith(path)), release()]);
    if (MONEY_AND_ORDERS.test(name)) await phone.button('OK').tap();
    await phone.pressBack();
    await expect(page.getByRole('progressbar')).toHaveCount(0);
    await tryAgain(page, steps);
    await goHome(page, phone);
    expect(sent()).toBe(1);
  });

  if (!reads) continue;
  for (const outcome of ['a lost reply', 'a success']) {
    test(`${name}: after ${outcome} and a failed load, no old row can be acted on`, async ({
      page,
      phone,
    }) => {
      await begin(page, phone, write);
      const sent = countSent(page, path);
      await walk(page, steps.slice(0, -1));
      if (outcome === 'a lost reply') await phone.fail(path, { kind: 'lostReply' });
      // Only once it has been sent: some writes read the row first.
      await page.route(`**${reads}`, (route) =>
        sent() > 0 ? route.fulfill({ status: 503 }) : route.fallback(),
      );
      await walk(page, steps.slice(-1));
      if (outcome === 'a success') await walk(page, toRows);
      const onwards = page.getByRole('button', { name: /^(OK|ORDER STATUS|VIEW ORDERBOOK)$/ }).last();
      if (!keepsRows)
        await expect(async () => {
          if (await onwards.isVisible()) await onwards.tap({ timeout: 2000 });
          await expect(inSight(page, RETRY)).toBeVisible({ timeout: 1000 });
          // Waits until no closing sheet covers it.
          await inSight(page, RETRY).tap({ trial: true, timeout: 1000 });
        }).toPass({ intervals: [300] });
      else if (outcome === 'a lost reply') await onwards.tap();
      await tryAgain(page, steps);
      expect(sent()).toBe(1);
      await page.unroute(`**${reads}`);
      if (keepsRows) return;
      // A list that polls may be quicker.
      const retry = inSight(page, RETRY);
      if (await retry.isVisible()) await retry.tap({ timeout: 2000 }).catch(() => {});
      await expect(retry).toBeHidden();
    });
  }
}
