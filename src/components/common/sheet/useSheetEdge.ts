import { createContext, useCallback, useContext, useEffect, useLayoutEffect, useRef, useState } from 'react';
import { Animated, Easing, type View } from 'react-native';
import { useReducedMotion } from 'react-native-reanimated';
import { HAS_NATIVE_DRIVER } from '@/platform/nativeDriver';

const TIME = 300;
const easing = Easing.inOut(Easing.ease);

interface Way {
  /** The edge starts so many points below its place. */
  from: number;
  /** Undefined until it has been drawn there. */
  start?: number;
  lag: Animated.Value;
  against: Animated.AnimatedMultiplication<number>;
}

function wayFrom(from: number): Way {
  const lag = new Animated.Value(from);
  return { from, lag, against: Animated.multiply(lag, -1) };
}

/** How far it still has to go. The phone moves it without telling. */
const restOf = ({ from, start = performance.now() }: Way) =>
  from * (1 - easing(Math.min((performance.now() - start) / TIME, 1)));

/** To be called when the layout may have changed. */
type Follow = () => void;

export const SheetEdgeContext = createContext<Follow>(() => {});

/** For what can change the height of the sheet around it by rendering: the sheet eases to it. */
export function useEasedHeight(): void {
  useLayoutEffect(useContext(SheetEdgeContext));
}

/**
 * Eases an open sheet to the height of its new content. The layout has that height at once, with every button in its
 * place. Only the upper edge follows, so nothing can stay at a height that no longer fits.
 */
export function useSheetEdge(visible: boolean) {
  const frame = useRef<View>(null);
  // Undefined until it has been drawn: the first height is there at once.
  const height = useRef<number>(undefined);
  const still = useReducedMotion();
  const [way, setWay] = useState(() => wayFrom(0));

  useLayoutEffect(() => {
    // A sheet that closes on the way leaves its edge there.
    if (visible) setWay((last) => (last.from === 0 ? last : wayFrom(0)));
    return () => {
      height.current = undefined;
    };
  }, [visible]);
  useEffect(() => {
    const { from, lag } = way;
    if (from === 0) return;
    way.start = performance.now();
    Animated.timing(lag, { toValue: 0, duration: TIME, easing, useNativeDriver: HAS_NATIVE_DRIVER }).start();
  }, [way]);

  const onLayout = () => {
    height.current = frame.current?.offsetHeight;
  };
  const follow = useCallback(() => {
    // Without the transform that moves the edge: with it, the height would come out different at each drawing.
    const now = frame.current?.offsetHeight;
    if (height.current === undefined || now === undefined) return;
    const change = now - height.current;
    height.current = now;
    if (change !== 0 && !still) setWay((before) => wayFrom(restOf(before) + change));
  }, [still]);
  useLayoutEffect(follow);
  return { frame, onLayout, follow, ...way };
}
