/** How far a mouse may travel and still press. */
const PRESS_TRAVEL = 10;

/**
 * A browser clicks whatever lies under the finger or the mouse when that lifts: the row that a new list has brought
 * there, a sheet's button after a long press, the row that was only swiped. Here, as on a phone, such a click is none.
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
