import { useEffect, useState } from 'react';

/** Milliseconds after which a page shows what it has. */
const PATIENCE = 2000;

/**
 * Whether a page may begin to show its parts. It waits until all are there, since a late one would push the others away
 * under the client's finger, but not until a lost call times out.
 */
export function useBegun(isComplete: boolean): boolean {
  const [hasBegun, setBegun] = useState(false);
  if (!hasBegun && isComplete) setBegun(true);
  useEffect(() => {
    const timer = setTimeout(setBegun, PATIENCE, true);
    return () => clearTimeout(timer);
  }, []);
  return hasBegun;
}
