import type { Page } from '@playwright/test';

/** Delays the calls to a path until the returned function is called. */
export async function hold(page: Page, path: string): Promise<() => void> {
  let release = () => {};
  const released = new Promise<void>((resolve) => {
    release = resolve;
  });
  await page.route(`**${path}/*`, (route) => released.then(() => route.fallback()));
  return release;
}
