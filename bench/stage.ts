import { randomUUID } from 'node:crypto';
import { type Browser, chromium, type Page } from '@playwright/test';
import type { Broker } from '@sandbox/broker';
import { buildSandbox } from '@sandbox/server';
import { findChromium } from '../scripts/chromium.mjs';

export const PHONE = { viewport: { width: 390, height: 844 }, hasTouch: true };

interface Stage {
  address: string;
  browser: Browser;
  /** Starts the app on the page and goes through the enrolment of the device lock. */
  logIn(page: Page, client: { loginID: string; password: string }): Promise<void>;
  close(): Promise<void>;
}

/** A sandbox around this broker, on free ports, and a browser. `extend` may add pages before it listens. */
export async function openStage(
  broker: Broker,
  extend?: (server: Awaited<ReturnType<typeof buildSandbox>>) => void,
): Promise<Stage> {
  const server = await buildSandbox(broker);
  extend?.(server);
  const address = await server.listen({ port: 0, host: '127.0.0.1' });
  await broker.priceFeed.listen(0, '127.0.0.1');
  const browser = await chromium.launch({ executablePath: findChromium() });
  return {
    address,
    browser,
    async logIn(page, { loginID, password }) {
      await page.goto(`${address}/phone/${randomUUID()}/`);
      await page.getByLabel('Login ID').fill(loginID);
      await page.getByLabel('Password', { exact: true }).fill(password);
      await page.getByRole('button', { name: 'LOGIN', exact: true }).tap();
      await page.getByRole('button', { name: 'ENABLE NOW' }).tap();
    },
    async close() {
      await browser.close();
      await server.close();
    },
  };
}
