import type { Instrument } from './instruments';
import type { Listing } from './listings';
import { randomAt, seedFor } from './random';

/**
 * A line that wanders round 0 like a price does, mostly between -1 and 1: slow waves with ever smaller, faster ones
 * on them. It can be read at any moment, so nobody has to follow it.
 */
function wander(seed: number, seconds: number): number {
  let value = 0;
  let height = 1.5;
  let length = 16_384;
  for (let wave = 0; wave < 7; wave++) {
    const position = seconds / length;
    const start = Math.floor(position);
    const along = position - start;
    const from = randomAt(seed + wave, start);
    const to = randomAt(seed + wave, start + 1);
    value += height * (2 * (from + (to - from) * along * along * (3 - 2 * along)) - 1);
    height /= 2;
    length /= 4;
  }
  return value;
}

/** Percent that the whole stock market usually moves in a day. */
const MARKET_SWING = 0.5;

function spotPrice({ type, symbol, price, swing, gap = 0 }: Listing, seed: number, seconds: number): number {
  const together = type === 'STK' || type === 'IDX' ? MARKET_SWING * wander(seed, seconds) : 0;
  const alone = swing * wander(seedFor(seed, symbol), seconds);
  return price * (1 + (gap + together + alone) / 100);
}

/** What the instrument is worth while its underlying trades at `spot`. */
export function priceAtSpot({ contract, underlying, priceTick }: Instrument, spot: number): number {
  if (!contract) return spot;
  const forward = spot * (1 + 0.005 * contract.month);
  if (contract.strike === undefined) return forward;
  const gain = contract.right === 'PE' ? contract.strike - forward : forward - contract.strike;
  const uncertainty = (underlying.type === 'CUR' ? 0.006 : 0.02) * spot * Math.sqrt(contract.month);
  return Math.max(priceTick, uncertainty * Math.log1p(Math.exp(gain / uncertainty)));
}

export function closingPrice(instrument: Instrument): number {
  return priceAtSpot(instrument, instrument.underlying.price);
}

/** What the instrument is worth so many seconds after the opening: one company costs the same wherever it trades. */
export function fairPrice(instrument: Instrument, seed: number, seconds: number): number {
  return priceAtSpot(instrument, spotPrice(instrument.underlying, seed, seconds));
}
