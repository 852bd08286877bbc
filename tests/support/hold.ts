import type { Page } from '@playwright/test';

/** Delays the calls to a path, or only their answers, until the returned function is called. */
export async function hold(
  page: Page,
  path: string,
  what: 'calls' | 'answers' = 'calls',
): Promise<() => void> {
  let release = () => {};
  const released = new Promise<void>((resolve) => {
    release = resolve;
  });
  await page.route(`**${path}/*`, async (route) => {
    const response = what === 'answers' ? await route.fetch() : undefined;
    await released;
    await (response ? route.fulfill({ response }) : route.fallback());
  });
  return release;
}
