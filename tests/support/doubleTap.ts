import type { Locator } from '@playwright/test';

/** Taps a button, and again the one that comes up in its place, in the moment in which that is there. */
export async function doubleTap(button: Locator, next: string): Promise<void> {
  await button.evaluate((_, label) => {
    new MutationObserver((_changes, observer) => {
      const buttons = [...document.querySelectorAll<HTMLElement>('button, [role="button"]')];
      const second = buttons.find(({ textContent }) => textContent?.trim() === label);
      if (!second) return;
      observer.disconnect();
      // Whatever lies on top there gets the tap, as it would get a finger's.
      const { x, y, width, height } = second.getBoundingClientRect();
      (document.elementFromPoint(x + width / 2, y + height / 2) as HTMLElement).click();
    }).observe(document.body, { childList: true, subtree: true });
  }, next);
  await button.tap();
}

/** Taps a button, and a moment later whatever then lies on top in its place. */
export async function tapTwice(button: Locator): Promise<void> {
  const second = await button.evaluateHandle(() => ({
    done: new Promise<void>((resolve) => {
      const again = ({ clientX, clientY }: MouseEvent) =>
        // Set before the app sets its own timers, so it comes first on a busy machine too.
        setTimeout(() => {
          // It may be an icon's drawing, which has no `click()`.
          document
            .elementFromPoint(clientX, clientY)
            ?.dispatchEvent(new MouseEvent('click', { bubbles: true }));
          resolve();
        }, 250);
      window.addEventListener('click', again, { capture: true, once: true });
    }),
  }));
  await button.tap();
  await second.evaluate(({ done }) => done);
}
