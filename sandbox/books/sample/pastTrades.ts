/*
 * Fills a client's books with trades and share transfers from before today. Fixed purchases,
 * transfers and carried contracts come first, then further purchases up to the wanted number of
 * holdings, and at last random round trips until there are enough trades. The trades gather in one
 * unordered list and reach the books after being sorted by time. The random choices draw on one
 * seeded sequence, so an extra draw anywhere changes all that follow it.
 */
import type { Books } from '@sandbox/books/books';
import { isHeld, opposite } from '@sandbox/books/products';
import type { Product, Side, Trade } from '@sandbox/books/records';
import { DAY, financialYearStart, isWeekend } from '@sandbox/market/calendar';
import { expiryDates } from '@sandbox/market/contracts';
import { nearestStrike } from '@sandbox/market/instruments';
import type { Instrument, Market } from '@sandbox/market/market';
import { onGrid } from '@sandbox/market/orderBook';
import { seededRandom } from '@sandbox/market/random';
import { futureOf, optionOf, shareOf } from './listed';

const HOUR = DAY / 24;
/**
 * With the offsets in tradeContract, the first round of each template closes 4 to 33 trading days
 * ago and opens up to 3 days earlier.
 */
const RECENT_DAYS = 30;

/** What every sample client holds: symbol, product, and each trade as trading days ago and quantity. */
const HELD: [string, Product, ...[daysAgo: number, quantity: number][]][] = [
  ['ARUNVI', 'DELIVERY', [255, 30], [120, 20], [30, -10]],
  ['GIRIVANT', 'DELIVERY', [200, 300], [45, 200]],
  ['RATNAKSHI', 'DELIVERY', [150, 2000]],
  ['TEJASVAR', 'DELIVERY', [240, 25]],
  ['CHITRANK', 'DELIVERY', [90, 12]],
  ['ISHANYOM', 'DELIVERY', [180, 35]],
  ['PRITHVAK', 'DELIVERY', [60, 100]],
  ['SARAYUKA', 'DELIVERY', [100, 25]],
  ['EKLAVIM', 'DELIVERY', [220, 10]],
  ['EKLAVIM', 'MTF', [12, 15]],
  ['DEVSAGRA', 'MTF', [8, 200]],
];

const CONTRACTS = [
  'DHRUVA 50',
  'USDINR',
  'CRUDEOIL',
  'ARUNVI',
  'EURINR',
  'NATURALGAS',
  'DHRUVA BANK',
  'GUARSEED',
];
const WITH_OPTIONS = ['DHRUVA 50', 'DHRUVA BANK'];

/** The weekdays from the start of the last financial year until yesterday. */
export function tradingDays({ today }: Market): number[] {
  const days = [];
  // The days ascend and leave out today, so dayAgo can count back from the end.
  for (let day = financialYearStart(today, 1); day < today; day += DAY) if (!isWeekend(day)) days.push(day);
  return days;
}

/** Adds at least this many holdings, and about this many trades. */
export function addPastTrades(books: Books, size: { holdings: number; trades: number }): void {
  const past = new Past(books);
  past.holdKnownShares();
  past.carryContracts();
  // Transferred shares count as known too, so holdKnownShares must have run before. Shares are
  // compared by identity.
  const known = new Set([...past.trades, ...books.transfers].map(({ instrument }) => instrument));
  const others = books.market.shares().filter((share) => !known.has(share));
  const held = [...known].filter(({ kind }) => kind === 'equity').length;
  // The plain client wants 0 holdings and has 11 already. Without the lower bound, slice(0, -11)
  // would take nearly the whole list.
  for (const share of others.slice(0, Math.max(0, size.holdings - held))) past.accumulate(share);

  // These may be the same shares as those just accumulated. A round trip sells what it buys, so
  // the final quantities stay.
  const favourites = others.slice(0, size.trades / 8);
  // A round adds two trades. With 240 wanted and 18 there already, 111 rounds follow, 37 of them
  // with contracts.
  for (let round = 0; past.trades.length < size.trades; round++) {
    const share = favourites[round % favourites.length];
    if (round % 3 === 2 || !share) past.tradeContract(Math.floor(round / 3));
    else past.tradeShare(share);
  }
  // Sorted before recording, so that the order IDs rise with time.
  for (const trade of past.trades.sort((one, other) => one.at - other.at)) {
    books.execution.record({ ...trade, orderID: books.nextID() });
  }
}

class Past {
  readonly trades: Omit<Trade, 'id' | 'orderID' | 'value' | 'charges'>[] = [];
  private readonly market: Market;
  private readonly days: number[];
  private readonly random = seededRandom(11);
  private readonly templates: Instrument[];

  constructor(private readonly books: Books) {
    const { market } = books;
    this.market = market;
    this.days = tradingDays(market);
    this.templates = [
      ...CONTRACTS.map((symbol) => futureOf(market, symbol)),
      ...WITH_OPTIONS.map((symbol) => optionOf(market, symbol)),
    ];
  }

  holdKnownShares(): void {
    const { books, market } = this;
    for (const [symbol, product, ...trades] of HELD) {
      const share = shareOf(market, symbol);
      for (const [daysAgo, quantity] of trades) {
        this.add(share, product, quantity > 0 ? 'BUY' : 'SELL', Math.abs(quantity), this.dayAgo(daysAgo));
      }
    }
    const transfer = (symbol: string, quantity: number, daysAgo: number) => {
      // Noon is later than any time that add gives to a trade of the same day.
      const [instrument, at] = [shareOf(market, symbol), this.dayAgo(daysAgo) + 12 * HOUR];
      books.transfers.push({ instrument, quantity, at, price: market.closeOn(instrument, at), declared: [] });
      return instrument;
    };
    transfer('JALVIRA', 30, 40);
    // The transfer has to be in the books before part of it is declared. Of the 10 shares, 4 get a
    // purchase date and price, which leaves 6 without.
    const [partly, at] = [transfer('SARAYUKA', 10, 70), this.dayAgo(160)];
    books.declare(partly, [{ at, quantity: 4, price: market.closeOn(partly, at) }]);
  }

