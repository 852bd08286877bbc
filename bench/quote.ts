import { Broker } from '@sandbox/broker';
import { Market } from '@sandbox/market/market';
import { URL_PATHS } from '@/constants/urlPaths';
import { openQuote } from '../tests/support/quote';
import { countRedraws } from './countRedraws';
import { openStage, PHONE } from './stage';
import { underTicks } from './underTicks';

/** What a fast market costs the quote: 200 depth records a second for its one symbol. Needs a built app. */

const RATE = 200;
const WATCHED_FOR = 4_000;
const CALLS_OF_OTHER_TABS = {
  'F&O': [URL_PATHS.GET_FUTURE, URL_PATHS.GET_OPTIONCHAIN],
  News: [URL_PATHS.GET_NEWS_QUOTES],
  Financials: [URL_PATHS.KEY_FINANCE, URL_PATHS.KEY_FINANCE_RATIO, URL_PATHS.ABOUT_THE_COMPANY],
  'Shareholding Pattern': [URL_PATHS.SHARE_HOLDING_EQUITY],
};

const broker = new Broker(new Market({ rate: RATE }));
const { browser, logIn, close } = await openStage(broker);

try {
  const page = await browser.newPage(PHONE);
  await countRedraws(page);
  let early = 0;
  const unopened = Object.values(CALLS_OF_OTHER_TABS).flat();
  page.on('request', (request) => {
    if (unopened.some((path) => request.url().endsWith(path))) early += 1;
  });
  await logIn(page, broker.clients.create('plain'));
  await openQuote(page, 'ARUNVI');
  const overview = await underTicks(page, broker.market, WATCHED_FOR);
  await page.getByRole('tab', { name: 'Depth' }).tap();
  const depth = await underTicks(page, broker.market, WATCHED_FOR);
  const tooEarly = early;
  // Only if they make these calls once they are opened does it mean something that none came.
  for (const [name, paths] of Object.entries(CALLS_OF_OTHER_TABS)) {
    const calls = paths.map((path) => page.waitForRequest(`**${path}`));
    await Promise.all([...calls, page.getByRole('tab', { name }).tap()]);
  }

  console.log(`Quote, ${depth.rate} depth records a second`);
  console.log(
    `  prices and depth cells drawn: ${depth.figures}, of which changed: ${depth.changes} (aim: all)`,
  );
  console.log(`  header, bar, pages and rows drawn for a tick: ${depth.others} (aim: none)`);
  console.log(`  calls of tabs that were never opened: ${tooEarly} (aim: none)`);
  console.log(
    `  longest task: overview ${overview.longest} ms, depth ${depth.longest} ms (aim: under 50 ms)`,
  );
} finally {
  await close();
}
