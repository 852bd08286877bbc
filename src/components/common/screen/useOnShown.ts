import { useCallback } from 'react';
import { useLatest } from '@/components/common/base/useLatest';
import { useWhileFocused } from './focus';

/** Runs each time the screen or page around this component comes into view, and not again for what changes there. */
export function useOnShown(onShown: () => void): void {
  const latest = useLatest(onShown);
  useWhileFocused(useCallback(() => void latest.current(), []));
}
