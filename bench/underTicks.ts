import type { Page } from '@playwright/test';
import type { Market } from '@sandbox/market/market';
import { redrawsDuring } from './countRedraws';
import { longTasks } from './longTasks';
import { recordMeter } from './recordMeter';

/** A list may pause for a second and more between two parts on a busy machine. */
const PAUSE = 3_000;
const MOST_PARTS = 10;

/** What a page that shows live prices does with them for so many milliseconds, once it has been built. */
export async function underTicks(page: Page, market: Market, time: number) {
  for (let part = 0; part < MOST_PARTS; part++) {
    const { others } = await redrawsDuring(page, 'figures', () => page.waitForTimeout(PAUSE));
    if (others === 0) break;
  }
  const recordRate = recordMeter(market);
  let longest = 0;
  const drawn = await redrawsDuring(page, 'figures', async () => {
    [longest] = await longTasks(page, () => page.waitForTimeout(time));
  });
  return { ...drawn, rate: recordRate(), longest: Math.round(longest) };
}
