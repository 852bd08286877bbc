import { useCallback } from 'react';
import { useLatest } from '@/components/common/base/useLatest';
import { useWhileFocused } from './focus';

/** Runs each time this component's screen or page gets focus, but not when `onShown` changes. */
export function useOnShown(onShown: () => void): void {
  const latest = useLatest(onShown);
  useWhileFocused(useCallback(() => void latest.current(), []));
}
