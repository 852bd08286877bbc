/** How far a mouse may travel and still press. */
const PRESS_TRAVEL = 10;

/**
 * A browser clicks whatever lies under the finger or the mouse when that lifts: the row that a new list has brought
 * there, a sheet's button after a long press, the row that was only swiped. Here, as on a phone, such a click is none.
 */
export function keepPressesInPlace(): void {
  let down: { x: number; y: number; path: EventTarget[] } | undefined;
  window.addEventListener(
    'pointerdown',
    (event) => {
      down = { x: event.clientX, y: event.clientY, path: event.composedPath() };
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
        (event as PointerEvent).pointerType === 'mouse' &&
        Math.hypot(event.clientX - down.x, event.clientY - down.y) > PRESS_TRAVEL;
      if (!isElsewhere && !isDrag) return;
      event.stopPropagation();
      event.preventDefault();
    },
    true,
  );
}
