import { randomUUID } from 'node:crypto';
import { chromium, type Page } from '@playwright/test';
import { Broker } from '@sandbox/broker';
import { Market } from '@sandbox/market/market';
import { buildSandbox } from '@sandbox/server';
import { findChromium } from '../scripts/chromium.mjs';
import { countRedraws, type Redraws } from './countRedraws';
import { longTasks } from './longTasks';

/** What fast indices cost a markets page, and that a hidden page costs nothing. Needs a built app. */

const RATE = 200;
const WATCHED_FOR = 4_000;

const broker = new Broker(new Market({ rate: RATE }));
const server = await buildSandbox(broker);
const address = await server.listen({ port: 0, host: '127.0.0.1' });
await broker.priceFeed.listen(0, '127.0.0.1');
const browser = await chromium.launch({ executablePath: findChromium() });

try {
  const page = await browser.newPage({ viewport: { width: 390, height: 844 }, hasTouch: true });
  await page.addInitScript(countRedraws);
  const askedFor: string[] = [];
  page.on('request', (request) => {
    if (request.url().includes('/Market/'))
      askedFor.push(request.postDataJSON().request.data.segmentType ?? 'Equity');
  });
  let indexRecords = 0;
  broker.market.onPrices((changed) => {
    indexRecords += changed.filter(({ kind }) => kind === 'index').length;
  });

  await logIn(page);
  await open(page, 'Markets');
  const count = () => page.evaluate(() => (globalThis as unknown as { redraws: Redraws }).redraws);
  const before = await count();
  indexRecords = 0;
  const [longest = 0] = await longTasks(browser, page, () => page.waitForTimeout(WATCHED_FOR));
  const after = await count();
  const [prices, changes, others] = (['prices', 'changes', 'others'] as const).map(
    (name) => after[name] - before[name],
  );
  console.log(`Markets, ${indexRecords} index records`);
  console.log(`  cards' prices drawn: ${prices}, of which changed: ${changes} (aim: all)`);
  console.log(`  pages and lists drawn for a tick: ${others} (aim: none)`);
  console.log(`  longest task: ${Math.round(longest)} ms (aim: under 50 ms)`);

  const unopened = askedFor.splice(0).filter((segment) => segment !== 'Equity').length;
  await open(page, 'Currency');
  indexRecords = 0;
  await page.waitForTimeout(WATCHED_FOR);
  const hidden = askedFor.filter((segment) => segment !== 'Currency').length;
  console.log(`  hidden pages: ${unopened + hidden} calls, ${indexRecords} records (aim: none)`);
} finally {
  await browser.close();
  await server.close();
}

async function logIn(page: Page): Promise<void> {
  const client = broker.clients.create('plain');
  await page.goto(`${address}/phone/${randomUUID()}/`);
  await page.getByLabel('Login ID').fill(client.loginID);
  await page.getByLabel('Password', { exact: true }).fill(client.password);
  await page.getByRole('button', { name: 'LOGIN', exact: true }).tap();
  await page.getByRole('button', { name: 'ENABLE NOW' }).tap();
}

async function open(page: Page, tab: string): Promise<void> {
  await page.getByRole('tab', { name: tab }).tap();
  await page.getByRole('heading', { name: 'Market Movers' }).waitFor();
  // The cards beside the screen are built bit by bit.
  await page.waitForTimeout(4_000);
}
