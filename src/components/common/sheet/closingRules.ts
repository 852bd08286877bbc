/** The state of a drag, by which a rule decides whether the sheet closes. */
interface SheetDrag {
  /** Where the finger is on the screen: 0 at the top, 1 at the bottom. */
  position: number;
  /** Points moved downwards. */
  distance: number;
  released: boolean;
}

export type ClosingRule = (drag: SheetDrag) => boolean;

/** For questions: they close once they are dragged almost off the screen, even before the finger is lifted. */
export const closesAtTheEdge: ClosingRule = ({ position }) => position > 0.95;

/** For other sheets: they close when released low on the screen after a long enough drag. */
export const closesWhenPulledDown: ClosingRule = ({ position, distance, released }) =>
  released && position > 0.6 && distance > 100;
