import type { Locator, Page } from '@playwright/test';

const STEPS = 8;

/** Swipes a row open by its right half, or closed. */
export async function swipe(page: Page, row: Locator, way: 'open' | 'close' = 'open'): Promise<void> {
  // Waits until no loader or closing sheet covers it.
  if (way === 'open') await row.hover({ trial: true });
  const box = await row.boundingBox();
  if (!box) throw new Error('The row is not on screen');
  const y = box.y + box.height / 2;
  const [from, to] = way === 'open' ? [300, 100] : [200, 400];
  await page.mouse.move(box.x + from, y);

  const browser = await page.context().newCDPSession(page);
  const mouse = (type: 'mousePressed' | 'mouseMoved' | 'mouseReleased', step: number) =>
    browser.send('Input.dispatchMouseEvent', {
      type,
      x: box.x + from + ((to - from) * step) / STEPS,
      y,
      button: 'left',
      buttons: type === 'mouseReleased' ? 0 : 1,
      clickCount: type === 'mouseMoved' ? 0 : 1,
    });
  // Not `page.mouse`, which waits for the page between press and move. On a busy machine that would be a long press.
  await Promise.all([mouse('mousePressed', 0), mouse('mouseMoved', 1)]);
  for (let step = 2; step <= STEPS; step++) await mouse('mouseMoved', step);
  await mouse('mouseReleased', STEPS);
  await browser.detach();
}
