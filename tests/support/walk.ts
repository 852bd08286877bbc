import { expect, type Locator, type Page } from '@playwright/test';
import type { Phone } from './phone';
import type { Name, Step } from './steps';
import type { Way } from './ways';

/** A visible text. Covered screens and pages stay in the document. */
export function inSight(page: Page, text: Name): Locator {
  const inFront = page.locator(':not([aria-hidden="true"] *)');
  return page.getByText(text, { exact: true }).and(inFront).filter({ visible: true }).first();
}

/** Not by role, which a modal doesn't have during its animation. */
export const isModalOpen = async (page: Page) => (await page.locator('[aria-modal="true"]').count()) > 0;

/**
 * Taps a control once its screen has slid in: on a busy machine a sliding one may stand still for two frames, which is all
 * that the test tool waits for, and the tap lands beside.
 */
async function tapInPlace(control: Locator): Promise<void> {
  const isSliding = (element: Element | null): boolean => {
    for (let view = element; view; view = view.parentElement) {
      const isScreen = view.clientWidth === window.innerWidth;
      if (isScreen && new DOMMatrix(getComputedStyle(view).transform).m41 !== 0) return true;
    }
    return false;
  };
  await expect.poll(() => control.evaluate(isSliding)).toBe(false);
  await control.tap();
}

/** Runs the steps. If there are several elements with one name, takes the first. */
export async function walk(page: Page, ...parts: Step[][]): Promise<void> {
  for (const step of parts.flat()) {
    if ('see' in step) await expect(inSight(page, step.see)).toBeVisible();
    else if ('fill' in step)
      await page.getByRole('textbox', { name: step.fill, exact: true }).fill(step.text);
    else {
      const area = step.group ? page.getByRole('group', { name: step.group, exact: true }) : page;
      await tapInPlace(area.getByRole(step.role, { name: step.tap, exact: true }).first());
    }
  }
}

/** Opens a screen from the watchlist, and waits until it has loaded. */
export async function open(page: Page, { steps, shows }: Way): Promise<void> {
  await walk(page, steps, [{ see: shows }]);
  await expect(page.getByRole('progressbar')).toHaveCount(0);
}

/** Returns to the watchlist by the back key, or by the button of a dialog that needs one. Discards unsaved changes. */
export async function goHome(page: Page, phone: Phone): Promise<void> {
  const home = page.getByRole('tab', { name: 'WatchList', selected: true });
  const insisting = page.getByRole('button', { name: /^(OK|ORDER STATUS|VIEW ORDERBOOK)$/ }).last();
  await expect(async () => {
    if (await insisting.isVisible()) await insisting.tap({ timeout: 2000 });
    else if (await phone.button('SAVE').isVisible()) await phone.button('CANCEL').tap({ timeout: 2000 });
    else if ((await page.getByRole('dialog').count()) > 0 || !(await home.isVisible()))
      await phone.pressBack();
    else return;
    throw new Error('The watchlist is not in front');
  }).toPass({ intervals: [300], timeout: 30_000 });
}
