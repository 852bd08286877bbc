import type { GestureResponderEvent, PointerEvent } from 'react-native';
import type { Touch } from './presses';

/** Only pointer events tell of a mouse on a disabled button. */
export const hearTouches = (listen: (touch: Touch) => void) => ({
  onPointerDown: ({ nativeEvent, timeStamp }: PointerEvent) =>
    listen({ pageX: nativeEvent.pageX, pageY: nativeEvent.pageY, timestamp: timeStamp }),
});

/** Browsers count the clicks of a finger or a mouse, and no others. */
export const isByTouch = ({ nativeEvent }: GestureResponderEvent): boolean =>
  (nativeEvent as unknown as MouseEvent).detail > 0;

/** Points that a mouse may move during a press. */
const PRESS_TRAVEL = 10;

/**
 * Browsers click whatever is under the finger or the mouse when it is lifted: another row after the list has changed, a
 * sheet's button after a long press, or a row that was only swiped. Phones don't, so this blocks such clicks.
 */
export function keepPressesInPlace(): void {
  let down: { x: number; y: number; isMouse: boolean; path: EventTarget[] } | undefined;
  window.addEventListener(
    'pointerdown',
    (event) => {
      const { clientX: x, clientY: y, pointerType } = event;
      down = { x, y, isMouse: pointerType === 'mouse', path: event.composedPath() };
    },
    true,
  );
  window.addEventListener(
    'click',
    (event) => {
      // Keyboards, screen readers and scripts click without a pointer.
      if (event.detail === 0 || !down) return;
      const control = event.target instanceof Element && event.target.closest('[tabindex]');
      const isElsewhere = control && !down.path.includes(control);
      const isDrag =
        down.isMouse && Math.hypot(event.clientX - down.x, event.clientY - down.y) > PRESS_TRAVEL;
      if (!isElsewhere && !isDrag) return;
      event.stopPropagation();
      event.preventDefault();
    },
    true,
  );
}
