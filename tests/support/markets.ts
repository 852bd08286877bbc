import type { Locator, Page } from '@playwright/test';

export const openTab = (page: Page, name: string) => page.getByRole('tab', { name, exact: true }).tap();

/** A section of a markets page, or a card of its carousel. */
export const section = (page: Page, name: string): Locator => page.getByRole('group', { name, exact: true });

export const seeAll = (page: Page, name: string) =>
  section(page, name)
    .getByRole('button', { name: /^See All/ })
    .tap();

/** The rows with a price and a change that the client can reach. */
export const pricedRows = (within: Page | Locator): Locator => within.getByRole('button', { name: /%\)/ });

/** Collects the name and data of each market call. */
export function marketCalls(page: Page): [string, object][] {
  const calls: [string, object][] = [];
  page.on('request', (request) => {
    const name = /\/Market\/(\w+)\//.exec(request.url())?.[1];
    if (name) calls.push([name, request.postDataJSON().request.data]);
  });
  return calls;
}

/** Changes the data of each reply to a market call. */
export async function rewrite<Data>(page: Page, name: string, change: (data: Data) => void): Promise<void> {
  await page.route(`**/Market/${name}/*`, async (route) => {
    const response = await route.fetch();
    const json = await response.json();
    change(json.response.data);
    await route.fulfill({ response, json });
  });
}
