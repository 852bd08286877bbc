import { expect, type Locator, type Page } from '@playwright/test';
import type { Phone } from './phone';
import type { Name, Step } from './steps';
import type { Way } from './ways';

/** Screens and pages that lie under another stay in the document, but are hidden from the client. */
export function inSight(page: Page, text: Name): Locator {
  const inFront = page.locator(':not([aria-hidden="true"] *)');
  return page.getByText(text, { exact: true }).and(inFront).filter({ visible: true }).first();
}

/** Also one that is still coming up or fading, and has no role meanwhile. */
export const isModalOpen = async (page: Page) => (await page.locator('[aria-modal="true"]').count()) > 0;

/** Of several things of one name, the first is meant. */
export async function walk(page: Page, ...parts: Step[][]): Promise<void> {
  for (const step of parts.flat()) {
    if ('see' in step) await expect(inSight(page, step.see)).toBeVisible();
    else if ('fill' in step)
      await page.getByRole('textbox', { name: step.fill, exact: true }).fill(step.text);
    else {
      const area = step.group ? page.getByRole('group', { name: step.group, exact: true }) : page;
      await area.getByRole(step.role, { name: step.tap, exact: true }).first().tap();
    }
  }
}

/** From the watchlist to a screen that has what it asked for. */
export async function open(page: Page, { steps, shows }: Way): Promise<void> {
  await walk(page, steps, [{ see: shows }]);
  await expect(page.getByRole('progressbar')).toHaveCount(0);
}

/** Back to the watchlist as a client would: by the back key, and by the button of what insists on one. Unsaved changes go. */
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
