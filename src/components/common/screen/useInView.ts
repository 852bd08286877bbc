import { type RefObject, useCallback, useRef } from 'react';
import { onAppStateChange } from '@/platform/appState';
import { useWhileFocused } from './focus';

/** Whether the client still sees this component, for use after an await. */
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
 * Runs an action now if the client sees this component, or else when they return to it. Only the latest waiting action
 * runs.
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

/** Returns `onLeave` for `sendWrite`. On the way to the background counts as left, since nothing may run there. */
export function useOnLeave(): (listener: () => void) => () => void {
  const listeners = useRef(new Set<() => void>());
  useWhileFocused(
    useCallback(() => {
      const leave = () => {
        for (const listener of [...listeners.current]) listener();
      };
      const stop = onAppStateChange((state) => state === 'background' && leave());
      return () => {
        stop();
        leave();
      };
    }, []),
  );
  return useCallback((listener) => {
    const { current } = listeners;
    current.add(listener);
    return () => void current.delete(listener);
  }, []);
}
