/*
 * Sorts the market's contracts into the lists that each segment offers. INSTRUMENTS maps a list's
 * name to a test, and contractsOf applies that test to the instruments of the segment's exchange.
 * The names double as the choices in the filters, so their order is what users see.
 */
import { type Exchange, nearestStrike } from '@sandbox/market/instruments';
import type { Instrument, Market } from '@sandbox/market/market';
import { MONTH_NAMES } from '@/utils/dateText';
import type { SegmentType } from '@/utils/marketFilters';

export type ContractSegment = Exclude<SegmentType, 'Equity'>;

type Test = (instrument: Instrument) => boolean;

const isFuture: Test = ({ kind }) => kind === 'future';
const isOption: Test = ({ kind }) => kind === 'option';
const onIndex: Test = ({ underlying }) => underlying.type === 'IDX';
/**
 * Only the strike is compared, so a contract without one fails as long as nearestStrike gives a
 * number. STOCK OPTIONS relies on this in place of isOption.
 */
const atTheMoney: Test = ({ underlying, contract }) =>
  contract?.strike === nearestStrike(underlying, underlying.price);

const EXCHANGES: Record<ContractSegment, Exchange> = { Derivative: 'NFO', Currency: 'CDS', Commodity: 'MCX' };

/** The kinds of contract that a segment's lists offer, the usual one first. */
export const INSTRUMENTS: Record<ContractSegment, Record<string, Test>> = {
  Derivative: {
    'STOCK FUTURES': (each) => isFuture(each) && !onIndex(each),
    'INDEX FUTURES': (each) => isFuture(each) && onIndex(each),
    // Pricing every strike of every share would hold the sandbox up.
    'STOCK OPTIONS': (each) => !onIndex(each) && atTheMoney(each),
    'INDEX OPTIONS': (each) => isOption(each) && onIndex(each),
  },
  Currency: { FUTURES: isFuture, OPTIONS: isOption },
  Commodity: { FUTURES: isFuture, OPTIONS: isOption },
};

/** Of all expiries; without an instrument, the segment's futures. */
export function contractsOf(market: Market, segment: ContractSegment, instrument?: string): Instrument[] {
  const test = instrument === undefined ? isFuture : INSTRUMENTS[segment][instrument];
  // An unknown instrument has no test and gives an empty list, not the futures that leaving it out
  // would give.
  return market.instruments.filter((each) => each.exch === EXCHANGES[segment] && test?.(each));
}

export function expiryText({ contract }: Instrument): string {
  if (!contract) return '';
  const { expiry } = contract;
  // UTC parts keep the date the same whatever time zone the machine is in.
  return `${expiry.getUTCDate()} ${MONTH_NAMES[expiry.getUTCMonth()]} ${expiry.getUTCFullYear()}`;
}
