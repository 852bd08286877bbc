import { type RefObject, useCallback } from 'react';
import { type Scroller, scrollToStart } from '@/platform/scrolling';
import { useWhileFocused } from './focus';

/** Scrolls a list or page to its start whenever it gets focus, and whenever `content` changes. */
export function useScrollToStartOnFocus(
  scroller: RefObject<Scroller | null> | undefined,
  content?: unknown,
): void {
  useWhileFocused(
    // biome-ignore lint/correctness/useExhaustiveDependencies: other content is the reason to go back
    useCallback(() => (scroller?.current ? scrollToStart(scroller.current) : undefined), [scroller, content]),
  );
}
