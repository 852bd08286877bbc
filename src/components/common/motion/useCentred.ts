import { type ComponentRef, useCallback, useEffect, useRef, useState } from 'react';
import type { LayoutChangeEvent, LayoutRectangle } from 'react-native';
import { useReducedMotion } from 'react-native-reanimated';
import type { ScrollView } from '@/components/common/base/ScrollView';
import { tapGuard } from '@/components/common/base/tapGuard';
import { SCROLLS_ONLY_ITS_WAY } from '@/platform/scrolling';

/**
 * For a row of choices that may be too long: scrolls the chosen one to the middle. Returns what the row's scroll view
 * needs, and each choice.
 */
export function useCentred<Key>(chosen: Key) {
  const scroller = useRef<ComponentRef<typeof ScrollView>>(null);
  const places = useRef(new Map<Key, LayoutRectangle>());
  const widths = useRef({ room: 0, row: 0 });
  const [scrolls, setScrolls] = useState(false);
  const still = useReducedMotion();
  const centre = useCallback(
    (animated: boolean) => {
      const place = places.current.get(chosen);
      const { room } = widths.current;
      if (place && room)
        scroller.current?.scrollTo({ x: Math.max(0, place.x + (place.width - room) / 2), animated });
    },
    [chosen],
  );
  useEffect(() => {
    // Otherwise the second half of a double tap would choose what comes under the finger.
    if (widths.current.row > widths.current.room) tapGuard.shieldLastTap();
    centre(!still);
  }, [centre, still]);
  const measure = (measured: Partial<typeof widths.current>) => {
    Object.assign(widths.current, measured);
    setScrolls(widths.current.row > widths.current.room);
    centre(false);
  };
  return {
    row: {
      ref: scroller,
      horizontal: true,
      // One that fits leaves sideways drags to the page around it.
      scrollEnabled: scrolls || SCROLLS_ONLY_ITS_WAY,
      keyboardShouldPersistTaps: 'handled',
      onLayout: ({ nativeEvent }: LayoutChangeEvent) => measure({ room: nativeEvent.layout.width }),
      onContentSizeChange: (row: number) => measure({ row }),
    } as const,
    keepPlace:
      (key: Key) =>
      ({ nativeEvent }: LayoutChangeEvent) => {
        places.current.set(key, nativeEvent.layout);
        if (key === chosen) centre(false);
      },
  };
}
