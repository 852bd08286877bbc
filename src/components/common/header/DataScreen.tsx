import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { NavigationHeader } from '@/components/common/header/NavigationHeader';
import { goBack } from '@/services/navigation';

interface DataScreenProps {
  title: string;
  leave?: 'back' | 'close';
  /** A row of tabs follows, which has a line of its own. */
  tabbed?: boolean;
  children: ReactNode;
}

/** The frame of a screen that is only read: its header, and room for the phone's lower edge. */
export function DataScreen({ title, leave = 'close', tabbed, children }: DataScreenProps) {
  const { bottom } = useSafeAreaInsets();
  return (
    <View style={[styles.screen, { paddingBottom: bottom }]}>
      <NavigationHeader title={title} leave={leave} disableBorder={tabbed} onLeave={goBack} />
      {children}
    </View>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1 } });