  carryContracts(): void {
    const carry = (instrument: Instrument, side: Side, lots: number, daysAgo: number) =>
      this.add(instrument, 'CARRYFORWARD', side, lots * instrument.lotSize, this.dayAgo(daysAgo));
    carry(futureOf(this.market, 'DHRUVA 50'), 'BUY', 1, 2);
    carry(optionOf(this.market, 'DHRUVA BANK'), 'BUY', 2, 1);
    carry(futureOf(this.market, 'USDINR'), 'SELL', 5, 3);
    carry(futureOf(this.market, 'CRUDEOIL'), 'BUY', 1, 1);
  }

  accumulate(share: Instrument): void {
    for (let count = 1 + this.below(3); count > 0; count--) {
      this.add(
        share,
        'DELIVERY',
        'BUY',
        this.usualQuantity(share),
        this.dayAgo(1 + this.below(this.days.length)),
      );
    }
  }

  /** Buys and sells a share: within a day, within weeks, or after more than a year if the history is long enough. */
  tradeShare(share: Instrument): void {
    // Two of five trips end on the same day, two last 1 to 60 trading days, and one lasts 265 to
    // 304. A history of 261 days cuts the last kind to 260.
    const style = this.below(5);
    const length = Math.min(
      this.days.length - 1,
      style < 2 ? 0 : style < 4 ? 1 + this.below(60) : 265 + this.below(40),
    );
    // The opening day, closedAgo + length, is thus at most the number of days there are, and never
    // falls before the history.
    const closedAgo = 1 + this.below(this.days.length - length);
    // A trip may begin with the sale only if it ends on the same day.
    const side = length === 0 && this.below(3) === 0 ? 'SELL' : 'BUY';
    const days = [this.dayAgo(closedAgo + length), this.dayAgo(closedAgo)] as const;
    this.roundTrip(share, length === 0 ? 'INTRADAY' : 'DELIVERY', side, this.usualQuantity(share), days);
  }

  /** Buys and sells a contract before it expires. The latest days are left for open positions. */
  tradeContract(round: number): void {
    const template = this.templates[round % this.templates.length];
    if (!template) return;
    // Each is traded once in the last weeks, so that no segment's reports are empty in a young financial year.
    const closedAgo = 4 + this.below(round < this.templates.length ? RECENT_DAYS : this.days.length - 8);
    // The opening is at most days.length - 2 trading days ago, so it stays within the history.
    const days = [this.dayAgo(closedAgo + this.below(4)), this.dayAgo(closedAgo)] as const;
    // The closing day decides which contract it is, and both trades then use that one.
    const contract = contractOn(this.market, template, days[1]);
    const side = contract.kind === 'future' && this.below(3) === 0 ? 'SELL' : 'BUY';
    const lots = template.underlying.type === 'CUR' ? 2 + this.below(8) : 1;
    this.roundTrip(contract, 'CARRYFORWARD', side, lots * contract.lotSize, days);
  }

  private roundTrip(
    instrument: Instrument,
    product: Product,
    side: Side,
    quantity: number,
    [opened, closed]: readonly [number, number],
  ): void {
    this.add(instrument, product, side, quantity, opened);
    // Without the three hours, a trade closed on the same day could come before its opening.
    // Openings end before noon, and these closings start at 12:30.
    this.add(instrument, product, opposite(side), quantity, closed + (isHeld(product) ? 0 : 3 * HOUR));
  }

  /** Between half past nine and noon, counted from `day`. */
  private add(instrument: Instrument, product: Product, side: Side, quantity: number, day: number): void {
    // The swing is the full width in percent: with a swing of 2, the factor lies between 0.99 and
    // 1.01.
    const near = 1 + 0.01 * instrument.underlying.swing * (this.random() - 0.5);
    const price = onGrid(this.market.closeOn(instrument, day) * near, instrument);
    const at = day + 9.5 * HOUR + 1000 * this.below(9000);
    this.trades.push({ instrument, product, side, quantity, price, at });
  }

  private usualQuantity({ underlying }: Instrument): number {
    // Rounding up gives at least one share, however high the price. At a price of 400, the result
    // is 20 to 95.
    return Math.ceil((8000 + this.below(30_000)) / underlying.price);
  }

  private dayAgo(tradingDays: number): number {
    // Counts from 1, the latest trading day. 0 would give the oldest day, since at(-0) is at(0).
    return this.days.at(-tradingDays) ?? financialYearStart(this.market.today, 1);
  }

  private below(limit: number): number {
    return Math.floor(this.random() * limit);
  }
}

/** The contract that corresponded to the template on that day. The market doesn't have expired ones. */
function contractOn(market: Market, template: Instrument, day: number): Instrument {
  const { contract, underlying, token } = template;
  const [expiry] = expiryDates(day, 1);
  // If the next expiry is the template's own or later, the listed contract itself is traded.
  if (!contract || !expiry || expiry >= contract.expiry) return template;
  // The strike depends on the expiry, not on the trading day. Trips in the same expired contract
  // share a token, so they must agree on the strike too.
  const spot = market.closeOn({ ...template, contract: undefined }, expiry.getTime() - 14 * DAY);
  const strike = contract.strike && nearestStrike(underlying, spot);
  return {
    ...template,
    token: `${token}${expiry.getTime() / DAY}`,
    contract: { ...contract, expiry, strike },
  };
}
