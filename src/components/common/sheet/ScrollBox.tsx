import type { ReactNode } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { ScrollView } from '@/components/common/base/ScrollView';

const KEEPS_TOUCH = { onStartShouldSetResponder: () => true, onResponderTerminationRequest: () => false };

/** A small box that scrolls inside a sheet. Without this, the sheet would take its touches on a phone. */
export function ScrollBox({ style, children }: { style?: StyleProp<ViewStyle>; children: ReactNode }) {
  return (
    <ScrollView nestedScrollEnabled style={style}>
      <View {...KEEPS_TOUCH}>{children}</View>
    </ScrollView>
  );
}
