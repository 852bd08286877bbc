/** The height that the lists leave free for the row, and by which it moves up. */
export const ROW_ROOM = 60;

/**
 * Hides the row above a list while that scrolls down, and shows it again when the list scrolls up. `onLift` gets how
 * far the row has moved.
 */
export function hidingRow(onLift: (lift: number) => void) {
  let last = 0;
  let travelled = 0;
  return {
    /** `end` is the furthest the list can scroll. Its bounce at either end doesn't count. */
    follow(offset: number, end: number) {
      if (offset < 0 || offset >= end) return;
      travelled = Math.min(Math.max(travelled + offset - last, 0), ROW_ROOM);
      last = offset;
      onLift(Math.min(2 * travelled, ROW_ROOM));
    },
    show() {
      last = 0;
      travelled = 0;
      onLift(0);
    },
  };
}
