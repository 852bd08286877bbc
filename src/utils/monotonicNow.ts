let latest = 0;

/** Milliseconds like `Date.now()`, but each call returns a larger number, even after the phone's clock was set back. */
export function monotonicNow(): number {
  latest = Math.max(latest + 1, Date.now());
  return latest;
}
