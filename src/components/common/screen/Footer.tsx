import { View, type ViewProps } from 'react-native';
import { useFooterLayout } from './useFooterLayout';

/** Holds buttons that are fixed at the bottom of a screen, and reaches down to its edge: toasts stand above it. */
export function Footer(props: Omit<ViewProps, 'onLayout'>) {
  return <View {...props} onLayout={useFooterLayout()} />;
}
