import type { Browser, Page } from '@playwright/test';
import { Broker } from '@sandbox/broker';
import { watchlistsOf } from '@sandbox/clients/watchlists';
import { type Instrument, Market } from '@sandbox/market/market';
import { build } from 'vite';
import { busyMeter } from './busyMeter';
import { countRedraws } from './countRedraws';
import { longTasks } from './longTasks';
import { median } from './median';
import { recordMeter } from './recordMeter';
import { scroll } from './scroll';
import { openStage, PHONE } from './stage';
import { underTicks } from './underTicks';

/**
 * What live prices cost the watchlist: 50 symbols, 1,000 records a second over the rows on screen. A plain
 * page shows the same rows beside it, fed by the same stream. Needs a built app.
 */

const SYMBOLS = 50;
const RATE = 1_000;
const SECONDS = 8;
/** One round alone differs from the next by a tenth. */
const ROUNDS = 5;
const THROUGH_THE_LIST = [60, -60, 60, -60].flatMap((step) => Array<number>(60).fill(step));

/** Beside the phones, because the feed is served there. */
const PLAIN_PATH = '/phone/plain/';
const PLAIN_PAGE = `<!doctype html><style>
  body { margin: 160px 20px; font: 14px sans-serif }
  .row { display: flex; justify-content: space-between; height: 71px; text-align: right }
  .green { color: green } .red { color: red } .up { background: #cbffeb } .down { background: #ffe3e2 }
</style>`;

const broker = new Broker(new Market({ rate: RATE }));
const { address, browser, logIn, close } = await openStage(broker, (server) =>
  server.get(PLAIN_PATH, (_request, reply) => reply.type('text/html').send(PLAIN_PAGE)),
);

try {
  await compareBusyTime(browser);
  await countDrawings(browser);
} finally {
  await close();
}

async function compareBusyTime(browser: Browser) {
  const app = await openWatchlist(browser);
  const plain = await openPlainPage(browser, await rowsOnScreen(app));
  await app.waitForTimeout(1_000);

  const texts = () => Promise.all([app, plain].map((page) => page.locator('body').innerText()));
  const before = await texts();
  const recordRate = recordMeter(broker.market);
  const [appMeter, plainMeter] = [await busyMeter(app), await busyMeter(plain)];
  const appTimes: number[] = [];
  const plainTimes: number[] = [];
  for (let round = 0; round < ROUNDS; round++) {
    const [appBefore, plainBefore] = await Promise.all([appMeter(), plainMeter()]);
    await app.waitForTimeout(1_000 * SECONDS);
    const [appAfter, plainAfter] = await Promise.all([appMeter(), plainMeter()]);
    appTimes.push(appAfter - appBefore);
    plainTimes.push(plainAfter - plainBefore);
  }
  const rate = recordRate();
  const after = await texts();
  if (after.some((text, page) => text === before[page])) throw new Error('A page shows no live prices');
  const [appBusy, plainBusy] = [median(appTimes), median(plainTimes)];
  console.log(`Main thread, ${SECONDS} seconds at ${rate} records a second, median of ${ROUNDS}`);
  console.log(`  watchlist ${share(appBusy)}, plain page ${share(plainBusy)}`);
  console.log(`  watchlist against plain page: ${(appBusy / plainBusy).toFixed(2)} (aim: at most 2)`);

  await plain.close();
  const atRest = await longTasks(app, () => app.waitForTimeout(3_000));
  const scrolling = await longTasks(app, () => scroll(app, THROUGH_THE_LIST));
  console.log(`  longest tasks: at rest ${list(atRest)}, scrolling ${list(scrolling)} (aim: under 50 ms)`);
  await app.close();
}

async function countDrawings(browser: Browser) {
  const page = await openWatchlist(browser, countRedraws);
  const drawn = await underTicks(page, broker.market, 1_000 * SECONDS);
  console.log(`Drawings at ${drawn.rate} records a second`);
  console.log(`  prices drawn: ${drawn.figures}, of which changed: ${drawn.changes} (aim: all)`);
  console.log(`  prices drawn twice in a frame: ${drawn.twice} (aim: none)`);
  console.log(`  rows, charts and lists drawn for a price: ${drawn.others} (aim: none)`);
}

function share(busy: number): string {
  return `${((100 * busy) / SECONDS).toFixed(1)} %`;
}

function list(tasks: number[]): string {
  return `${tasks.slice(0, 3).map(Math.round).join(', ')} ms`;
}

async function openWatchlist(browser: Browser, prepare?: (page: Page) => Promise<unknown>): Promise<Page> {
  const page = await (await browser.newContext(PHONE)).newPage();
  await prepare?.(page);
  const client = broker.clients.create('plain');
  const lists = watchlistsOf(client, broker).filter(({ isModifiable }) => isModifiable);
  for (const each of lists) each.instruments = shares(SYMBOLS);
  await logIn(page, client);
  await page.getByText(shares(1)[0]?.underlying.symbol ?? '').waitFor();
  // The rows below the screen are built bit by bit.
  await page.waitForTimeout(2_000);
  return page;
}

function shares(count: number): Instrument[] {
  return broker.market.instruments
    .filter(({ exch, kind }) => exch === 'NSE' && kind === 'equity')
    .slice(0, count);
}

/** How many rows the phone shows at the top of the list. */
function rowsOnScreen(app: Page): Promise<number> {
  return app
    .getByRole('tablist')
    .evaluate((tabs) => Math.ceil((tabs.getBoundingClientRect().top - 160) / 71));
}

async function openPlainPage(browser: Browser, rows: number): Promise<Page> {
  const page = await (await browser.newContext(PHONE)).newPage();
  await page.goto(`${address}${PLAIN_PATH}`);
  await page.addScriptTag({ content: await plainScript() });
  const [client] = broker.clients.all();
  await page.evaluate(
    ({ symbols, user, port }) =>
      (globalThis as unknown as { plain: typeof import('./plainPage') }).plain.showPrices(
        symbols,
        user,
        port,
      ),
    {
      symbols: shares(rows).map(({ mktSegId, token }) => ({ mktSegId, token })),
      user: { userName: client?.name ?? '', password: client?.password ?? '' },
      port: broker.priceFeed.port,
    },
  );
  return page;
}

async function plainScript(): Promise<string> {
  const root = `${import.meta.dirname}/..`;
  const built = await build({
    root,
    configFile: false,
    logLevel: 'error',
    define: { 'process.env.NODE_ENV': '"production"', 'process.env': '{}' },
    resolve: { alias: { '@': `${root}/src` }, extensions: ['.web.ts', '.ts', '.js'] },
    build: { write: false, lib: { entry: `${root}/bench/plainPage.ts`, formats: ['iife'], name: 'plain' } },
  });
  const [output] = [built].flat();
  if (!output || !('output' in output)) throw new Error('The plain page was not built');
  return output.output[0].code.replace(/^var plain/, 'globalThis.plain');
}
