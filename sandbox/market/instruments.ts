/*
 * Builds the list of everything that can be traded, out of the listings and the expiry dates that
 * follow from the given moment. Helpers first work out the terms of a share, index, future or
 * option without saying where it trades; `list` then adds the exchange, its segment id and a
 * token. Tokens come from the position in a list, so the order of listings and of the steps below
 * is part of the result.
 */
import { type Contract, expiryDates } from './contracts';
import { BSE_INDICES, COMMODITIES, COMPANIES, CURRENCIES, type Listing, NSE_INDICES } from './listings';

const SEGMENT_IDS = {
  NSE: '1',
  NFO: '2',
  BSE: '3',
  MCX: '5',
  NCDEX: '7',
  CDS: '13',
  BSECDS: '38',
} as const;

export type Exchange = keyof typeof SEGMENT_IDS;

export interface Instrument {
  exch: Exchange;
  /**
   * Together with the token it identifies an instrument.
   */
  mktSegId: string;
  token: string;
  kind: 'equity' | 'index' | 'future' | 'option';
  /** What the price follows: the company, index, currency or commodity. Its symbol is also this instrument's. */
  underlying: Listing;
  /** Futures and options only. */
  contract?: Contract;
  /**
   * Decimals that a price is shown with.
   */
  precision: number;
  priceTick: number;
  lotSize: number;
  /** How far the price may move in a day, as a share of the underlying's price; 0 means no limits. */
  circuit: number;
  /** From 1, a sleepy one, to 5. */
  activity: number;
}

type Terms = Omit<Instrument, 'exch' | 'mktSegId' | 'token'>;

const STRIKES_EACH_WAY = 7;
const CURRENCY_TICK = 0.0025;

/**
 * `sleepier` lowers the activity of a listing on a second exchange. The circuit goes by the
 * underlying's own activity, so the limits are equal on both.
 */
function spot(kind: 'equity' | 'index', underlying: Listing, sleepier = 0): Terms {
  const { price, lot } = underlying;
  // Companies with futures get the narrower limit of 10%, others 20%; an activity of 1 overrides
  // both with 5%.
  const widest = lot ? 0.1 : 0.2;
  return {
    kind,
    underlying,
    precision: 2,
    priceTick: price < 250 && kind === 'equity' ? 0.01 : 0.05,
    lotSize: 1,
    circuit: kind === 'index' ? 0 : underlying.activity === 1 ? 0.05 : widest,
    activity: Math.max(1, underlying.activity - sleepier),
  };
}

/**
 * Later months are sleepier: an underlying of activity 5 has futures of 4, 3 and 2. A tick below
 * 0.01, as currencies have, brings four decimals and a 3% limit.
 */
function future(underlying: Listing, contract: Contract, priceTick = 0.05): Terms {
  return {
    kind: 'future',
    underlying,
    contract,
    precision: priceTick < 0.01 ? 4 : 2,
    priceTick,
    lotSize: underlying.lot,
    circuit: priceTick < 0.01 ? 0.03 : 0.1,
    activity: Math.max(1, underlying.activity - contract.month),
  };
}

function strikeGap({ type, price }: Listing): number {
  if (type === 'CUR') return 0.25;
  // The largest power of ten within 2% of the price, halved below if it is over 1%. For 7120.5
  // that is 100, then 50; for 1642.35 it is 10 and stays. The gap ends up between 0.2% and 1% of
  // the price.
  const round = 10 ** Math.floor(Math.log10(price / 50));
  return round > price / 100 ? round / 2 : round;
}

/**
 * 1642.35 with strikes 10 apart gives 1640.
 */
export function nearestStrike(underlying: Listing, price: number): number {
  const apart = strikeGap(underlying);
  return Math.round(price / apart) * apart;
}

/** Calls and puts round the money, cheapest strike first. */
function options(underlying: Listing, contract: Contract, priceTick?: number): Terms[] {
  const middle = nearestStrike(underlying, underlying.price);
  // Seven strikes on either side and the middle one, a call and a put at each, make 30 options a
  // month. `kind` has to follow the spread, or the options would stay futures.
  return Array.from({ length: 2 * STRIKES_EACH_WAY + 1 }, (_, row) => row - STRIKES_EACH_WAY).flatMap(
    (away) =>
      (['CE', 'PE'] as const).map((right) => ({
        ...future(
          underlying,
          { ...contract, strike: middle + away * strikeGap(underlying), right },
          priceTick,
        ),
        kind: 'option' as const,
      })),
  );
}

/**
 * Copies the terms, so one set can be listed on two exchanges; the copies share their underlying
 * and contract.
 */
function list(exch: Exchange, firstToken: number, terms: Terms[]): Instrument[] {
  return terms.map((each, row) => ({
    exch,
    mktSegId: SEGMENT_IDS[exch],
    token: String(firstToken + 7 * row),
    ...each,
  }));
}

export function listInstruments(now: number): Instrument[] {
  // Month 1 is the contract that expires next, whatever the calendar month.
  const months = expiryDates(now, 3).map((expiry, row) => ({ month: row + 1, expiry }));
  const futures = (underlying: Listing, tick?: number) =>
    months.map((month) => future(underlying, month, tick));
  // Options cover the two nearest months, futures all three. Without a tick, both fall back to the
  // default of `future`, 0.05.
  const chains = (underlying: Listing, tick?: number) =>
    months.slice(0, 2).flatMap((month) => options(underlying, month, tick));
  // Indices come before companies, which settles the tokens of futures and options.
  const traded = [...NSE_INDICES, ...COMPANIES].filter((underlying) => underlying.lot > 0);
  const commodities = (exch: Exchange) => COMMODITIES.filter((each) => each.exch === exch);
  const currencyFutures = CURRENCIES.flatMap((pair) => futures(pair, CURRENCY_TICK));
  const currencyOptions = CURRENCIES.flatMap((pair) => chains(pair, CURRENCY_TICK));

  return [
    ...list(
      'NSE',
      2001,
      COMPANIES.map((company) => spot('equity', company)),
    ),
    ...list(
      'BSE',
      540_001,
      COMPANIES.filter((company) => company.activity > 1).map((company) => spot('equity', company, 2)),
    ),
    ...list(
      'NSE',
      26_001,
      NSE_INDICES.map((index) => spot('index', index)),
    ),
    ...list(
      'BSE',
      19_001,
      BSE_INDICES.map((index) => spot('index', index)),
    ),
    ...list(
      'NFO',
      35_001,
      traded.flatMap((underlying) => futures(underlying)),
    ),
    ...list(
      'NFO',
      45_001,
      traded.flatMap((underlying) => chains(underlying)),
    ),
    ...list('CDS', 1001, [...currencyFutures, ...currencyOptions]),
    ...list('BSECDS', 80_001, [...currencyFutures, ...currencyOptions]),
    ...list('MCX', 24_001, [
      ...commodities('MCX').flatMap((each) => futures(each, each.tick)),
      ...commodities('MCX').flatMap((each) => chains(each)),
    ]),
    ...list(
      'NCDEX',
      60_001,
      commodities('NCDEX').flatMap((each) => futures(each, each.tick)),
    ),
  ];
}

export type Segment = 'equity' | 'derivative' | 'currency' | 'commodity';

/**
 * The underlying is asked first, because currency and commodity futures have a contract too. An
 * index counts as equity.
 */
export function segmentOf({ underlying, contract }: Instrument): Segment {
  if (underlying.type === 'CUR') return 'currency';
  if (underlying.type === 'COM') return 'commodity';
  return contract ? 'derivative' : 'equity';
}
