import type { Locator, Page } from '@playwright/test';

/** Pushes the right half of the row aside, where the price stands, or back. */
export async function swipe(page: Page, row: Locator, way: 'open' | 'close' = 'open'): Promise<void> {
  const box = await row.boundingBox();
  if (!box) throw new Error('The row is not on screen');
  const y = box.y + box.height / 2;
  const [from, to] = way === 'open' ? [300, 100] : [200, 400];
  await page.mouse.move(box.x + from, y);
  await page.mouse.down();
  await page.mouse.move(box.x + to, y, { steps: 8 });
  await page.mouse.up();
}
