import { type ReactNode, useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { GuardedPlace, tapGuard } from '@/components/common/base/tapGuard';
import { navigationRef } from '@/services/navigation';

const NOTES_TAPS = { onTouchStart: tapGuard.note, onMouseDown: tapGuard.note };

/**
 * Around the whole app: keeps the second half of a double tap from whatever the first has led to. The menu's button
 * lies where Close was, and the order pad's BUY where the quote's was.
 */
export function DoubleTapGuard({ children }: { children: ReactNode }) {
  useEffect(() => navigationRef.addListener('state', tapGuard.cover), []);
  return (
    <View style={styles.app} {...NOTES_TAPS}>
      {children}
      <GuardedPlace />
    </View>
  );
}

const styles = StyleSheet.create({ app: { flex: 1, overflow: 'hidden' } });
