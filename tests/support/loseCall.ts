import type { Page } from '@playwright/test';

/** Calls to a path get no answer. The server receives the last of them when the returned function is called. */
export async function loseCall(page: Page, path: string): Promise<() => Promise<void>> {
  let carryOut = async () => {};
  await page.route(`**${path}**`, (route) => {
    carryOut = async () => void (await page.request.fetch(route.request()));
    return route.abort();
  });
  return () => carryOut();
}
