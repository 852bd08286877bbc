import type { ViewProps } from 'react-native';
import Animated, { useReducedMotion } from 'react-native-reanimated';

/** Not `entering` animations: in a browser those would make a view visible on a hidden page. */
const WAYS = {
  fade: { animationName: { from: { opacity: 0 } } },
  slide: { animationName: { from: { transform: [{ translateY: '100%' }] } } },
} as const;

interface AppearingProps extends ViewProps {
  by?: keyof typeof WAYS;
  /** Milliseconds. */
  duration?: number;
}

/** Fades or slides in when it is mounted, unless the phone is asked for less motion. */
export function Appearing({ by = 'fade', duration = 300, style, ...props }: AppearingProps) {
  const still = useReducedMotion();
  return <Animated.View {...props} style={[style, !still && [WAYS[by], { animationDuration: duration }]]} />;
}
