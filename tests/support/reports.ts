import type { Page } from '@playwright/test';
import type { Phone } from './phone';

/** By the side menu, which fetches the filter list the first time. */
export async function openReport(page: Page, phone: Phone, title: string): Promise<void> {
  const [filterList] = await Promise.all([
    page.waitForResponse(/Report\/FilterList/),
    phone.choose('Reports'),
  ]);
  await filterList.finished();
  await page.getByRole('menuitem', { name: title, exact: true }).tap();
}

/** Gives a function that hands over the report calls since it was last asked, as the path's name and the data. */
export function reportCalls(page: Page): () => [name: string, data: Record<string, unknown>][] {
  const calls: [string, Record<string, unknown>][] = [];
  page.on('request', (request) => {
    const name = /\/Report\/(\w+)\//.exec(request.url())?.[1];
    if (name && name !== 'Margin') calls.push([name, request.postDataJSON().request.data]);
  });
  return () => calls.splice(0);
}
