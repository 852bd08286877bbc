import { createContext, useContext, useEffect, useLayoutEffect, useMemo, useRef, useState } from 'react';
import { Animated, Easing, type View } from 'react-native';
import { useReducedMotion } from 'react-native-reanimated';
import { HAS_NATIVE_DRIVER } from '@/platform/nativeDriver';

const TIME = 300;
const easing = Easing.inOut(Easing.ease);

/** The edge's way to its place, which is `from` points above where it starts. */
function wayFrom(from: number) {
  const lag = new Animated.Value(from);
  return { from, start: performance.now(), lag, against: Animated.multiply(lag, -1) };
}

/** How far it still has to go. The phone moves it without telling. */
const restOf = ({ from, start }: ReturnType<typeof wayFrom>) =>
  from * (1 - easing(Math.min((performance.now() - start) / TIME, 1)));

interface Heights {
  /** While rendering: the sheet still has the height of its old content. */
  note: () => void;
  /** Once it has that of the new one. */
  follow: () => void;
}

export const HeightsContext = createContext<Heights>({ note() {}, follow() {} });

/** For what can change a sheet's height by rendering: the sheet eases to it. */
export function useEasedHeight(ofSheet?: Heights): void {
  const around = useContext(HeightsContext);
  const { note, follow } = ofSheet ?? around;
  note();
  useLayoutEffect(follow);
}

/**
 * Eases an open sheet to the height of its new content. The layout has that height at once, with every button in its
 * place. Only the upper edge follows, so nothing can stay at a height that no longer fits.
 */
export function useSheetEdge(visible: boolean) {
  const frame = useRef<View>(null);
  // The first height is there at once.
  const isDrawn = useRef(false);
  const still = useReducedMotion();
  const [way, setWay] = useState(() => wayFrom(0));

  useLayoutEffect(() => {
    if (visible) setWay((last) => (restOf(last) === 0 ? last : wayFrom(0)));
    return () => {
      isDrawn.current = false;
    };
  }, [visible]);
  useEffect(() => {
    const { from, lag } = way;
    if (from === 0) return;
    Animated.timing(lag, { toValue: 0, duration: TIME, easing, useNativeDriver: HAS_NATIVE_DRIVER }).start();
  }, [way]);

  const heights = useMemo<Heights>(() => {
    const heightNow = () => frame.current?.offsetHeight ?? 0;
    let last: number | undefined;
    return {
      note() {
        last = isDrawn.current && !still ? heightNow() : undefined;
      },
      follow() {
        if (last === undefined) return;
        const change = heightNow() - last;
        last += change;
        if (change !== 0) setWay((before) => wayFrom(restOf(before) + change));
      },
    };
  }, [still]);
  useEasedHeight(heights);

  const onLayout = () => {
    isDrawn.current = true;
  };
  return { frame, onLayout, heights, ...way };
}
