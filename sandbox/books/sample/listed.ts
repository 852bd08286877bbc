/*
 * Looks up sample instruments by symbol and throws if there is none, so callers needn't handle
 * undefined.
 */
import type { Instrument, Market } from '@sandbox/market/market';

export function shareOf(market: Market, symbol: string): Instrument {
  return listed(market, symbol, 'equity');
}

/** The one that expires next. */
export function futureOf(market: Market, symbol: string): Instrument {
  return listed(market, symbol, 'future');
}

export function optionOf(market: Market, symbol: string): Instrument {
  // Takes the middle call: index 4 of 9. An empty list gives undefined and so throws.
  const calls = market
    .contracts(futureOf(market, symbol))
    .filter(({ contract }) => contract?.month === 1 && contract.right === 'CE');
  return calls[Math.floor(calls.length / 2)] ?? missing(symbol);
}

function listed(market: Market, symbol: string, kind: Instrument['kind']): Instrument {
  // Returns the first match, so `futureOf` relies on the market listing the nearest expiry first.
  return (
    market.instruments.find((each) => each.kind === kind && each.underlying.symbol === symbol) ??
    missing(symbol)
  );
}

function missing(symbol: string): never {
  throw new Error(`The market has no ${symbol}`);
}
