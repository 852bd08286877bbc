/*
 * Runs the simulated market on a clock that the tests move by hand, so hours pass at once and a
 * seed gives repeatable prices. The tests cover the quotes while prices are stepped, catching up
 * after a pause, watching and leaving, the names and search of instruments, contract expiry, the
 * spread of gainers and losers, index members and the daily history. Most of them build a market
 * with `marketAt` and find an instrument by a search text.
 */
import { expect, test } from 'vitest';
import { sectorOf } from './companies';
import { segmentOf } from './instruments';
import { type Instrument, Market, type Quote, symbolRecord } from './market';

/**
 * 11:30 in India on a Wednesday, the day before the February contracts expire.
 */
const MORNING = Date.parse('2024-02-28T06:00:00Z');

/**
 * The market's clock reads the same variable that `pass` moves. Moving it steps nothing; a test
 * calls `step` itself or lets the market catch up.
 */
function marketAt(seed: number) {
  let now = MORNING;
  const market = new Market({ seed, clock: () => now });
  return { market, pass: (milliseconds: number) => (now += milliseconds) };
}

const first = (market: Market, text: string): Instrument => {
  const [found] = market.search(text);
  // Fails with the search text, which tells more than a later error on undefined.
  if (!found) throw new Error(`Nothing matches ${text}`);
  return found;
};

/** Names what an exchange would never show. */
function faults(
  { underlying, precision, priceTick, lotSize }: Instrument,
  before: Quote,
  quote: Quote,
): string[] {
  // Whole units of the last decimal, since a remainder of fractions is inexact: 1642.35 on a tick
  // of 0.05 becomes 164235 % 5, which is 0.
  const units = (price: number) => Math.round(price * 10 ** precision);
  const { lastPrice, high, low, bids, offers, lowerCircuit, upperCircuit } = quote;
  // From the dearest offer down to the lowest bid, so one falling row proves both sides sorted and
  // the best offer above the best bid.
  const book = [...offers.toReversed(), ...bids].map(({ price }) => price);
  // Every entry is true when something is wrong, and its key is what the failing test prints. An
  // upper limit of 0 means no limits, so that check is skipped. A jump is measured against the
  // underlying's price, for options too: 3% of 1642.35 is about 49.
  const checks = {
    'off the tick grid': [lastPrice, ...book].some((price) => units(price) % units(priceTick) !== 0),
    'outside the day': !(low <= lastPrice && lastPrice <= high && low <= quote.open && quote.open <= high),
    'average outside the day': quote.averagePrice < low || quote.averagePrice > high,
    'outside the limits':
      upperCircuit > 0 && [low, high, ...book].some((price) => price < lowerCircuit || price > upperCircuit),
    'volume shrank': quote.volume < before.volume || quote.volume % lotSize !== 0,
    'day shrank': high < before.high || low > before.low,
    'book out of order': book.some((price, row) => row > 0 && price >= (book[row - 1] ?? 0)),
    jump: Math.abs(lastPrice - before.lastPrice) > 0.03 * underlying.price,
  };
  return Object.entries(checks).flatMap(([name, wrong]) => (wrong ? [name] : []));
}

test('prices stay prices through a long day', () => {
  const { market, pass } = marketAt(7);
  // Every 61st instrument gives a sample across exchanges and kinds. Those that open with a gap
  // are left out.
  const watched = market.instruments.filter((each, row) => row % 61 === 0 && !each.underlying.gap);
  // Quotes from before the first step, so that the first change has something to be compared with.
  const last = new Map(watched.map((each) => [each, market.quote(each)]));
  const seen = new Map<Instrument, Set<number>>(watched.map((each) => [each, new Set()]));
  const wrong = new Set<string>();
  for (const each of watched) market.watch(each);
  market.onPrices((changed) => {
    for (const each of changed) {
      const quote = market.quote(each);
      // The quote at this instrument's previous change, not at the previous step.
      const before = last.get(each) ?? quote;
      for (const fault of faults(each, before, quote))
        wrong.add(`${symbolRecord(each).mappingSymbolUniqDesc}: ${fault}`);
      last.set(each, quote);
      seen.get(each)?.add(quote.lastPrice);
    }
  });
  // 300 steps of ten seconds are 50 minutes of market time.
  for (let step = 0; step < 300; step++) {
    pass(10_000);
    market.step();
  }

  // Comparing with an empty list makes a failure print the faults and the instruments that have
  // them.
  expect([...wrong]).toEqual([]);
  // An option that is worth a few ticks has nowhere to go.
  const stuck = [...seen].filter(
    ([each, prices]) => prices.size < 5 && Math.max(...prices) > 100 * each.priceTick,
  );
  // Stuck means fewer than five different prices although the highest was above 100 ticks.
  expect(stuck).toEqual([]);
});

