let latest = 0;

/** Tells when something was heard: what comes later has the larger one, also after the phone's clock was set back. */
export function nextMoment(): number {
  latest = Math.max(latest + 1, Date.now());
  return latest;
}
