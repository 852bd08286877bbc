export const ROW_HEIGHT = 71;
/** The list begins under the header and slides below it. */
export const HEADER_HEIGHT = 160;

/** First and last row of which any part lies inside the list's window; none when the last is below the first. */
export function visibleRows(offset: number, windowHeight: number, count: number): [number, number] {
  const top = offset - HEADER_HEIGHT;
  const first = Math.max(0, Math.floor(top / ROW_HEIGHT));
  const last = Math.min(count - 1, Math.ceil((top + windowHeight) / ROW_HEIGHT) - 1);
  return [first, last];
}
