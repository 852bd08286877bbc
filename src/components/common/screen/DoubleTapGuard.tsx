import { type ReactNode, useEffect, useSyncExternalStore } from 'react';
import { type GestureResponderEvent, StyleSheet, View } from 'react-native';
import { TapShield } from '@/components/common/sheet/TapShield';
import { navigationRef } from '@/services/navigation';

/** How far from the first half of a double tap the second may land. */
const REACH = 32;

interface Spot {
  left: number;
  top: number;
}

let lastTap: Spot | undefined;
/** The last tap before the screens changed. */
let leadingTap: Spot | undefined;

function noteTap({ nativeEvent }: GestureResponderEvent): void {
  const [touch] = nativeEvent.changedTouches;
  if (touch) lastTap = { left: touch.pageX - REACH, top: touch.pageY - REACH };
}

const listeners = new Set<() => void>();

function subscribe(listener: () => void): () => void {
  listeners.add(listener);
  return () => void listeners.delete(listener);
}

function guardLastTap(): void {
  leadingTap = lastTap;
  for (const listener of listeners) listener();
}

/** For a window that fills the screen: to the client, closing it is a change of screens too. */
export function useTapGuardOnClose(open = true): void {
  useEffect(() => (open ? guardLastTap : undefined), [open]);
}

/**
 * Keeps the second half of a double tap from the screen that the first has led to: the menu's button lies where
 * Close was, and the order pad's BUY where the quote's was. The rest of that screen takes touches at once.
 */
export function DoubleTapGuard({ children }: { children: ReactNode }) {
  useEffect(() => navigationRef.addListener('state', guardLastTap), []);
  const spot = useSyncExternalStore(subscribe, () => leadingTap);
  return (
    <View style={styles.app} onTouchEnd={noteTap}>
      {children}
      {spot && (
        <View style={[styles.spot, spot]}>
          <TapShield subject={spot} />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  app: { flex: 1, overflow: 'hidden' },
  spot: { position: 'absolute', width: 2 * REACH, height: 2 * REACH, pointerEvents: 'box-none' },
});
