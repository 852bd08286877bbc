/*
 * Logs a large client in, scrolls down the holdings and taps a row to open its sheet, then
 * measures two things in turn. The first is the longest task while live prices move. For the
 * second, each reply is replaced by a frozen one in which only the tapped holding changes, so the
 * count of drawn cards shows whether the other rows are left alone. At the end the row's position
 * and the sheet are compared with what they were before the polls.
 */
import type { Page } from '@playwright/test';
import { Broker } from '@sandbox/broker';
import { Market } from '@sandbox/market/market';
import type { HoldingsResponse } from '@/components/screens/postlogin/portfolio/portfolioRecords';
import { URL_PATHS } from '@/constants/urlPaths';
import { card, openPortfolio } from '../tests/support/portfolio';
import { countRedraws, redrawsDuring } from './countRedraws';
import { longTasks } from './longTasks';
import { scroll } from './scroll';
import { openStage, PHONE } from './stage';

/** What a poll costs a client with 500 holdings, who has scrolled down and opened a sheet. Needs a built app. */

const POLLS = 2;
/**
 * The leading wildcard matches whatever address and free port the sandbox got.
 */
const HOLDINGS = `**${URL_PATHS.ORDER_HOLDINGS}`;

const broker = new Broker(new Market());
const { browser, logIn, close } = await openStage(broker);

try {
  const page = await browser.newPage(PHONE);
  // Must come before the login, which loads the app: a script added this way runs only in
  // documents loaded afterwards.
  await countRedraws(page);
  await logIn(page, broker.clients.create('large'));
  await openPortfolio(page);
  await card(page, '').first().waitFor();
  // 30 turns of 150 pixels, so 4,500 in all, put the tapped row well below the top of the list.
  await scroll(page, Array(30).fill(150), 50);
  await page.waitForTimeout(1_000);
  await page.touchscreen.tap(200, 400);
  const sheet = page.getByRole('dialog');
  await sheet.waitFor();
  // The tap hits whichever row lies at that point, so the sheet has to tell which holding it is.
  const symbol = await sheet.getAttribute('aria-label');
  const place = () => page.getByText(`${symbol} NSE`, { exact: true }).first().boundingBox();
  const placeBefore = await place();
  if (!placeBefore) throw new Error('The row of the open sheet is not there');

  const [longest] = await longTasks(page, () => polls(page, POLLS));

  // From here on the market stands still, but for the holding that was tapped.
  const frozen: { response: { data: HoldingsResponse } } = await (
    await page.waitForResponse(HOLDINGS)
  ).json();
  const { positionsList } = frozen.response.data;
  // This is the object inside `frozen`, not a copy: changing its price below changes the next
  // reply.
  const moving = positionsList.find(({ symObj }) => symObj.symbol === symbol);
  if (!moving) throw new Error(`${symbol} is not among the holdings`);
  await page.route(HOLDINGS, (route) => {
    // The clock gives a new price below 100,000 at each poll. With an unchanged price there would
    // be nothing to draw, and `redrawsDuring` would throw.
    moving.ltp = String(Date.now() % 100_000);
    return route.fulfill({ json: frozen });
  });
  await page.waitForTimeout(1_000);
  const { cards } = await redrawsDuring(page, 'cards', () => polls(page, POLLS));
  const stayed = (await place())?.y === placeBefore.y && (await sheet.isVisible());

  console.log(`Polling ${positionsList.length} holdings`);
  console.log(`  longest task while all prices move: ${Math.round(longest)} ms (aim: under 50 ms)`);
  console.log(`  rows drawn for ${POLLS} polls that change one row each: ${cards} (aim: ${POLLS})`);
  console.log(`  scroll position and open sheet kept: ${stayed ? 'yes' : 'no'} (aim: yes)`);
} finally {
  await close();
}

/** Until so many have been answered and drawn. */
async function polls(page: Page, count: number): Promise<void> {
  // The page polls by itself; this only waits for the replies, one after the other. The second
  // that follows leaves time to draw the last one.
  for (let poll = 0; poll < count; poll++) await page.waitForResponse(HOLDINGS);
  await page.waitForTimeout(1_000);
}
