/*
 * Watches the markets page under fast index ticks, then switches to the currency tab and watches
 * again. Two listeners run throughout: one notes the segment of each market request, the other
 * counts the index records that the market sends. In the first period they prove that an open page
 * does ask and receive; in the second they show what still runs for pages out of sight.
 */
import type { Page } from '@playwright/test';
import { Broker } from '@sandbox/broker';
import { Market } from '@sandbox/market/market';
import { countRedraws } from './countRedraws';
import { openStage, PHONE } from './stage';
import { underTicks } from './underTicks';

/** What fast indices cost a markets page, and that a hidden page costs nothing. Needs a built app. */

const RATE = 200;
const WATCHED_FOR = 4_000;

const broker = new Broker(new Market({ rate: RATE }));
const { browser, logIn, close } = await openStage(broker);

try {
  const page = await browser.newPage(PHONE);
  await countRedraws(page);
  // One entry per request, repeats included. A request that names no segment is noted as Equity.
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
  const ticks = await underTicks(page, broker.market, WATCHED_FOR);
  // `splice(0)` takes the entries and empties the list at once, so that what follows belongs to
  // the second page. The set then merges repeated requests.
  const segments = new Set(askedFor.splice(0));
  // `delete` tells whether the open page's own segment was there and also removes it. What remains
  // is hidden pages: from Equity and Currency, Currency stays and counts as one.
  if (!segments.delete('Equity') || indexRecords === 0) throw new Error('The open page asks for nothing');

  await open(page, 'Currency');
  // Set back only once the new page has settled, so records sent during the switch don't count.
  indexRecords = 0;
  await page.waitForTimeout(WATCHED_FOR);
  const later = new Set(askedFor);
  if (!later.delete('Currency')) throw new Error('The page that was opened asks for nothing');

  console.log(`Markets, ${ticks.rate} index records a second`);
  console.log(`  cards' prices drawn: ${ticks.figures}, of which changed: ${ticks.changes} (aim: all)`);
  console.log(`  pages and lists drawn for a tick: ${ticks.others} (aim: none)`);
  console.log(`  longest task: ${ticks.longest} ms (aim: under 50 ms)`);
  console.log(
    `  hidden pages that ask: ${segments.size + later.size}, their records: ${indexRecords} (aim: none)`,
  );
} finally {
  await close();
}

async function open(page: Page, tab: string): Promise<void> {
  await page.getByRole('tab', { name: tab }).tap();
  await page.getByRole('heading', { name: 'Market Movers' }).waitFor();
  // The cards beside the screen are built bit by bit.
  await page.waitForTimeout(4_000);
}
