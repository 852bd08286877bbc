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
