import { useCallback, useRef } from 'react';
import { useWhileFocused } from '@/components/common/screen/focus';

/** Each time the tab comes into view, and not again for an exchange that is chosen meanwhile. */
export function useOnShown(onShown: () => void): void {
  const latest = useRef(onShown);
  latest.current = onShown;
  useWhileFocused(useCallback(() => void latest.current(), []));
}
