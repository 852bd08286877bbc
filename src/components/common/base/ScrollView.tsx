import type { Ref } from 'react';
import { ScrollView as NativeScrollView, type ScrollViewProps } from 'react-native';

/** Of everything that scrolls. */
export const SCROLL_DEFAULTS = {
  showsHorizontalScrollIndicator: false,
  showsVerticalScrollIndicator: false,
  // Otherwise the first tap on a button would only close the keyboard.
  keyboardShouldPersistTaps: 'handled',
} as const;

export function ScrollView({ ref, ...props }: ScrollViewProps & { ref?: Ref<NativeScrollView> }) {
  return <NativeScrollView ref={ref} {...SCROLL_DEFAULTS} {...props} />;
}
