import { View, type ViewProps } from 'react-native';
import { useFooterLayout } from './useFooterLayout';

/** For buttons that are fixed at the bottom of a screen. Toasts are shown above it. */
export function Footer(props: Omit<ViewProps, 'onLayout'>) {
  return <View {...props} onLayout={useFooterLayout()} />;
}
