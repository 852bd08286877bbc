import { useCallback, useRef } from 'react';
import { type SpokenRole, speak } from '@/platform/screenReader';
import { useWhileFocused } from './focus';
import { useAppInSight } from './useAppInSight';

/**
 * Has a phone's screen reader say what has just appeared, or once the client returns to it. A `Text` whose role is
 * "alert" or "status" does this by itself. This is for several texts that belong together; for browsers, the view around
 * them needs such a role. The same text is only said again on another `occasion`.
 */
export function useSpoken(text: string | undefined, role: SpokenRole, occasion: unknown = text): void {
  const inSight = useAppInSight();
  const said = useRef<unknown>(undefined);
  useWhileFocused(
    useCallback(() => {
      if (!inSight || said.current === occasion) return;
      said.current = occasion;
      if (text) speak(text, role);
    }, [inSight, text, role, occasion]),
  );
}
