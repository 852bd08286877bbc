import type { Locator } from '@playwright/test';

/**
 * Taps a button. Once the next one is there, also taps the same place repeatedly, or that of another control, for as
 * long as a double tap can take.
 */
export async function doubleTap(button: Locator, next: string, place = button): Promise<void> {
  const second = await place.evaluateHandle((target, label) => {
    const { x, y, width, height } = target.getBoundingClientRect();
    const isThere = () =>
      [...document.querySelectorAll('button')].some(({ textContent }) => textContent?.trim() === label);
    return {
      done: new Promise<void>((resolve) => {
        let since = 0;
        const look = () => {
          since ||= isThere() ? performance.now() : 0;
        };
        // On a busy machine the timer would see it late, and go on after a double tap's time.
        const changes = new MutationObserver(look);
        changes.observe(document, { subtree: true, childList: true, characterData: true });
        const timer = setInterval(() => {
          look();
          if (since && performance.now() - since > 300) {
            clearInterval(timer);
            changes.disconnect();
            resolve();
          } else if (since) {
            // Clicks the topmost element, as a finger would.
            (document.elementFromPoint(x + width / 2, y + height / 2) as HTMLElement).click();
          }
        }, 5);
      }),
    };
  }, next);
  await button.tap();
  await second.evaluate(({ done }) => done);
}

export const tapTwice = (button: Locator) => tapQuickly(button, 2);

/** Taps a button, and then whatever is in its place by each further tap, so many milliseconds later. */
export async function tapQuickly(
  button: Locator,
  times: number,
  pause = 250,
  position?: { x: number; y: number },
): Promise<void> {
  const others = await button.evaluateHandle(
    (_, { count, gap }) => ({
      done: new Promise<void>((resolve) => {
        const again = ({ clientX, clientY }: MouseEvent) => {
          let left = count - 1;
          const tap = () => {
            // It may be an SVG element, which has no `click()`.
            const target = document.elementFromPoint(clientX, clientY);
            for (const type of ['pointerdown', 'mousedown', 'mouseup', 'click']) {
              const buttons = Number(type.endsWith('down'));
              target?.dispatchEvent(new MouseEvent(type, { bubbles: true, clientX, clientY, buttons }));
            }
            left -= 1;
            if (left > 0) setTimeout(tap, gap);
            else resolve();
          };
          // Set before the app sets its own timers, so it comes first on a busy machine too.
          setTimeout(tap, gap);
        };
        window.addEventListener('click', again, { capture: true, once: true });
      }),
    }),
    { count: times, gap: pause },
  );
  await button.tap({ position });
  await others.evaluate(({ done }) => done);
}
