import type { Page } from '@playwright/test';
import { Broker } from '@sandbox/broker';
import { Market } from '@sandbox/market/market';
import { openPad } from '../tests/support/trading';
import { countRedraws, type Redraws } from './countRedraws';
import { longTasks } from './longTasks';
import { openStage, PHONE } from './stage';

/** What a fast market costs the order pad: 200 depth records a second for its one symbol. Needs a built app. */

const RATE = 200;
const WATCHED_FOR = 4_000;
const TYPED = '12345678.95';
const ROUNDS = 5;

const broker = new Broker(new Market({ rate: RATE }));
const { browser, logIn, close } = await openStage(broker);

try {
  const page = await browser.newPage(PHONE);
  await page.addInitScript(countRedraws);
  await logIn(page, broker.clients.create('plain'));
  await openPad(page, 'ARUNVI', 'BUY');
  await page.waitForTimeout(1_000);

  let lost = 0;
  const typing = await longTasks(browser, page, async () => {
    lost = await lostKeys(page);
  });

  await page.getByRole('button', { name: 'Market depth' }).tap();
  await page.waitForTimeout(1_500);
  let records = 0;
  broker.market.onPrices((changed) => {
    records += changed.length;
  });
  const count = () => page.evaluate(() => (globalThis as unknown as { redraws: Redraws }).redraws);
  const [before, start] = [await count(), Date.now()];
  const depth = await longTasks(browser, page, () => page.waitForTimeout(WATCHED_FOR));
  const [after, seconds] = [await count(), (Date.now() - start) / 1_000];

  console.log(`Order pad, ${Math.round(records / seconds)} depth records a second`);
  console.log(`  prices and depth rows drawn: ${after.prices - before.prices}`);
  console.log(`  parts of the form drawn for a tick: ${after.others - before.others} (aim: none)`);
  console.log(`  keys lost: ${lost} of ${ROUNDS * TYPED.length} (aim: none)`);
  const [whileTyping, withDepth] = [typing, depth].map(([longest = 0]) => Math.round(longest));
  console.log(`  longest task: typing ${whileTyping} ms, depth open ${withDepth} ms (aim: under 50 ms)`);
} finally {
  await close();
}

async function lostKeys(page: Page): Promise<number> {
  const price = page.getByRole('textbox', { name: 'Price' });
  let lost = 0;
  for (let round = 0; round < ROUNDS; round++) {
    await price.clear();
    await price.pressSequentially(TYPED, { delay: 20 });
    lost += TYPED.length - (await price.inputValue()).length;
  }
  return lost;
}
