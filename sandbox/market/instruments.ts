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
  mktSegId: string;
  token: string;
  kind: 'equity' | 'index' | 'future' | 'option';
  /** What the price follows: the company, index, currency or commodity. Its symbol is also this instrument's. */
  underlying: Listing;
  /** Futures and options only. */
  contract?: Contract;
  precision: number;
  priceTick: number;
  lotSize: number;
  /** How far the price may move in a day, as a share of the underlying's price; 0 means no limits. */
  circuit: number;
  /** From 1, a sleepy one, to 5. */
  activity: number;
}

type Terms = Omit<Instrument, 'exch' | 'mktSegId' | 'token'>;

const STRIKES_EACH_WAY = 2;

function spot(kind: 'equity' | 'index', underlying: Listing, sleepier = 0): Terms {
  const { price, lot } = underlying;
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

/** Calls and puts round the money, cheapest strike first. */
function options(underlying: Listing, expiry: Date): Terms[] {
  const apart = 10 ** Math.floor(Math.log10(underlying.price / 50));
  const middle = Math.round(underlying.price / apart) * apart;
  return Array.from(
    { length: 2 * STRIKES_EACH_WAY + 1 },
    (_, row) => middle + (row - STRIKES_EACH_WAY) * apart,
  )
    .flatMap((strike) => [
      { strike, right: 'CE' as const },
      { strike, right: 'PE' as const },
    ])
    .map((option) => ({ ...future(underlying, { month: 1, expiry, ...option }), kind: 'option' }));
}

function list(exch: Exchange, firstToken: number, terms: Terms[]): Instrument[] {
  return terms.map((each, row) => ({
    exch,
    mktSegId: SEGMENT_IDS[exch],
    token: String(firstToken + 7 * row),
    ...each,
  }));
}

export function listInstruments(now: number): Instrument[] {
  const expiries = expiryDates(now, 2);
  const futures = (underlying: Listing, months: number, tick?: number) =>
    expiries.slice(0, months).map((expiry, row) => future(underlying, { month: row + 1, expiry }, tick));
  const traded = [...NSE_INDICES, ...COMPANIES].filter((underlying) => underlying.lot > 0);
  const [near = new Date(now)] = expiries;
  const commodities = (exch: Exchange) =>
    COMMODITIES.filter((each) => each.exch === exch).flatMap((each) => futures(each, 1, each.tick));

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
      traded.flatMap((underlying) => futures(underlying, 2)),
    ),
    ...list(
      'NFO',
      45_001,
      traded.slice(0, 4).flatMap((underlying) => options(underlying, near)),
    ),
    ...list(
      'CDS',
      1001,
      CURRENCIES.flatMap((pair) => futures(pair, 2, 0.0025)),
    ),
    ...list(
      'BSECDS',
      80_001,
      CURRENCIES.flatMap((pair) => futures(pair, 1, 0.0025)),
    ),
    ...list('MCX', 24_001, commodities('MCX')),
    ...list('NCDEX', 60_001, commodities('NCDEX')),
  ];
}
