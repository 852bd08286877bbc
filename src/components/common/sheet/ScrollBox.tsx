import type { ReactNode } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { ScrollView } from '@/components/common/base/ScrollView';

const KEEPS_TOUCH = { onStartShouldSetResponder: () => true, onResponderTerminationRequest: () => false };

/** A low box that scrolls by itself in a sheet. On a phone it couldn't while the sheet around it has the touch. */
export function ScrollBox({ style, children }: { style?: StyleProp<ViewStyle>; children: ReactNode }) {
  return (
    <ScrollView nestedScrollEnabled style={style}>
      <View {...KEEPS_TOUCH}>{children}</View>
    </ScrollView>
  );
}
