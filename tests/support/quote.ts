import type { Page } from '@playwright/test';

/** From the watchlist to the quote of one of its rows. */
export async function openQuote(page: Page, symbol: string): Promise<void> {
  await page
    .getByRole('button', { name: new RegExp(`^${symbol} `) })
    .first()
    .tap();
  await page.getByRole('tab', { name: 'Overview' }).waitFor();
}
