import { useEffect, useRef } from 'react';
import { Animated, Easing, type ViewProps } from 'react-native';
import { useReducedMotion } from 'react-native-reanimated';
import { HAS_NATIVE_DRIVER } from '@/platform/nativeDriver';
import { heightPer, widthPer } from '@/utils/sizes';

interface AppearingProps extends ViewProps {
  /** What slides comes from below the screen, and what is pushed from the right, as a new screen does. */
  by?: 'fade' | 'slide' | 'push' | 'none';
}

const EASED = { duration: 300, easing: Easing.out(Easing.cubic) };
const PUSHED = { duration: 250, easing: Easing.linear };

/**
 * Fades or slides in when it is mounted, unless the phone is asked for less motion. Not by Reanimated, whose animations
 * begin after a phone has drawn the view in its place once.
 */
export function Appearing({ by = 'fade', style, ...props }: AppearingProps) {
  const still = useReducedMotion() || by === 'none';
  const progress = useRef(new Animated.Value(still ? 1 : 0)).current;
  useEffect(() => {
    if (still) return;
    Animated.timing(progress, {
      toValue: 1,
      ...(by === 'push' ? PUSHED : EASED),
      useNativeDriver: HAS_NATIVE_DRIVER,
    }).start();
  }, [still, progress, by]);

  const from = (distance: number) => progress.interpolate({ inputRange: [0, 1], outputRange: [distance, 0] });
  const motion = {
    fade: { opacity: progress },
    slide: { transform: [{ translateY: from(heightPer(100)) }] },
    push: { transform: [{ translateX: from(widthPer(100)) }] },
    none: undefined,
  };
  return <Animated.View {...props} style={[style, !still && motion[by]]} />;
}