test('the seed decides the opening prices', () => {
  const prices = (seed: number) => {
    const { market } = marketAt(seed);
    return market.instruments.slice(0, 50).map((each) => market.quote(each).lastPrice);
  };
  // Each call builds a new market, so equal prices come from the seed and not from a shared state.
  expect(prices(1)).toEqual(prices(1));
  expect(prices(1)).not.toEqual(prices(2));
});

test('an instrument that nobody watched catches up with the minutes it missed', () => {
  const { market, pass } = marketAt(1);
  const instrument = first(market, 'girivant');
  const before = market.quote(instrument);
  // Nothing is watched or stepped in this test; reading the chart or the quote has to bring the
  // instrument up to date.
  expect(market.inlineChart(instrument).dataPoints).toHaveLength(181);

  pass(60 * 60_000);
  const chart = market.inlineChart(instrument);
  const quote = market.quote(instrument);
  // An hour adds 60 points to the 181, one a minute.
  expect(chart.dataPoints).toHaveLength(241);
  // The clock stands still between the two reads, so the chart has to end at the quoted price.
  expect(chart.dataPoints.at(-1)).toBe(quote.lastPrice);
  expect(Math.max(...chart.dataPoints)).toBeLessThanOrEqual(chart.dayMax);
  expect(quote.volume).toBeGreaterThan(before.volume * 1.1);
});

test('only watched instruments are stepped, until the last watcher leaves', () => {
  const { market, pass } = marketAt(1);
  const instrument = first(market, 'girivant');
  const changed = new Set<Instrument>();
  market.onPrices((instruments) => {
    for (const each of instruments) changed.add(each);
  });
  const run = () => {
    // Forgets the earlier run, so that the result holds just the changes of these 50 steps, 12.5
    // seconds in all.
    changed.clear();
    for (let step = 0; step < 50; step++) {
      pass(250);
      market.step();
    }
    return [...changed];
  };

  const leave = market.watch(instrument);
  const leaveToo = market.watch(instrument);
  leave();
  // Leaving twice must count once. If it took away the second watcher as well, the next run would
  // come out empty.
  leave();
  expect(run()).toEqual([instrument]);
  leaveToo();
  expect(run()).toEqual([]);
});

test('a rate sets how many changes a second all watched instruments make together', () => {
  let now = MORNING;
  // Built directly, because `marketAt` takes no rate.
  const market = new Market({ rate: 1000, clock: () => now });
  for (const each of market.instruments.slice(0, 50)) market.watch(each);
  let changes = 0;
  market.onPrices((changed) => {
    changes += changed.length;
  });
  // 400 steps of 5 milliseconds make two seconds, so a rate of 1000 should bring about 2000
  // changes from the 50 instruments together; 10% either way is allowed.
  for (; now < MORNING + 2000; now += 5) market.step();
  expect(Math.abs(changes - 2000)).toBeLessThan(200);
});

test('symbol records name every instrument once and tell its kind', () => {
  const { market } = marketAt(1);
  const records = market.instruments.map(symbolRecord);
  // A set drops duplicates, so equal sizes mean that no two records share a token.
  expect(new Set(records.map(({ symbolToken }) => symbolToken)).size).toBe(records.length);
  expect(new Set(records.map(({ mappingSymbolUniqDesc }) => mappingSymbolUniqDesc)).size).toBe(
    records.length,
  );

  // Futures and options have to be recognised first, because an exchange such as BSECDS also
  // contains "BSE".
  const kindIn = (text: string) =>
    text.includes('FUT') ? 'future' : text.includes('OPT') ? 'option' : /NSE|BSE/.test(text) ? 'equity' : '';
  for (const each of market.instruments) {
    // An index has to read as equity in its description.
    const expected = each.kind === 'index' ? 'equity' : each.kind;
    expect(kindIn(symbolRecord(each).mappingSymbolUniqDesc)).toBe(expected);
    // `toBe` asks for the very same object, not an equal one.
    expect(market.find(each.mktSegId, each.token)).toBe(each);
  }

  // The token shows the listing order: NFO futures start at 35001 in steps of 7, and two indices
  // with three months each come first, so this is row 6, 35001 + 42. The part after the underscore
  // is the segment id.
  expect(symbolRecord(first(market, 'arunvi fut'))).toEqual({
    symbolToken: '35043_2',
    symbol: 'ARUNVI',
    exch: 'NFO',
    compName: 'Arunvi Bank',
    symDetails: '29 Feb Fut',
    symDetails1: '29 Feb Fut',
    symDetails2: '29 Feb Fut',
    mappingSymbolUniqDesc: 'FUTSTK_NFO_ARUNVI_29FEB2024',
    precision: '2',
    lotSize: '550',
    dispLotSize: '550',
    priceTick: '0.05',
    dispPriceTick: '0.05',
    streamInfo: { mktSegId: '2', token: '35043' },
  });
});

