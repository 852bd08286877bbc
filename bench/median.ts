export function median(values: readonly number[] = []): number {
  return [...values].sort((one, other) => one - other)[values.length >> 1] ?? 0;
}
