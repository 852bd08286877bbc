import type { ComponentRef } from 'react';
import type { FlatList, ScrollView } from 'react-native';

export type Scroller =
  | Pick<FlatList, 'scrollToOffset' | 'getScrollableNode'>
  | Pick<ComponentRef<typeof ScrollView>, 'scrollTo' | 'getScrollableNode'>;

/** Whether pages can be swiped. Then a row that has nothing to scroll must be disabled, or it would take the drags. */
export const SWIPES_PAGES = true;

/** Scrolls to the start without animation. Where that has to wait, returns the function that cancels it. */
export function scrollToStart(scroller: Scroller): (() => void) | undefined {
  if ('scrollToOffset' in scroller) scroller.scrollToOffset({ offset: 0, animated: false });
  else scroller.scrollTo({ x: 0, y: 0, animated: false });
  return undefined;
}

/** For browsers, whose scroll views don't tell by their events where they have come to rest. */
export function onRest(_scroller: Scroller, _listener: (offset: number) => void): (() => void) | undefined {
  return undefined;
}

/** For browsers, which would follow a row that changes its rank. */
export function keepScrollsInPlace(): void {}
