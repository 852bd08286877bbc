/*
 * Opens a buy order for one symbol in a fast market and measures it in two stages. First a price
 * is typed over and over, which gives the longest task and the number of lost keys. Then the
 * market depth is opened and watched, which gives the redraws for each tick and its own longest
 * task. The typing comes first, so its figures are taken before the depth is opened.
 */
import type { Page } from '@playwright/test';
import { Broker } from '@sandbox/broker';
import { Market } from '@sandbox/market/market';
import { openPad } from '../tests/support/trading';
import { countRedraws } from './countRedraws';
import { longTasks } from './longTasks';
import { openStage, PHONE } from './stage';
import { underTicks } from './underTicks';

/** What a fast market costs the order pad: 200 depth records a second for its one symbol. Needs a built app. */

const RATE = 200;
const WATCHED_FOR = 4_000;
/**
 * 11 characters, so five rounds press 55 keys.
 */
const TYPED = '12345678.95';
const ROUNDS = 5;

const broker = new Broker(new Market({ rate: RATE }));
const { browser, logIn, close } = await openStage(broker);

try {
  const page = await browser.newPage(PHONE);
  await countRedraws(page);
  await logIn(page, broker.clients.create('plain'));
  await openPad(page, 'ARUNVI', 'BUY');

  // Set from inside the callback, because `longTasks` hands back only times.
  let lost = 0;
  const [typing] = await longTasks(page, async () => {
    lost = await lostKeys(page);
  });
  await page.getByRole('button', { name: 'Market depth' }).tap();
  const depth = await underTicks(page, broker.market, WATCHED_FOR);

  console.log(`Order pad, ${depth.rate} depth records a second`);
  console.log(
    `  prices and depth cells drawn: ${depth.figures}, of which changed: ${depth.changes} (aim: all)`,
  );
  console.log(`  parts of the form drawn for a tick: ${depth.others} (aim: none)`);
  console.log(`  keys lost: ${lost} of ${ROUNDS * TYPED.length} (aim: none)`);
  console.log(
    `  longest task: typing ${Math.round(typing)} ms, depth open ${depth.longest} ms (aim: under 50 ms)`,
  );
} finally {
  await close();
}

async function lostKeys(page: Page): Promise<number> {
  const price = page.getByRole('textbox', { name: 'Price' });
  let lost = 0;
  for (let round = 0; round < ROUNDS; round++) {
    // Each round must start from an empty field, or the characters left over would hide lost ones.
    await price.clear();
    // At 200 records a second, about four arrive between two keys.
    await price.pressSequentially(TYPED, { delay: 20 });
    // A field that holds 9 of the 11 characters adds 2.
    lost += TYPED.length - (await price.inputValue()).length;
  }
  return lost;
}
