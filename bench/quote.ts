/*
 * Opens the quote of one symbol in a fast market and measures its first view and then its depth
 * tab. Meanwhile a listener notes which calls of the other tabs go out, though nobody has opened
 * them. Afterwards each of those tabs is opened, to prove that the listed calls are really made
 * and that their absence before meant something.
 */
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
/**
 * The keys are the labels by which the tabs are found and tapped below; the values are the calls
 * expected from each.
 */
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
  const unopened = Object.values(CALLS_OF_OTHER_TABS).flat();
  const asked = new Set<string>();
  // Listens from before the login, so that a call made while the app starts or the quote opens is
  // noted too.
  page.on('request', (request) => {
    for (const path of unopened) if (request.url().endsWith(path)) asked.add(path);
  });
  await logIn(page, broker.clients.create('plain'));
  await openQuote(page, 'ARUNVI');
  const overview = await underTicks(page, broker.market, WATCHED_FOR);
  await page.getByRole('tab', { name: 'Depth' }).tap();
  const depth = await underTicks(page, broker.market, WATCHED_FOR);
  // Has to be read before the loop, whose taps add to the same set.
  const early = asked.size;
  // Only if they make these calls once they are opened does it mean something that none came.
  for (const [name, paths] of Object.entries(CALLS_OF_OTHER_TABS)) {
    // A call that was already made may not come again, so only the others are waited for. The
    // waiting starts before the tap, or a quick request could slip by. A call that never comes
    // ends the run with a timeout.
    const calls = paths.filter((path) => !asked.has(path)).map((path) => page.waitForRequest(`**${path}`));
    await Promise.all([...calls, page.getByRole('tab', { name }).tap()]);
  }

  console.log(`Quote, ${depth.rate} depth records a second`);
  console.log(
    `  prices and depth cells drawn: ${depth.figures}, of which changed: ${depth.changes} (aim: all)`,
  );
  console.log(`  header, bar, pages and rows drawn for a tick: ${depth.others} (aim: none)`);
  console.log(`  calls of tabs that were never opened: ${early} (aim: none)`);
  console.log(
    `  longest task: overview ${overview.longest} ms, depth ${depth.longest} ms (aim: under 50 ms)`,
  );
} finally {
  await close();
}
