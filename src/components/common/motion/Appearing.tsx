import { useEffect, useRef } from 'react';
import { Animated, Easing, type ViewProps } from 'react-native';
import { useReducedMotion } from 'react-native-reanimated';
import { HAS_NATIVE_DRIVER } from '@/platform/nativeDriver';
import { heightPer } from '@/utils/sizes';

interface AppearingProps extends ViewProps {
  /** What slides comes from below the screen. */
  by?: 'fade' | 'slide' | 'none';
}

/** Milliseconds. */
const TIME = 300;
const easing = Easing.out(Easing.cubic);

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
      duration: TIME,
      easing,
      useNativeDriver: HAS_NATIVE_DRIVER,
    }).start();
  }, [still, progress]);

  const translateY = progress.interpolate({ inputRange: [0, 1], outputRange: [heightPer(100), 0] });
  const motion = by === 'fade' ? { opacity: progress } : { transform: [{ translateY }] };
  return <Animated.View {...props} style={[style, !still && motion]} />;
}
