import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { NavigationHeader } from '@/components/common/header/NavigationHeader';
import { goBack } from '@/services/navigation';

interface DataScreenProps {
  title: string;
  /** A row of tabs follows, which has a line of its own. */
  tabbed?: boolean;
  children: ReactNode;
}

export function DataScreen({ title, tabbed, children }: DataScreenProps) {
  const { bottom } = useSafeAreaInsets();
  return (
    <View style={[styles.screen, { paddingBottom: bottom }]}>
      <NavigationHeader title={title} leave="close" disableBorder={tabbed} onLeave={goBack} />
      {children}
    </View>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1 } });
