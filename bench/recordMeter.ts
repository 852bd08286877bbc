import type { Market } from '@sandbox/market/market';

/** Price records a second that the market has sent since. */
export function recordMeter(market: Market): () => number {
  const start = performance.now();
  let records = 0;
  const stop = market.onPrices((changed) => {
    records += changed.length;
  });
  return () => {
    stop();
    return Math.round((1_000 * records) / (performance.now() - start));
  };
}
