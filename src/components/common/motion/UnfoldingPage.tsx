import { createContext, type ReactNode, useCallback, useContext, useEffect, useRef, useState } from 'react';
import { type HostInstance, StyleSheet, View } from 'react-native';
import { Shield } from '@/components/common/base/tapGuard';
import { frameOf } from '@/platform/frameOf';

/** Milliseconds from a press: what has moved stands still by then, and the client has seen where. */
const AIMING_TIME = 500;

/** The part of what was pressed that can be pressed again. */
const CONTROL_HEIGHT = 44;

/** Both in points: where on the screen the moving part begins, and how much shorter the page gets. */
type Guard = (top: number, loss: number) => void;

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
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);
  const end = useRef(0);
  // A touch that it blocks may prolong it, but never shortens it.
  const endAfter = useCallback((time: number) => {
    const now = performance.now();
    end.current = Math.max(end.current, now + time);
    clearTimeout(timer.current);
    timer.current = setTimeout(() => setMoving(undefined), end.current - now);
  }, []);
  const guard = useCallback<Guard>(
    (top, loss) => {
      const content = frameOf(page.current);
      const window = frameOf(page.current?.parentElement?.parentElement as HostInstance | null);
      // A page that gets too short for its place scrolls back, and what was above comes under the finger.
      const isScrolled = content.top < window.top;
      const scrollsBack = isScrolled && content.top + content.height - loss < window.top + window.height;
      setMoving({ top: top - content.top, isAll: scrollsBack });
      endAfter(AIMING_TIME);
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
