import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { NavigationHeader } from '@/components/common/header/NavigationHeader';
import { goBack } from '@/services/navigation';

interface CompanyScreenProps {
  subject: string;
  company: string | undefined;
  leave?: 'back' | 'close';
  /** A row of tabs follows, which has a line of its own. */
  tabbed?: boolean;
  children: ReactNode;
}

/** The frame of the screens behind a quote. */
export function CompanyScreen({
  subject,
  company = '',
  leave = 'close',
  tabbed,
  children,
}: CompanyScreenProps) {
  const { bottom } = useSafeAreaInsets();
  return (
    <View style={[styles.screen, { paddingBottom: bottom }]}>
      <NavigationHeader
        title={`${subject} - ${company}`}
        leave={leave}
        disableBorder={tabbed}
        onLeave={goBack}
      />
      {children}
    </View>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1 } });
