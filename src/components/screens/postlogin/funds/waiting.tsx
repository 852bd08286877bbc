import { useCallback, useEffect, useRef, useState } from 'react';

/** Milliseconds for which a button is hidden, because the message about its failure is shown there. */
export const BUTTON_AWAY = 3000;

/** A flag that is reset after some milliseconds. */
export function useBriefly(time: number): [raised: boolean, raise: () => void] {
  const [raised, setRaised] = useState(false);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);
  const raise = useCallback(() => {
    setRaised(true);
    clearTimeout(timer.current);
    timer.current = setTimeout(() => setRaised(false), time);
  }, [time]);
  return [raised, raise];
}
