import type { Page } from '@playwright/test';
import { Broker } from '@sandbox/broker';
import { Market } from '@sandbox/market/market';
import type { HoldingsResponse } from '@/components/screens/postlogin/portfolio/portfolioRecords';
import { URL_PATHS } from '@/constants/urlPaths';
import { card, openPortfolio } from '../tests/support/portfolio';
import { countRedraws, type Redraws } from './countRedraws';
import { longTasks } from './longTasks';
import { openStage, PHONE } from './stage';

/** What a poll costs a client with 500 holdings, who has scrolled down and opened a sheet. Needs a built app. */

const POLLS = 2;
const HOLDINGS = `**${URL_PATHS.ORDER_HOLDINGS}`;

const broker = new Broker(new Market());
const { browser, logIn, close } = await openStage(broker);

try {
  const page = await browser.newPage(PHONE);
  await page.addInitScript(countRedraws);
  await logIn(page, broker.clients.create('large'));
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
  await close();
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
