import { useEffect } from 'react';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import Animated from 'react-native-reanimated';
import { useLatest } from '@/components/common/base/useLatest';

interface ProgressFillProps {
  /** Milliseconds, starting when it is mounted. */
  duration: number;
  onFull: () => void;
  style: StyleProp<ViewStyle>;
}

const GROW = { from: { width: '0%' }, to: { width: '100%' } } as const;

/** A countdown that fills its parent from the left. */
export function ProgressFill({ duration, onFull, style }: ProgressFillProps) {
  const latest = useLatest(onFull);
  useEffect(() => {
    const timer = setTimeout(() => latest.current(), duration);
    return () => clearTimeout(timer);
  }, [duration]);
  return (
    <Animated.View
      style={[
        styles.fill,
        style,
        { animationName: GROW, animationDuration: duration, animationTimingFunction: 'linear' },
      ]}
    />
  );
}

const styles = StyleSheet.create({
  fill: { position: 'absolute', left: 0, top: 0, bottom: 0, width: '100%', pointerEvents: 'none' },
});
