import type { Page } from '@playwright/test';
import { Broker } from '@sandbox/broker';
import { Market } from '@sandbox/market/market';
import { countRedraws, type Redraws } from './countRedraws';
import { longTasks } from './longTasks';
import { openStage, PHONE } from './stage';

/** What fast indices cost a markets page, and that a hidden page costs nothing. Needs a built app. */

const RATE = 200;
const WATCHED_FOR = 4_000;

const broker = new Broker(new Market({ rate: RATE }));
const { browser, logIn, close } = await openStage(broker);

try {
  const page = await browser.newPage(PHONE);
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

  await logIn(page, broker.clients.create('plain'));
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
  await close();
}

async function open(page: Page, tab: string): Promise<void> {
  await page.getByRole('tab', { name: tab }).tap();
  await page.getByRole('heading', { name: 'Market Movers' }).waitFor();
  // The cards beside the screen are built bit by bit.
  await page.waitForTimeout(4_000);
}
