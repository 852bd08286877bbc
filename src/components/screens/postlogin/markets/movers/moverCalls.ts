import { LOCAL_STORE as KEY } from '@/constants/localStore';
import { URL_PATHS as PATH } from '@/constants/urlPaths';
import { CONSTANT_VALUES as TEXT } from '@/constants/values';
import { type ServerCall, serverCall } from '@/services/api/serverCall';
import type { SegmentType } from '@/utils/marketFilters';
import type { OfSegment } from '../marketCalls';
import type { MoverQuery, MoverRow, MoversReply } from './moverRecords';

type Body = OfSegment & Partial<MoverQuery>;

interface OverviewReply {
  marketData: MoverRow[];
}

export interface Mover {
  title: string;
  /** The first few rows, for the carousel. */
  overview: ServerCall<OfSegment, OverviewReply>;
  all: ServerCall<Body, MoversReply>;
  body: (query: MoverQuery) => Body;
  /** The rows are in `marketData[0].symbolList` instead of `marketData`. */
  nested: boolean;
  /** The segments that have this list, with the storage key of the client's filter. */
  storedAs: Partial<Record<SegmentType, string>>;
}

const calls = (overview: string, all: string): Pick<Mover, 'overview' | 'all'> => ({
  overview: serverCall<OfSegment, OverviewReply>(overview, { needs: { marketData: [{ symObj: {} }] } }),
  all: serverCall<Body, MoversReply>(all, { needs: { marketData: 'list' } }),
});

const byAnything: Mover['body'] = ({ segmentType, exchange, instrument, indexName, expiry }) => ({
  segmentType,
  exchange,
  instrument,
  indexName,
  expiry,
});
const byIndex: Mover['body'] = ({ segmentType, exchange, indexName }) => ({
  segmentType,
  exchange,
  indexName,
});
const byContract: Mover['body'] = ({ segmentType, exchange, instrument, expiry }) => ({
  segmentType,
  exchange,
  instrument,
  expiry,
});

