import type { GestureResponderEvent } from 'react-native';

/** A finger, or a mouse, that has gone down. */
export interface Touch {
  pageX: number;
  pageY: number;
  /** In milliseconds. A busy app hears of it later. */
  timestamp: number;
}

/** Props for a view that hears of each touch in it, whatever the touch does. */
export const hearTouches = (listen: (touch: Touch) => void) => ({
  onTouchStart: ({ nativeEvent }: GestureResponderEvent) => listen(nativeEvent),
});

/** Whether a finger or a mouse has made the press. Keyboards and screen readers press without touching. */
export const isByTouch = ({ nativeEvent }: GestureResponderEvent): boolean => 'touches' in nativeEvent;

/** Phones only press the view on which the finger went down. */
export function keepPressesInPlace(): void {}
