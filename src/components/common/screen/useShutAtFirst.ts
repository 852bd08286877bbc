import { useEffect, useState } from 'react';

export const DOUBLE_TAP_TIME = 400;

/** For buttons that appear where the client has just tapped: true while the second half of a double tap may land. */
export function useShutAtFirst(): boolean {
  const [shut, setShut] = useState(true);
  useEffect(() => {
    const timer = setTimeout(() => setShut(false), DOUBLE_TAP_TIME);
    return () => clearTimeout(timer);
  }, []);
  return shut;
}
