import { Broker } from '@sandbox/broker';
import { Market } from '@sandbox/market/market';
import { URL_PATHS } from '@/constants/urlPaths';
import { openQuote } from '../tests/support/quote';
import { countRedraws, type Redraws } from './countRedraws';
import { longTasks } from './longTasks';
import { openStage, PHONE } from './stage';

/** What a fast market costs the quote: 200 depth records a second for its one symbol. Needs a built app. */

const RATE = 200;
const WATCHED_FOR = 4_000;
const OF_OTHER_TABS = [
  URL_PATHS.GET_FUTURE,
  URL_PATHS.GET_OPTIONCHAIN,
  URL_PATHS.GET_NEWS_QUOTES,
  URL_PATHS.KEY_FINANCE,
  URL_PATHS.KEY_FINANCE_RATIO,
  URL_PATHS.ABOUT_THE_COMPANY,
  URL_PATHS.SHARE_HOLDING_EQUITY,
];

const broker = new Broker(new Market({ rate: RATE }));
const { browser, logIn, close } = await openStage(broker);

try {
  const page = await browser.newPage(PHONE);
  await page.addInitScript(countRedraws);
  let early = 0;
  page.on('request', (request) => {
    if (OF_OTHER_TABS.some((path) => request.url().endsWith(path))) early += 1;
  });
  const client = broker.clients.create('plain');
  await logIn(page, client);
  await openQuote(page, 'ARUNVI');
  await page.waitForTimeout(2_000);
  const [overview = 0] = await longTasks(browser, page, () => page.waitForTimeout(WATCHED_FOR));

  await page.getByRole('tab', { name: 'Depth' }).tap();
  await page.waitForTimeout(1_500);
  let records = 0;
  broker.market.onPrices((changed) => {
    records += changed.length;
  });
  const count = () => page.evaluate(() => (globalThis as unknown as { redraws: Redraws }).redraws);
  const [before, start] = [await count(), Date.now()];
  const [depth = 0] = await longTasks(browser, page, () => page.waitForTimeout(WATCHED_FOR));
  const [after, seconds] = [await count(), (Date.now() - start) / 1_000];
  const drawn = (what: keyof Redraws) => after[what] - before[what];

  console.log(`Quote, ${Math.round(records / seconds)} depth records a second`);
  console.log(
    `  depth cells drawn: ${drawn('cells')}, of which changed: ${drawn('changedCells')} (aim: all)`,
  );
  console.log(`  header, bar, pages and rows drawn for a tick: ${drawn('others')} (aim: none)`);
  console.log(`  requests of tabs that were never opened: ${early} (aim: none)`);
  console.log(
    `  longest task: overview ${Math.round(overview)} ms, depth ${Math.round(depth)} ms (aim: under 50 ms)`,
  );
} finally {
  await close();
}
