import { useCallback, useState } from 'react';
import { useWhileFocused } from './focus';
import { inTurn, type PartState } from './inTurn';

/** Milliseconds after which what has loaded no longer waits. */
const PATIENCE = 2000;

/**
 * For a page whose parts load by themselves: those to show, in their order. They come in from the top, since a late one
 * would push those below it away under the client's finger. None waits for longer than two seconds, because a call may be
 * lost. What comes later still stands last, until the client returns to the page.
 */
export function useInTurn<Part>(
  /** From the top. Memoised. */
  parts: readonly Part[],
  stateOf: (part: Part) => PartState,
  /** On each visit, all wait again for what is still missing above them: for a page where the last is out of sight. */
  beginsAnew = false,
): { order: readonly Part[]; isWaiting: boolean } {
  const [shown, setShown] = useState<readonly Part[]>([]);
  const [isLate, setLate] = useState(false);
  const order = inTurn(shown, parts, stateOf, isLate);
  if (order.length !== shown.length || order.some((part, place) => part !== shown[place])) setShown(order);

  const isWaiting = parts.some((part) => stateOf(part) === 'shown' && !order.includes(part));
  // What the client leaves behind is loaded again on their return, so it isn't late meanwhile.
  useWhileFocused(
    useCallback(() => {
      if (!isWaiting) return setLate(false);
      const timer = setTimeout(setLate, PATIENCE, true);
      return () => clearTimeout(timer);
    }, [isWaiting]),
  );
  useWhileFocused(
    useCallback(
      () => setShown((before) => (beginsAnew ? [] : parts.filter((part) => before.includes(part)))),
      [parts, beginsAnew],
    ),
  );
  return { order, isWaiting };
}
