import { type RefObject, useCallback, useRef } from 'react';
import { useWhileFocused } from './focus';

/** Whether the client sees this component, for what ends later than it began. */
export function useInView(): RefObject<boolean> {
  const inView = useRef(false);
  useWhileFocused(
    useCallback(() => {
      inView.current = true;
      return () => {
        inView.current = false;
      };
    }, []),
  );
  return inView;
}

/**
 * Runs what follows from an answer: at once while the client sees this component, else when they come back to it.
 * Of several that wait, the last counts.
 */
export function useWhenInView(): (action: () => void) => void {
  const inView = useInView();
  const waiting = useRef<() => void>(undefined);
  useWhileFocused(
    useCallback(() => {
      const action = waiting.current;
      waiting.current = undefined;
      action?.();
    }, []),
  );
  return useCallback(
    (action) => {
      if (inView.current) action();
      else waiting.current = action;
    },
    [inView],
  );
}
