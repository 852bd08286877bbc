import type { ComponentRef } from 'react';
import type { FlatList, ScrollView } from 'react-native';

export type Scroller =
  | Pick<FlatList, 'scrollToOffset' | 'getScrollableNode'>
  | Pick<ComponentRef<typeof ScrollView>, 'scrollTo' | 'getScrollableNode'>;

/** Back to the start, without animation. Answers with how to call it off, where it has to wait. */
export function scrollToStart(scroller: Scroller): (() => void) | undefined {
  if ('scrollToOffset' in scroller) scroller.scrollToOffset({ offset: 0, animated: false });
  else scroller.scrollTo({ x: 0, y: 0, animated: false });
  return undefined;
}
