import { type ComponentRef, useCallback, useEffect, useRef, useState } from 'react';
import type { LayoutChangeEvent, LayoutRectangle } from 'react-native';
import type { ScrollView } from '@/components/common/base/ScrollView';
import { tapGuard } from '@/components/common/base/tapGuard';
import { SWIPES_PAGES } from '@/platform/scrolling';
import { useOwnScroll } from './useOwnScroll';

/**
 * For a row of choices that may be too long: scrolls the chosen one to the middle. Returns the props of the row's scroll
 * view, and those of each choice.
 */
export function useCentred<Key>(chosen: Key, onChoose: (key: Key) => void) {
  const scroller = useRef<ComponentRef<typeof ScrollView>>(null);
  const places = useRef(new Map<Key, LayoutRectangle>());
  const room = useRef(0);
  const length = useRef(0);
  const [scrolls, setScrolls] = useState(false);
  const ownScroll = useOwnScroll();
  const centre = useCallback(
    (options: typeof ownScroll) => {
      const place = places.current.get(chosen);
      if (!place || !room.current) return;
      scroller.current?.scrollTo({ x: Math.max(0, place.x + (place.width - room.current) / 2), ...options });
    },
    [chosen],
  );
  useEffect(() => centre(ownScroll), [centre, ownScroll]);
  const compareWidths = () => setScrolls(length.current > room.current);
  return {
    row: {
      ref: scroller,
      horizontal: true,
      // A row that fits leaves sideways drags to the page around it.
      scrollEnabled: scrolls || !SWIPES_PAGES,
      onLayout: ({ nativeEvent }: LayoutChangeEvent) => {
        room.current = nativeEvent.layout.width;
        compareWidths();
        centre({ animated: false });
      },
      onContentSizeChange: (width: number) => {
        length.current = width;
        compareWidths();
      },
    } as const,
    choice: (key: Key) => ({
      onLayout: ({ nativeEvent }: LayoutChangeEvent) => {
        places.current.set(key, nativeEvent.layout);
        if (key === chosen) centre({ animated: false });
      },
      onPress: () => {
        // Or the second half of a double tap would choose what comes under the finger.
        if (scrolls && key !== chosen) tapGuard.shieldLastTap();
        onChoose(key);
      },
    }),
  };
}
