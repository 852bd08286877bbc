/*
 * Ranks instruments for the mover lists. Each list is a scoring function in one table, and
 * `ranked` quotes every instrument, scores it, drops what isn't above 0 and sorts the rest. A new
 * list therefore needs a score whose sign decides membership and whose size decides the place.
 */
import { HISTORY_DAYS, type PriceRange, rangeOf, usualVolume } from '@sandbox/market/history';
import type { Instrument, Market, Quote } from '@sandbox/market/market';
import type { MoverName } from '@/components/screens/postlogin/markets/movers/moverCalls';

/** Only what scores above 0 is on the list, the highest first. */
type Score = (quote: Quote, instrument: Instrument, market: Market) => number;

const SHOCKING_PERCENT = 4;
const SHOCKING_VOLUME = 1.5;

const pastRanges = new WeakMap<Instrument, PriceRange>();

/**
 * Reads the long history once per instrument and keeps the range. The callers test the year's high
 * or low first, so most lookups are avoided when few instruments reach it.
 */
function allTime(instrument: Instrument, market: Market): PriceRange {
  const range = pastRanges.get(instrument) ?? rangeOf(market.history(instrument, HISTORY_DAYS));
  pastRanges.set(instrument, range);
  return range;
}

const openInterestGain = ({ openInterest, previousOpenInterest }: Quote) =>
  openInterest / previousOpenInterest - 1;
const atYearHigh = ({ high, yearHigh }: Quote) => high >= yearHigh;
const atYearLow = ({ low, yearLow }: Quote) => low <= yearLow;

/** Those that pass, by the size of their move. */
const passing =
  (test: (...facts: Parameters<Score>) => boolean): Score =>
  (quote, ...others) =>
    test(quote, ...others) ? 1 + Math.abs(quote.changePercent) : 0;

/**
 * The lists built with `passing` score 1 plus the size of the move, so an instrument that
 * qualifies with no change at all still stays above 0.
 */
const SCORES: Record<MoverName, Score> = {
  topGainers: ({ changePercent }) => changePercent,
  topLosers: ({ changePercent }) => -changePercent,
  oiGainers: openInterestGain,
  // Turned round so that a fall counts: from 1000 to 900 gives -0.1, which scores 0.1.
  oiLosers: (quote) => -openInterestGain(quote),
  mostActiveByVolume: ({ volume }) => volume,
  mostActiveByValue: ({ volume, averagePrice }) => volume * averagePrice,
  allTimeHigh: passing((quote, ...where) => atYearHigh(quote) && quote.high >= allTime(...where).high),
  allTimeLow: passing((quote, ...where) => atYearLow(quote) && quote.low <= allTime(...where).low),
  upperCircuit: passing(({ lastPrice, upperCircuit }) => lastPrice === upperCircuit),
  lowerCircuit: passing(({ lastPrice, lowerCircuit }) => lastPrice === lowerCircuit),
  weeksHigh: passing(atYearHigh),
  weeksLow: passing(atYearLow),
  // A move of 6% either way scores 2; one of exactly 4% scores 0 and is left out.
  priceShockers: ({ changePercent }) => Math.abs(changePercent) - SHOCKING_PERCENT,
  volumeShockers: ({ volume }, instrument) => volume / usualVolume(instrument) - SHOCKING_VOLUME,
};

/**
 * The score is kept beside its instrument, so sorting needs no further quotes. Equal scores keep
 * their incoming order, and the caller's array is left as it was.
 */
export function ranked(market: Market, name: MoverName, instruments: readonly Instrument[]): Instrument[] {
  return instruments
    .map((instrument) => ({ instrument, score: SCORES[name](market.quote(instrument), instrument, market) }))
    .filter(({ score }) => score > 0)
    .sort((one, other) => other.score - one.score)
    .map(({ instrument }) => instrument);
}
