import { useLayoutEffect, useRef } from 'react';
import { Animated, type EasingFunction } from 'react-native';
import { useReducedMotion } from 'react-native-reanimated';
import { useLatest } from '@/components/common/base/useLatest';

interface EasedOptions {
  /** By default it eases in and out. */
  easing?: EasingFunction;
  /** Called when the value has reached its target, but not if it turns round on the way. */
  onEnd?: () => void;
  /** A value that outlives the component. By default it has its own, which starts at the first target. */
  value?: Animated.Value;
}

/**
 * A value that moves to each new target within `duration` milliseconds, from wherever it is. If the phone is asked for
 * less motion, it is there at once.
 */
export function useEased(target: number, duration: number, options: EasedOptions = {}): Animated.Value {
  const { easing, onEnd } = options;
  const own = useRef(new Animated.Value(target)).current;
  const value = options.value ?? own;
  const still = useReducedMotion();
  const latest = useLatest(onEnd);
  useLayoutEffect(() => {
    Animated.timing(value, {
      toValue: target,
      duration: still ? 0 : duration,
      easing,
      useNativeDriver: false,
    }).start(({ finished }) => finished && latest.current?.());
  }, [value, target, duration, easing, still]);
  return value;
}
