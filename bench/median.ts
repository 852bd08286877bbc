/**
 * Sorts a copy and takes the middle value, for an even count the upper of the two: 1, 2, 3, 4
 * gives 3. An empty or missing list throws.
 */
export function median(values: readonly number[] = []): number {
  const middle = [...values].sort((one, other) => one - other)[values.length >> 1];
  if (middle === undefined) throw new Error('Nothing was measured');
  return middle;
}