const TABLE = {
  topGainers: {
    title: TEXT.TOPGAINERS,
    ...calls(PATH.MARKET_TOPGAINERS_OVERVIEW, PATH.TOP_GAINERS_ALL),
    body: byAnything,
    nested: true,
    storedAs: {
      Equity: KEY.TOPGAINERS,
      Derivative: KEY.PRICEGAINERS_DERIVATIVE,
      Currency: KEY.PRICEGAINERS_CURRENCY,
      Commodity: KEY.PRICEGAINERS_COMMODITY,
    },
  },
  topLosers: {
    title: TEXT.TOPLOSERS,
    ...calls(PATH.MARKET_TOPLOSERS_OVERVIEW, PATH.TOP_LOSERS_ALL),
    body: byAnything,
    nested: true,
    storedAs: {
      Equity: KEY.TOPLOSERS,
      Derivative: KEY.PRICELOSERS_DERIVATIVE,
      Currency: KEY.PRICELOSERS_CURRENCY,
      Commodity: KEY.PRICELOSERS_COMMODITY,
    },
  },
  oiGainers: {
    title: TEXT.OIGAINERS,
    ...calls(PATH.MARKET_OIGAINERS_OVERVIEW, PATH.OIGAINERS_ALL),
    body: byContract,
    nested: true,
    storedAs: {
      Derivative: KEY.OIGAINERS_DERIVATIVE,
      Currency: KEY.OIGAINERS_CURRENCY,
      Commodity: KEY.OIGAINERS_COMMODITY,
    },
  },
  oiLosers: {
    title: TEXT.OILOSERS,
    ...calls(PATH.MARKET_OILOSERS_OVERVIEW, PATH.OILOSERS_ALL),
    body: byContract,
    nested: true,
    storedAs: {
      Derivative: KEY.OILOSERS_DERIVATIVE,
      Currency: KEY.OILOSERS_CURRENCY,
      Commodity: KEY.OILOSERS_COMMODITY,
    },
  },
  mostActiveByVolume: {
    title: TEXT.MOSTACTIVEVOL,
    ...calls(PATH.MARKET_MOSTACTIVEBY_VOLUME, PATH.MOST_ACTIVEBY_VOL),
    body: byAnything,
    nested: true,
    storedAs: {
      Equity: KEY.MOSTACTIVEVOL,
      Derivative: KEY.MOSTVOL_DERIVATIVE,
      Currency: KEY.MOSTVOL_CURRENCY,
      Commodity: KEY.MOSTVOL_COMMODITY,
    },
  },
  mostActiveByValue: {
    title: TEXT.MOSTACTIVEVAL,
    ...calls(PATH.MARKET_MOSTACTIVEBY_VALUE, PATH.MOSTACTIVE_VAL),
    body: byIndex,
    nested: true,
    storedAs: { Equity: KEY.MOSTACTIVEVAL },
  },
  allTimeHigh: {
    title: TEXT.ALLTIMEHIGH,
    ...calls(PATH.MARKET_ALLTIMEHIGH_OVERVIEW, PATH.ALLTIME_HIGH_ALL),
    body: byIndex,
    nested: false,
    storedAs: { Equity: KEY.ALLTIMEHIGH },
  },
  allTimeLow: {
    title: TEXT.ALLTIMELOW,
    ...calls(PATH.MARKET_ALLTIMELOW_OVERVIEW, PATH.ALLTIME_LOW_ALL),
    body: byIndex,
    nested: false,
    storedAs: { Equity: KEY.ALLTIMELOW },
  },
  upperCircuit: {
    title: TEXT.UPPERCIRCUIT,
    ...calls(PATH.MARKET_UPPERCIRCUIT_OVERVIEW, PATH.UPPERCIRCUIT_ALL),
    body: byIndex,
    nested: false,
    storedAs: { Equity: KEY.UPPERCIRCUIT },
  },
  lowerCircuit: {
    title: TEXT.LOWERCIRCUIT,
    ...calls(PATH.MARKET_LOWERCIRCUIT_OVERVIEW, PATH.LOWERCIRCUIT_ALL),
    body: byIndex,
    nested: false,
    storedAs: { Equity: KEY.LOWERCIRCUIT },
  },
  weeksHigh: {
    title: TEXT.WEEKSHIGH,
    ...calls(PATH.MARKET_WEEKS_HIGH, PATH.WEEKSHIGH_ALL),
    body: byIndex,
    nested: false,
    storedAs: { Equity: KEY.WEEKHIGH },
  },
  weeksLow: {
    title: TEXT.WEEKSLOW,
    ...calls(PATH.MARKET_WEEKS_LOW, PATH.WEEKSLOW_ALL),
    body: byIndex,
    nested: false,
    storedAs: { Equity: KEY.WEEKLOW },
  },
  priceShockers: {
    title: TEXT.PRICESHOCKERS,
    ...calls(PATH.MARKET_PRICE_SHOCKERS, PATH.PRICESHOCKERS_ALL),
    body: byIndex,
    nested: true,
    storedAs: { Equity: KEY.PRICESHOCKERS },
  },
  volumeShockers: {
    title: TEXT.VOLUMESHOCKERS,
    ...calls(PATH.MARKET_VOLUME_SHOCKERS, PATH.VOLUMESHOCKERS_ALL),
    body: byIndex,
    nested: true,
    storedAs: { Equity: KEY.VOLSHOCKERS },
  },
} satisfies Record<string, Mover>;

export type MoverName = keyof typeof TABLE;

export const MOVERS: Record<MoverName, Mover> = TABLE;
export const MOVER_NAMES = Object.keys(TABLE) as MoverName[];
export const isMover = (name: string): name is MoverName => name in TABLE;

/** A segment's lists, in the order of its carousel and its tabs. */
export function moversOf(segmentType: SegmentType) {
  return MOVER_NAMES.flatMap((name) => {
    const storageKey = MOVERS[name].storedAs[segmentType];
    return storageKey ? [{ ...MOVERS[name], name, storageKey }] : [];
  });
}

export type SegmentMover = ReturnType<typeof moversOf>[number];
