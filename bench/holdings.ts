import { randomUUID } from 'node:crypto';
import { chromium, type Page } from '@playwright/test';
import { Broker } from '@sandbox/broker';
import { Market } from '@sandbox/market/market';
import { buildSandbox } from '@sandbox/server';
import type { HoldingsResponse } from '@/components/screens/postlogin/portfolio/portfolioRecords';
import { URL_PATHS } from '@/constants/urlPaths';
import { findChromium } from '../scripts/chromium.mjs';
import { card, openPortfolio } from '../tests/support/portfolio';
import { countRedraws, type Redraws } from './countRedraws';
import { longTasks } from './longTasks';

/** What a poll costs a client with 500 holdings, who has scrolled down and opened a sheet. Needs a built app. */

const POLLS = 2;
const HOLDINGS = `**${URL_PATHS.ORDER_HOLDINGS}`;

const broker = new Broker(new Market());
const server = await buildSandbox(broker);
const address = await server.listen({ port: 0, host: '127.0.0.1' });
await broker.priceFeed.listen(0, '127.0.0.1');
const browser = await chromium.launch({ executablePath: findChromium() });

try {
  const page = await browser.newPage({ viewport: { width: 390, height: 844 }, hasTouch: true });
  await page.addInitScript(countRedraws);
  await logIn(page);
  await openPortfolio(page);
  await card(page, '').first().waitFor();
  await scrollDown(page);
  await page.touchscreen.tap(200, 400);
  const sheet = page.getByRole('dialog');
  await sheet.waitFor();
  const symbol = await sheet.getAttribute('aria-label');
  const place = () => page.getByText(`${symbol} NSE`, { exact: true }).first().boundingBox();
  const placeBefore = await place();

  const [longest = 0] = await longTasks(browser, page, () => polls(page, POLLS));

  // From here on the market stands still, but for the holding that was tapped.
  const frozen: { response: { data: HoldingsResponse } } = await (
    await page.waitForResponse(HOLDINGS)
  ).json();
  const { positionsList } = frozen.response.data;
  const moving = positionsList.find(({ symObj }) => symObj.symbol === symbol);
  await page.route(HOLDINGS, (route) => {
    if (moving) moving.ltp = String(Date.now() % 100_000);
    return route.fulfill({ json: frozen });
  });
  await page.waitForTimeout(1_000);
  const cardsDrawn = () => page.evaluate(() => (globalThis as unknown as { redraws: Redraws }).redraws.cards);
  const before = await cardsDrawn();
  await polls(page, POLLS);
  const drawn = (await cardsDrawn()) - before;
  const stayed = (await place())?.y === placeBefore?.y && (await sheet.isVisible());

  console.log(`Polling ${positionsList.length} holdings`);
  console.log(`  longest task while all prices move: ${Math.round(longest)} ms (aim: under 50 ms)`);
  console.log(`  rows drawn for ${POLLS} polls that change one row each: ${drawn} (aim: ${POLLS})`);
  console.log(`  scroll position and open sheet kept: ${stayed ? 'yes' : 'no'} (aim: yes)`);
} finally {
  await browser.close();
  await server.close();
}

async function logIn(page: Page): Promise<void> {
  const client = broker.clients.create('large');
  await page.goto(`${address}/phone/${randomUUID()}/`);
  await page.getByLabel('Login ID').fill(client.loginID);
  await page.getByLabel('Password', { exact: true }).fill(client.password);
  await page.getByRole('button', { name: 'LOGIN', exact: true }).tap();
  await page.getByRole('button', { name: 'ENABLE NOW' }).tap();
}

async function scrollDown(page: Page): Promise<void> {
  await page.mouse.move(200, 500);
  for (let step = 0; step < 30; step++) {
    await page.mouse.wheel(0, 150);
    await page.waitForTimeout(50);
  }
  await page.waitForTimeout(1_000);
}

/** Until so many have been answered and drawn. */
async function polls(page: Page, count: number): Promise<void> {
  for (let poll = 0; poll < count; poll++) await page.waitForResponse(HOLDINGS);
  await page.waitForTimeout(1_000);
}
