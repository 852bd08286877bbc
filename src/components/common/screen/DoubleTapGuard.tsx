import { type ReactNode, useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { TapShield, tapGuard } from '@/components/common/base/tapGuard';
import { hearTouches } from '@/platform/presses';
import { navigationRef } from '@/services/navigation';

const RECORDS_TAPS = hearTouches(tapGuard.recordTap);

/**
 * Wraps the whole app. Keeps the second half of a double tap from pressing what the first has opened: the order pad's
 * BUY is where the quote's was.
 */
export function DoubleTapGuard({ children }: { children: ReactNode }) {
  useEffect(() => navigationRef.addListener('state', tapGuard.shieldLastTap), []);
  return (
    <View style={styles.app} {...RECORDS_TAPS}>
      {children}
      <TapShield />
    </View>
  );
}

const styles = StyleSheet.create({ app: { flex: 1, overflow: 'hidden' } });
