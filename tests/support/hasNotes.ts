import type { Page } from '@playwright/test';

/** Whether the phone keeps something that the client hasn't been told. */
export const hasNotes = (page: Page): Promise<boolean> =>
  page.evaluate(() => Object.keys(localStorage).some((key) => key.includes('Write Notes')));
