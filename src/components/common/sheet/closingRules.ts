/** Where a dragged sheet is let go of, or has got to, and whether it closes there. */
interface SheetDrag {
  /** The finger's distance from the top of the window, 0 to 1. */
  position: number;
  /** Points travelled downwards. */
  distance: number;
  released: boolean;
}

export type ClosingRule = (drag: SheetDrag) => boolean;

/** Questions close only when pushed almost off the screen, and then at once. */
export const closesAtTheEdge: ClosingRule = ({ position }) => position > 0.95;

/** Sheets with content close when let go of low on the screen after a real pull. */
export const closesWhenPulledDown: ClosingRule = ({ position, distance, released }) =>
  released && position > 0.6 && distance > 100;
