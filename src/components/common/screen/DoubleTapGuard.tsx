import { type ReactNode, useEffect, useSyncExternalStore } from 'react';
import { type GestureResponderEvent, StyleSheet, View } from 'react-native';
import { TapShield } from '@/components/common/sheet/TapShield';
import { navigationRef } from '@/services/navigation';
import { Observable } from '@/utils/Observable';

/** How far from the first half of a double tap the second may land. */
const REACH = 32;

interface Spot {
  left: number;
  top: number;
}

/** The last tap before the screens changed. */
class LeadingTap extends Observable<Spot | undefined> {
  private lastTap: Spot | undefined;

  readonly note = ({ nativeEvent }: GestureResponderEvent): void => {
    const [touch] = nativeEvent.changedTouches;
    if (touch) this.lastTap = { left: touch.pageX - REACH, top: touch.pageY - REACH };
  };

  readonly guard = (): void => this.show(this.lastTap);
}

const leadingTap = new LeadingTap(undefined);

/** For a window that fills the screen: to the client, closing it is a change of screens too. */
export function useTapGuardOnClose(open = true): void {
  useEffect(() => (open ? leadingTap.guard : undefined), [open]);
}

/**
 * Keeps the second half of a double tap from the screen that the first has led to: the menu's button lies where
 * Close was, and the order pad's BUY where the quote's was. The rest of that screen takes touches at once.
 */
export function DoubleTapGuard({ children }: { children: ReactNode }) {
  useEffect(() => navigationRef.addListener('state', leadingTap.guard), []);
  const spot = useSyncExternalStore(leadingTap.subscribe, leadingTap.getSnapshot);
  return (
    <View style={styles.app} onTouchEnd={leadingTap.note}>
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
