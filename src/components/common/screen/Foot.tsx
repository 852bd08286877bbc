import { View, type ViewProps } from 'react-native';
import { useFoot } from './useFoot';

/** Holds buttons that are fixed at the foot of a screen, and reaches down to its edge: toasts stand above it. */
export function Foot(props: Omit<ViewProps, 'onLayout'>) {
  return <View {...props} onLayout={useFoot()} />;
}
