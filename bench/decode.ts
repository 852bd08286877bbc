/*
 * Measures two ratios on one set of recorded frames. A simulated market, whose clock is moved by
 * hand, yields price records that are packed into frames. Those are first inflated alone and then
 * inflated and read, which gives the cost of decoding. The same frames then go through two
 * streaming managers on fake sockets, one with few symbols subscribed and one with many. Each
 * ratio is printed only after a count has shown that no record went missing, since skipped work
 * would look like speed.
 */
import { frames, priceRecord } from '@sandbox/feed/records';
import { type Instrument, Market } from '@sandbox/market/market';
import type { SocketEvents } from '@/platform/tcpSocket';
import { inflate } from '@/services/streaming/inflate';
import { StreamingManager } from '@/services/streaming/manager';
import { readRecords } from '@/services/streaming/records';

/** What the price feed costs the app. Only ratios within one run are printed: times differ from machine to machine. */

const FRAMES = 200;
const RECORDS_A_FRAME = 20;
/**
 * Bytes ahead of the compressed payload in a frame. They are cut off for `inflate`, while the
 * managers get whole frames, as from a socket.
 */
const HEADER_SIZE = 6;
const ROUNDS = 100;

let now = Date.UTC(2024, 2, 11, 5);
const market = new Market({ clock: () => now });
const watched = market.instruments.slice(0, 10);

function recordFrames(): Uint8Array[] {
  const records: string[] = [];
  const stop = market.onPrices((changed: Instrument[]) => {
    for (const instrument of changed) records.push(priceRecord(instrument, market.quote(instrument), 1));
  });
  for (const instrument of watched) market.watch(instrument);
  // Each turn moves the market's clock by a quarter of a second without waiting for it, so
  // recording takes no real time.
  while (records.length < FRAMES * RECORDS_A_FRAME) {
    now += 250;
    market.step();
  }
  stop();
  // The last step may bring more records than needed. Cutting to 200 × 20 = 4,000 keeps the exact
  // counts further down valid.
  return frames(records.slice(0, FRAMES * RECORDS_A_FRAME));
}

/** The candidates run in turn; of each the round counts that the machine's other work disturbed least. */
function leastTimes(...candidates: (() => void)[]): number[] {
  // Starting from infinity lets the first round set the time: rounds of 5, 3 and 4 ms leave 3.
  const least = candidates.map(() => Number.POSITIVE_INFINITY);
  for (let round = 0; round < ROUNDS; round++) {
    candidates.forEach((run, index) => {
      const start = performance.now();
      run();
      least[index] = Math.min(least[index] ?? 0, performance.now() - start);
    });
  }
  return least;
}

/**
 * Gives back a function without running it, so that `leastTimes` can repeat and time the whole
 * pass.
 */
const forEach = (all: Uint8Array[], use: (bytes: Uint8Array) => unknown) => () => {
  for (const bytes of all) use(bytes);
};

/** A connected feed whose one screen has subscribed so many symbols, those of the frames among them. */
function feedWith(symbols: number): Promise<SocketEvents> {
  const own = watched.map(({ mktSegId, token }) => ({ streamInfo: { mktSegId, token } }));
  // Fills up to the wanted number with made-up tokens: with 10 watched, 5,000 symbols need 4,990
  // of these and 10 symbols need none.
  const others = Array.from({ length: symbols - own.length }, (_, index) => ({
    streamInfo: { mktSegId: '99', token: String(index) },
  }));
  return new Promise((resolve) => {
    const ignore = () => undefined;
    const manager = new StreamingManager(
      (_address, _port, events) => {
        // The manager asks for its socket when it starts. Handing out the events at that moment
        // lets the code below play the network, by calling `connect` and `data` itself.
        resolve(events);
        return { writable: true, write: ignore, destroy: ignore };
      },
      {
        // Counts the record and reports it as taken: after the increment the count is at least 1,
        // so the answer is true.
        collect: () => ++taken > 0,
        forget: ignore,
        forgetDepth: ignore,
        forgetAll: ignore,
        distrust: ignore,
      },
    );
    manager.subscribeLevel1Syms({}, [...own, ...others]);
    manager.start('feed', 1);
  });
}

/**
 * Shared by both feeds, so the check at the end covers their sum.
 */
let taken = 0;
const recorded = recordFrames();
const payloads = recorded.map((frame) => frame.subarray(HEADER_SIZE));

/**
 * The second candidate inflates as well. A ratio of 1 would thus mean that reading the records
 * costs nothing, and 1.6 that it adds 60 percent.
 */
const [inflating = 0, decoding = 0] = leastTimes(
  forEach(payloads, (payload) => inflate(payload)),
  forEach(payloads, (payload) => readRecords(inflate(payload))),
);
const decoded = payloads.flatMap((payload) => readRecords(inflate(payload))).length;
if (decoded !== FRAMES * RECORDS_A_FRAME) throw new Error(`Only ${decoded} records were decoded`);
const decodingRatio = (decoding / inflating).toFixed(2);
console.log(`Price feed, frames of ${RECORDS_A_FRAME} records`);
// Reading each character of the text once, without making records of it, takes this to 1.5 already.
console.log(`  decoding takes ${decodingRatio} times as long as only inflating (aim: at most 1.6)`);

const few = await feedWith(10);
const many = await feedWith(5_000);
few.connect();
many.connect();
const [fewTime = 0, manyTime = 0] = leastTimes(
  forEach(recorded, (frame) => few.data(frame)),
  forEach(recorded, (frame) => many.data(frame)),
);
// Both feeds get 4,000 records in each of 100 rounds, 800,000 in all.
if (taken !== 2 * ROUNDS * FRAMES * RECORDS_A_FRAME) throw new Error(`Only ${taken} records arrived`);
const growth = (manyTime / fewTime).toFixed(2);
console.log(`  a record takes ${growth} times as long with 5,000 symbols subscribed as with 10 (aim: 1)`);
