import type { Locator, Page } from '@playwright/test';

export async function openPortfolio(page: Page, tab?: 'Positions'): Promise<void> {
  await page.getByRole('tab', { name: 'Portfolio' }).tap();
  if (tab) await page.getByRole('tab', { name: tab }).tap();
}

/** The row of a holding or a position. */
export function card(page: Page, name: string): Locator {
  return page.getByRole('button', { name: new RegExp(`^${name}.* LTP `) });
}
