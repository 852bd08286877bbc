import type { Page } from '@playwright/test';
import type { Phone } from './phone';

/** Opens a report from the side menu, which loads the filter list first. */
export async function openReport(page: Page, phone: Phone, title: string): Promise<void> {
  const [filterList] = await Promise.all([
    page.waitForResponse(/Report\/FilterList/),
    phone.choose('Reports'),
  ]);
  await filterList.finished();
  await page.getByRole('menuitem', { name: title, exact: true }).tap();
}

/** Returns a function that returns all report calls since its last call. */
export function reportCalls(page: Page): () => [name: string, data: Record<string, unknown>][] {
  const calls: [string, Record<string, unknown>][] = [];
  page.on('request', (request) => {
    const name = /\/Report\/(\w+)\//.exec(request.url())?.[1];
    if (name && name !== 'Margin') calls.push([name, request.postDataJSON().request.data]);
  });
  return () => calls.splice(0);
}