// Covers case, spaces round the text, part of a symbol, a company name that differs from the
// symbol, an exchange, and a strike with its right. Text that matches nothing, or is blank, has no
// best match.
test.each([
  ['ARUNVI', 'STK_NSE_ARUNVI'],
  [' chitr ', 'STK_NSE_CHITRANK'],
  ['arunvi bank bse', 'STK_BSE_ARUNVI'],
  ['cumin', 'FUTCOM_NCDEX_JEERA_29FEB2024'],
  ['arunvi 1640 pe', 'OPTSTK_NFO_ARUNVI_29FEB2024_1640_PE'],
  ['bank', 'IDX_NSE_DHRUVABANK'],
  ['nothing like it', undefined],
  ['  ', undefined],
])('the best match for "%s"', (text, description) => {
  const [best] = marketAt(1).market.search(text);
  expect(best && symbolRecord(best).mappingSymbolUniqDesc).toBe(description);
});

test('contracts roll over once the last Thursday is past in India', () => {
  const expiryAt = (moment: string) => {
    const market = new Market({ clock: () => Date.parse(moment) });
    return symbolRecord(first(market, 'usdinr')).symDetails;
  };
  // 23:59 on Thursday in India; two minutes later it is Friday, the first of March, while UTC
  // still has the 29th.
  expect(expiryAt('2024-02-29T18:29:00Z')).toBe('29 Feb Fut');
  expect(expiryAt('2024-02-29T18:31:00Z')).toBe('28 Mar Fut');
});

test.each(['equity', 'derivative', 'currency', 'commodity'])('%s has 75 gainers and 75 losers', (segment) => {
  const { market } = marketAt(1);
  // Looks at the first 500 instruments of the segment. An unchanged price counts neither as a
  // gainer nor as a loser.
  const changes = market.instruments
    .filter((each) => segmentOf(each) === segment)
    .slice(0, 500)
    .map((each) => market.quote(each).changePercent);
  expect(changes.every(Number.isFinite)).toBe(true);
  expect(changes.filter((change) => change > 0).length).toBeGreaterThanOrEqual(75);
  expect(changes.filter((change) => change < 0).length).toBeGreaterThanOrEqual(75);
});

test('some shares stand at each of their circuit limits', () => {
  const { market } = marketAt(1);
  const quotes = market.shares().map((each) => market.quote(each));
  // Exact equality works only if the last price and the limit are rounded alike.
  expect(quotes.filter((each) => each.lastPrice === each.upperCircuit).length).toBeGreaterThan(5);
  expect(quotes.filter((each) => each.lastPrice === each.lowerCircuit).length).toBeGreaterThan(5);
});

test('every index has members of its own exchange', () => {
  const { market } = marketAt(1);
  for (const index of market.instruments.filter(({ kind }) => kind === 'index')) {
    // Members must share the index's exchange, so a company listed on both has to be taken from
    // the right one.
    const members = market.members(index);
    expect(members.length).toBeGreaterThan(5);
    expect(members.every(({ exch }) => exch === index.exch)).toBe(true);
  }
  const banks = market.members(first(market, 'dhruva bank'));
  // Comparing sets also fails when there are no members at all.
  expect(new Set(banks.map((each) => sectorOf(each.underlying)))).toEqual(new Set(['Banking']));
});

test('the history leads up to the quote, however far back it was first asked for', () => {
  // Two markets with one seed: the first is asked for 365 days, the other straight away for 1000.
  const [{ market }, { market: other }] = [marketAt(1), marketAt(1)];
  const share = first(market, 'arunvi');
  const year = market.history(share, 365);
  const quote = market.quote(share);
  // 52 weeks of five weekdays, and one more day, a Tuesday.
  expect(year).toHaveLength(261);
  expect(year.at(-1)?.close).toBe(quote.previousClose);
  // Today's high counts as well, though the history ends yesterday.
  expect(quote.yearHigh).toBe(Math.max(quote.high, ...year.map(({ high }) => high)));
  expect(
    year.filter(({ open, high, low, close }) => low > Math.min(open, close) || high < Math.max(open, close)),
  ).toEqual([]);
  // The newest 261 candles of the longer history must equal the shorter one, so the length of the
  // first request leaves no trace.
  expect(other.history(first(other, 'arunvi'), 1000).slice(-261)).toEqual(year);
});
