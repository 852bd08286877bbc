import { useIsFocused } from '@react-navigation/native';
import { useLayoutEffect, useState } from 'react';
import { useLatest } from '@/components/common/base/useLatest';
import { useIsPageHidden } from './focus';

const leaving = new Set<() => void>();

/** For the stacks: the screen that has the focus has slid in. */
export function hideOthers(): void {
  for (const hide of leaving) {
    leaving.delete(hide);
    hide();
  }
}

/**
 * Whether another screen or page hides this one. Unlike the focus, this changes only after the transition, until which
 * the client still sees what they leave. `onLeft` runs then, or when they return earlier.
 */
export function useCovered(onLeft: () => void): boolean {
  const focused = useIsFocused();
  const isPageHidden = useIsPageHidden();
  const [covered, setCovered] = useState(false);
  const latest = useLatest(onLeft);
  useLayoutEffect(() => {
    if (focused) return;
    const hide = () => {
      setCovered(true);
      latest.current();
    };
    if (isPageHidden) hide();
    else leaving.add(hide);
    return () => {
      setCovered(false);
      if (leaving.delete(hide)) latest.current();
    };
  }, [focused, isPageHidden]);
  return covered;
}
