/*
 * Serves the statement with a chosen number of rows and compares how long a short and a long one
 * take from reply to paint. The page is logged in once; after that each round swaps the reply and
 * applies the filter again, so that the list loads anew. Scrolling and searching are then traced
 * on the long statement, which the last round has left on the page.
 */
import type { Page } from '@playwright/test';
import { Broker } from '@sandbox/broker';
import { Market } from '@sandbox/market/market';
import type { StatementRow } from '@/components/screens/postlogin/reports/reportRecords';
import { URL_PATHS } from '@/constants/urlPaths';
import { longTasks } from './longTasks';
import { median } from './median';
import { scroll } from './scroll';
import { openStage, PHONE } from './stage';

/** What the length of a transaction statement costs: 5,000 rows against 50. Needs a built app. */

const [SHORT, LONG] = [50, 5_000];
const ROUNDS = 15;
/**
 * 150 steps down make 18,000 pixels, and 50 steps back up make 6,000.
 */
const DOWN_AND_UP = [...Array<number>(150).fill(120), ...Array<number>(50).fill(-120)];

const broker = new Broker(new Market());
const { browser, logIn, close } = await openStage(broker);

try {
  const page = await browser.newPage(PHONE);
  answerWith(SHORT);
  await logIn(page, broker.clients.create('empty'));
  await page.getByRole('button', { name: 'Menu' }).tap();
  await page.getByRole('menuitem', { name: 'Reports' }).tap();
  await page.getByRole('menuitem', { name: 'Transaction Statement' }).tap();

  const times = { [SHORT]: [] as number[], [LONG]: [] as number[] };
  for (let round = 0; round < ROUNDS; round++) {
    // Both lengths are measured in each round, so a slow spell of the machine affects them alike.
    for (const length of [SHORT, LONG]) {
      answerWith(length);
      times[length]?.push(await replyToPaint(page));
    }
  }
  const [short, long] = [median(times[SHORT]), median(times[LONG])];
  const [scrolling] = await longTasks(page, () => scroll(page, DOWN_AND_UP));
  const [searching] = await longTasks(page, () => search(page));

  console.log('Transaction statement, from reply to first paint');
  console.log(`  ${SHORT} rows ${Math.round(short)} ms, ${LONG} rows ${Math.round(long)} ms`);
  console.log(`  long against short: ${(long / short).toFixed(2)} (aim: at most 2)`);
  console.log(
    `  longest task: scrolling ${Math.round(scrolling)} ms, searching ${Math.round(searching)} ms (aim: under 50 ms)`,
  );
} finally {
  await close();
}

/** Over a real connection: a body that the test tool hands in costs the page time of its own. */
function answerWith(length: number): void {
  const data = { reportList: trades(length) };
  // The earlier reply has no limit on its use, so it has to go before the new one is added.
  broker.faults.clear();
  broker.faults.add({
    kind: 'refusal',
    infoID: '0',
    data,
    path: URL_PATHS.TRANSACTION_REPORT,
    times: Infinity,
  });
}

function trades(count: number): StatementRow[] {
  const shares = broker.market.shares();
  // The shares repeat once the list is through. Rows 0, 3, 6 and so on are sales, the rest
  // purchases. All rows bear one date, which the page shows as 05-Nov-2024 and by which
  // `replyToPaint` knows them.
  return Array.from({ length: count }, (_, index) => ({
    symbol: shares[index % shares.length]?.underlying.symbol ?? '',
    symbolDetails: '',
    buyOrSell: index % 3 ? 'Buy' : 'Sell',
    date: '05/11/2024',
    qty: String(1 + index),
    price: '1,234.50',
  }));
}

/** Applying a filter loads the statement into an empty list, as a first visit does. */
async function replyToPaint(page: Page): Promise<number> {
  await page.getByRole('button', { name: 'Filter', exact: true }).tap();
  await page.waitForTimeout(500);
  // Not awaited yet: the watcher must be in place before Apply is tapped, and its promise settles
  // only after that tap.
  const timing = page.evaluate(
    () =>
      new Promise<number>((resolve, reject) => {
        setTimeout(() => reject(new Error('The rows of the reply never showed')), 30_000);
        // Drops the entries of earlier rounds, so the first match below is this round's reply.
        performance.clearResourceTimings();
        let emptied = false;
        const watcher = new MutationObserver(() => {
          const hasRows = document.body.textContent?.includes('05-Nov-2024');
          // The old rows bear the same date as the new ones. Only after the list has been seen
          // without rows can rows be those of the reply, so this stays true once set.
          emptied ||= !hasRows;
          if (!emptied || !hasRows) return;
          watcher.disconnect();
          // A task that is posted in a frame runs once that frame is painted.
          requestAnimationFrame(() =>
            setTimeout(() => {
              const [reply] = performance
                .getEntriesByType('resource')
                .filter(({ name }) => name.includes('/Report/Transaction/'));
              // Both times count from the start of the page: a reply complete at 2,000 ms and
              // painted by 2,080 gives 80.
              resolve(performance.now() - (reply as PerformanceResourceTiming).responseEnd);
            }),
          );
        });
        watcher.observe(document.body, { childList: true, subtree: true });
      }),
  );
  await page.getByRole('button', { name: 'Apply' }).tap();
  const time = await timing;
  // Lets the page come to rest, so that leftover work doesn't fall into the next round.
  await page.waitForTimeout(500);
  return time;
}

async function search(page: Page): Promise<void> {
  await page.getByRole('button', { name: 'Search', exact: true }).tap();
  const field = page.getByRole('textbox');
  for (const text of ['arunvi', 'ka', 'zz']) {
    // As many backspaces as letters empty the field for the next text: "ka" takes four keys. The
    // list is thus searched while the text grows and while it shrinks, with a pause after each
    // key.
    for (const key of [...text, ...Array(text.length).fill('Backspace')]) {
      await field.press(key);
      await page.waitForTimeout(150);
    }
  }
}
