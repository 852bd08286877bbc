import { createContext, type ReactNode, useCallback, useContext, useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { DOUBLE_TAP_TIME, Shield } from '@/components/common/base/tapGuard';

/** The part of what was pressed that can be pressed again. */
const CONTROL_HEIGHT = 44;

/** Both in points: where on the screen the moving part begins, and how much shorter the page gets. */
type Guard = (top: number, loss: number) => void;

const NOTHING = { top: Number.POSITIVE_INFINITY, loss: 0 };

const GuardContext = createContext<Guard>(() => {});

/** To be called when what is below a control begins to move. */
export const useGuardMoving = (): Guard => useContext(GuardContext);

/**
 * Wraps the content of a scroll view in which something unfolds. A touch that was aimed at what stood there before does
 * nothing, while what was pressed can be pressed again, and the page can be scrolled.
 */
export function UnfoldingPage({ children }: { children: ReactNode }) {
  const [moving, setMoving] = useState<{ top: number; isAll: boolean }>();
  const page = useRef<View>(null);
  // Several parts may move together.
  const sum = useRef(NOTHING);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const endsAt = useRef(0);
  useEffect(() => () => clearTimeout(timer.current), []);
  // A touch that it blocks may prolong it, but never shortens it.
  const endAfter = useCallback((time: number) => {
    const now = performance.now();
    endsAt.current = Math.max(endsAt.current, now + time);
    clearTimeout(timer.current);
    timer.current = setTimeout(() => {
      sum.current = NOTHING;
      setMoving(undefined);
    }, endsAt.current - now);
  }, []);
  const guard = useCallback<Guard>(
    (top, loss) => {
      const content = page.current?.getBoundingClientRect();
      const window = page.current?.parentElement?.parentElement?.getBoundingClientRect();
      if (!content || !window) return;
      sum.current = {
        top: Math.min(sum.current.top, top - content.top),
        loss: sum.current.loss + loss,
      };
      // A page that gets too short for its place scrolls back, and what was above comes under the finger.
      const isScrolled = content.top < window.top;
      const end = content.top + content.height - sum.current.loss;
      setMoving({ top: sum.current.top, isAll: isScrolled && end < window.top + window.height });
      // By then, what has moved stands still.
      endAfter(DOUBLE_TAP_TIME);
    },
    [endAfter],
  );
  return (
    <GuardContext value={guard}>
      {children}
      <View ref={page} style={styles.page} />
      {moving && <Shield style={[styles.cover, { top: moving.top, bottom: 0 }]} endAfter={endAfter} />}
      {moving?.isAll && (
        <Shield style={[styles.cover, { top: 0, height: moving.top - CONTROL_HEIGHT }]} endAfter={endAfter} />
      )}
    </GuardContext>
  );
}

const styles = StyleSheet.create({
  page: { position: 'absolute', top: 0, bottom: 0 },
  cover: { position: 'absolute', left: 0, right: 0 },
});
