import type { Locator, Page } from '@playwright/test';

export async function openPortfolio(page: Page, tab?: 'Positions'): Promise<void> {
  await page.getByRole('tab', { name: 'Portfolio' }).tap();
  if (tab) await page.getByRole('tab', { name: tab }).tap();
}

/** The row of a holding or a position. */
export function card(page: Page, name: string): Locator {
  return page.getByRole('button', { name: new RegExp(`^${name}.* LTP `) });
}

/** The data of each request to this path, from now on. */
export function requestsTo(page: Page, path: string): Record<string, unknown>[] {
  const sent: Record<string, unknown>[] = [];
  page.on('request', (request) => {
    if (request.url().includes(`${path}/`)) sent.push(JSON.parse(request.postData() ?? '').request.data);
  });
  return sent;
}
