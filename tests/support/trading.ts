import type { Page } from '@playwright/test';
import { swipe } from './swipe';

/** Opens the order pad from the watchlist, and waits until it has loaded. */
export async function openPad(page: Page, symbol: string, side: 'BUY' | 'SELL'): Promise<void> {
  const row = page.getByRole('button', { name: new RegExp(`^${symbol} `) }).first();
  await row.scrollIntoViewIfNeeded();
  await swipe(page, row);
  await page.getByRole('button', { name: side, exact: true }).tap();
  await page.getByText('Approx margin').waitFor();
  await page.waitForFunction(() => document.querySelector<HTMLInputElement>('[aria-label="Price"]')?.value);
}

/** Enters the T-PIN on the depository's page. */
export async function passDepository(page: Page, tpin = '123456'): Promise<void> {
  const depository = page.frameLocator('iframe');
  await depository.getByLabel('T-PIN').fill(tpin);
  await depository.getByRole('button', { name: 'Verify' }).tap();
}
