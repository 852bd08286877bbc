import type { Page } from '@playwright/test';

/** Opens the quote of a row of the watchlist. */
export async function openQuote(page: Page, symbol: string): Promise<void> {
  await page
    .getByRole('button', { name: new RegExp(`^${symbol} `) })
    .first()
    .tap();
  await page.getByRole('tab', { name: 'Overview' }).waitFor();
}
