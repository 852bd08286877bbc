/*
 * Opens a page in the same browser context and logs the client in there, under another desk ID.
 */
import type { Page } from '@playwright/test';
import { Phone } from './phone';

/** The client's second phone. */
export async function otherPhone(page: Page, client: Awaited<ReturnType<Phone['enter']>>) {
  const second = await page.context().newPage();
  const other = new Phone(second);
  await other.start();
  await other.comeBack(client);
  return { second, other };
}
