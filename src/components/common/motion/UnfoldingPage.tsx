import { createContext, type ReactNode, useCallback, useContext, useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Shield, tapGuard } from '@/components/common/base/tapGuard';

/** Milliseconds. */
export const UNFOLDING = 300;

/** Milliseconds from a press to the next one that can be aimed at what has moved. No double tap takes as long. */
const AIMING_TIME = 410;

/** Both in points: where on the screen the moving part begins, and how much shorter the page gets. */
type Guard = (top: number, loss: number) => void;

const GuardContext = createContext<Guard>(() => {});

/** To be called when what is below a control begins to move. If the page scrolls by itself, all of it does. */
export const useGuardMoving = (): Guard => useContext(GuardContext);

const STILL = { top: Number.POSITIVE_INFINITY, loss: 0, scrolls: false };

/**
 * Wraps the content of a scroll view in which something unfolds. What moves takes no touch, since that was aimed at what
 * stood there before. What stands still does, and the page can be scrolled.
 */
export function UnfoldingPage({ children }: { children: ReactNode }) {
  const page = useRef<View>(null);
  const [moving, setMoving] = useState(STILL);
  useEffect(() => {
    if (moving === STILL) return;
    // Whoever goes on tapping there would press what comes under the finger.
    if (moving.scrolls) tapGuard.shieldLastTap();
    const left = tapGuard.pressedAt + AIMING_TIME - performance.now();
    const timer = setTimeout(() => setMoving(STILL), Math.max(left, UNFOLDING));
    return () => clearTimeout(timer);
  }, [moving]);
  const guard = useCallback<Guard>((top, loss) => {
    const content = page.current?.getBoundingClientRect();
    const window = page.current?.parentElement?.parentElement?.getBoundingClientRect();
    if (!content || !window) return;
    // Several parts may move together.
    setMoving((others) => {
      const lost = others.loss + loss;
      // A page that gets too short for its place scrolls back.
      const scrollsBack = lost > 0 && content.top < window.top && content.bottom - lost < window.bottom;
      const scrolls = scrollsBack || top <= window.top;
      return { top: scrolls ? 0 : Math.min(others.top, top - content.top), loss: lost, scrolls };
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
