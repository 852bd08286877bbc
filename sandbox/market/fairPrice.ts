import type { Contract } from './contracts';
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
  for (let wave = 0; wave < 7; wave++) {
    const position = seconds / (16_384 / 4 ** wave);
    const start = Math.floor(position);
    const along = position - start;
    const from = randomAt(seed + wave, start);
    const to = randomAt(seed + wave, start + 1);
    value += height * (2 * (from + (to - from) * along * along * (3 - 2 * along)) - 1);
    height /= 2;
  }
  return value;
}

/** Percent that the whole stock market usually moves in a day. */
const MARKET_SWING = 0.5;

function spotPrice({ type, symbol, price, swing }: Listing, seed: number, seconds: number): number {
  const together = type === 'STK' || type === 'IDX' ? MARKET_SWING * wander(seed, seconds) : 0;
  const alone = swing * wander(seedFor(seed, symbol), seconds);
  return price * (1 + (together + alone) / 100);
}

/** What a contract is worth while its underlying trades at `spot`. */
function contractPrice(contract: Contract, spot: number): number {
  const forward = spot * (1 + 0.005 * contract.month);
  if (contract.strike === undefined) return forward;
  const gain = contract.right === 'PE' ? contract.strike - forward : forward - contract.strike;
  const uncertainty = 0.02 * spot * Math.sqrt(contract.month);
  return uncertainty * Math.log1p(Math.exp(gain / uncertainty));
}

export function closingPrice({ underlying, contract }: Instrument): number {
  return contract ? contractPrice(contract, underlying.price) : underlying.price;
}

/** What the instrument is worth so many seconds after the opening: one company costs the same wherever it trades. */
export function fairPrice({ underlying, contract }: Instrument, seed: number, seconds: number): number {
  const spot = spotPrice(underlying, seed, seconds);
  return contract ? contractPrice(contract, spot) : spot;
}
