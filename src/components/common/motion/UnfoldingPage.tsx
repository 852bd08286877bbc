import { createContext, type ReactNode, useCallback, useContext, useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Shield, tapGuard } from '@/components/common/base/tapGuard';

/** Milliseconds. */
export const UNFOLDING = 300;

/** Milliseconds from a press to the next one that can be aimed at what has moved. No double tap takes as long. */
const AIMING_TIME = 410;

/** Milliseconds in which a slow second tap still comes, although something else is under the finger by now. */
const NOTICING_TIME = 600;

interface Movement {
  /** In points: where on the screen the moving part begins. */
  top?: number;
  /** In points: how much shorter the page gets. */
  loss?: number;
  /** The page is scrolled to its end. */
  toEnd?: boolean;
}

const GuardContext = createContext<(movement: Movement) => void>(() => {});

/** To be called when what is below a control begins to move. */
export const useGuardMoving = () => useContext(GuardContext);

const STILL = { top: Number.POSITIVE_INFINITY, losses: {} as Record<number, number>, scrolls: false };

/**
 * Wraps the content of a scroll view in which something unfolds. What moves takes no touch, since that was aimed at what
 * stood there before. What stands still does, and the page can be scrolled.
 */
export function UnfoldingPage({ children }: { children: ReactNode }) {
  const page = useRef<View>(null);
  const [moving, setMoving] = useState(STILL);
  useEffect(() => {
    if (moving === STILL) return;
    if (moving.scrolls) {
      tapGuard.shieldLastTap();
      tapGuard.endAfter(NOTICING_TIME);
    }
    const left = tapGuard.pressedAt + AIMING_TIME - performance.now();
    const timer = setTimeout(() => setMoving(STILL), Math.max(left, UNFOLDING));
    return () => clearTimeout(timer);
  }, [moving]);
  const guard = useCallback(({ top = STILL.top, loss = 0, toEnd }: Movement) => {
    const content = page.current?.getBoundingClientRect();
    const window = page.current?.parentElement?.parentElement?.getBoundingClientRect();
    if (!content || !window) return;
    const place = top - content.top;
    setMoving((others) => {
      // Several parts may move together. Those side by side fold as one, and what is pressed again moves anew.
      const losses = { ...others.losses, [Math.round(place)]: loss };
      const lost = Object.values(losses).reduce((sum, each) => sum + each);
      const below = Math.round(content.bottom - lost - window.bottom);
      // A page that gets too short for its place scrolls back. Then all of it moves.
      const scrolls = toEnd ? below > 0 : below < 0 && content.top < window.top;
      return { top: scrolls ? 0 : Math.min(others.top, place), losses, scrolls };
    });
  }, []);
  return (
    <GuardContext value={guard}>
      {children}
      <View ref={page} style={styles.page} />
      {moving !== STILL && <Shield style={[styles.cover, { top: moving.top }]} />}
    </GuardContext>
  );
}

const styles = StyleSheet.create({
  page: { position: 'absolute', top: 0, bottom: 0 },
  cover: { position: 'absolute', left: 0, right: 0, bottom: 0 },
});
