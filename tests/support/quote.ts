import type { Page } from '@playwright/test';

/** From the watchlist to the quote of one of its rows. */
export async function openQuote(page: Page, symbol: string): Promise<void> {
  await page
    .getByRole('button', { name: new RegExp(`^${symbol} `) })
    .first()
    .tap();
  await page.getByRole('tab', { name: 'Overview' }).waitFor();
}

/** The data of every call to this path from now on. */
export function callsTo(page: Page, path: string) {
  const sent: { symObj: Record<string, unknown>; [member: string]: unknown }[] = [];
  page.on('request', (request) => {
    if (request.url().endsWith(path)) sent.push(request.postDataJSON().request.data);
  });
  return sent;
}
