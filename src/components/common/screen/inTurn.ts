/** Whether a part of a page has loaded, and then whether it has anything to show. */
export type PartState = 'loading' | 'shown' | 'hidden';

/**
 * The parts to show, in their order on the page. `before` is what is shown already, and `parts` is the usual order. Those
 * that have loaded wait for the ones above them unless `isLate`. Nothing ever comes in above something that is shown.
 */
export function inTurn<Part>(
  before: readonly Part[],
  parts: readonly Part[],
  stateOf: (part: Part) => PartState,
  isLate: boolean,
): readonly Part[] {
  const order = before.filter((part) => stateOf(part) === 'shown');
  const lowest = parts.findLastIndex((part) => order.includes(part));
  for (const [place, part] of parts.entries()) {
    const state = stateOf(part);
    // Nobody waits for a part that has been overtaken.
    if (state === 'loading' && place > lowest && !isLate) break;
    if (state === 'shown' && !order.includes(part)) order.push(part);
  }
  return order;
}
