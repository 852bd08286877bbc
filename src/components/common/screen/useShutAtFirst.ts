import { useEffect, useState } from 'react';

export const DOUBLE_TAP_TIME = 400;

/**
 * For buttons that appear where the client has just tapped: true while the second half of a double tap may land.
 * A button that stays mounted says when it is `outOfReach`; the time then counts from each return.
 */
export function useShutAtFirst(outOfReach = false): boolean {
  const [shut, setShut] = useState(true);
  useEffect(() => {
    if (outOfReach) return setShut(true);
    const timer = setTimeout(() => setShut(false), DOUBLE_TAP_TIME);
    return () => clearTimeout(timer);
  }, [outOfReach]);
  return shut || outOfReach;
}
