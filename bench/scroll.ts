/*
 * Sends wheel steps to the page with a pause after each, and throws if nothing scrolled, since a
 * measurement of a still page would look good.
 */
import type { Page } from '@playwright/test';

/** Turns the wheel over the page's list, step by step. */
export async function scroll(page: Page, steps: readonly number[], pause = 16): Promise<void> {
  // A handle to the object in the page, so that the read at the end sees what the listener has set
  // since.
  const moved = await page.evaluateHandle(() => {
    const seen = { scrolled: false };
    const note = () => {
      seen.scrolled = true;
    };
    // The scroll event of an inner list doesn't bubble up to the document; capturing catches it
    // all the same.
    document.addEventListener('scroll', note, { capture: true, once: true });
    return seen;
  });
  // The wheel acts on what lies under the pointer.
  await page.mouse.move(200, 500);
  for (const step of steps) {
    await page.mouse.wheel(0, step);
    await page.waitForTimeout(pause);
  }
  if (!(await moved.evaluate(({ scrolled }) => scrolled))) throw new Error('Nothing has scrolled');
}
