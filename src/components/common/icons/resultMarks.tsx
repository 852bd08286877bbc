import Animated, { type CSSAnimationProperties, useReducedMotion } from 'react-native-reanimated';
import { Circle, Path } from 'react-native-svg';
import { Canvas, type Drawing, Stamp } from './drawing';

const SIGNS = {
  tick: 'm7.9 12.3 2.8 2.8 5.5-5.9',
  cross: 'm9 9 6 6M15 9l-6 6',
  clock: 'M12 7.5v4.7l3 1.8',
};

export const resultMark =
  (sign: keyof typeof SIGNS): Drawing =>
  (props) => (
    <Stamp {...props} sign={SIGNS[sign]} strokeWidth={1.7}>
      <Circle cx={12} cy={12} r={12} fillOpacity={0.18} />
      <Circle cx={12} cy={12} r={9} />
    </Stamp>
  );

export const Arc: Drawing = (props) => (
  <Canvas {...props} strokeWidth={2}>
    <Circle cx={12} cy={12} r={10} strokeOpacity={0.18} />
    <Path d="M12 2a10 10 0 0 1 10 10" />
  </Canvas>
);

const animated =
  (Still: Drawing, animation: CSSAnimationProperties): Drawing =>
  ({ style, width, height, ...props }) => (
    <Animated.View style={[{ width, height }, style, animation]}>
      <Still {...props} width={width} height={height} />
    </Animated.View>
  );

export const spinning = (Still: Drawing) =>
  animated(Still, {
    animationName: { to: { transform: [{ rotate: '360deg' }] } },
    animationDuration: 900,
    animationTimingFunction: 'linear',
    animationIterationCount: 'infinite',
  });

export const popping = (Still: Drawing): Drawing => {
  const Popping = animated(Still, {
    animationName: {
      from: { opacity: 0, transform: [{ scale: 0.3 }] },
      '60%': { opacity: 1, transform: [{ scale: 1.12 }] },
      to: { opacity: 1, transform: [{ scale: 1 }] },
    },
    animationDuration: 500,
    animationTimingFunction: 'ease-out',
  });
  return function Mark(props) {
    return useReducedMotion() ? <Still {...props} /> : <Popping {...props} />;
  };
};
