import type { Ref } from 'react';
import { ScrollView as NativeScrollView, type ScrollViewProps } from 'react-native';

export function ScrollView({ ref, ...props }: ScrollViewProps & { ref?: Ref<NativeScrollView> }) {
  return (
    <NativeScrollView
      ref={ref}
      showsHorizontalScrollIndicator={false}
      showsVerticalScrollIndicator={false}
      {...props}
    />
  );
}
