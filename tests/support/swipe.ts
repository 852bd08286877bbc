import type { Locator, Page } from '@playwright/test';

const STEPS = 8;

/** Pushes the right half of the row aside, where the price stands, or back. */
export async function swipe(page: Page, row: Locator, way: 'open' | 'close' = 'open'): Promise<void> {
  // Until no loader or fading sheet lies over it.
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
  // `page.mouse` waits for the page between press and move, which on a busy machine makes a long press.
  await Promise.all([mouse('mousePressed', 0), mouse('mouseMoved', 1)]);
  for (let step = 2; step <= STEPS; step++) await mouse('mouseMoved', step);
  await mouse('mouseReleased', STEPS);
  await browser.detach();
}
