import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { NavigationHeader } from '@/components/common/header/NavigationHeader';
import { goBack } from '@/services/navigation';

interface DataScreenProps {
  title: string;
  leave?: 'back' | 'close';
  /** Without a border, because a row of tabs with its own follows. */
  tabbed?: boolean;
  children: ReactNode;
}

/** The layout of a screen without a form: a header, and room for the phone's navigation bar. */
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
