import { type RefObject, useCallback } from 'react';
import { rewind, type Scroller } from '@/platform/scrolling';
import { useWhileFocused } from './focus';

/** A list or page begins at its start with each visit, and with each new `content` where one is named. */
export function useRewindOnFocus(scroller: RefObject<Scroller | null> | undefined, content?: unknown): void {
  useWhileFocused(
    // biome-ignore lint/correctness/useExhaustiveDependencies: other content is the reason to go back
    useCallback(() => (scroller?.current ? rewind(scroller.current) : undefined), [scroller, content]),
  );
}
