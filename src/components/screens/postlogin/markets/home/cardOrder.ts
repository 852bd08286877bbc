import type { SymbolRecord } from '@/utils/symbols';

/** What tells a page's indices apart. */
export type IndexKey = 'symbol' | 'symbolToken';
export type Card = 0 | 1;

/**
 * The two cards first, then the strip. A pinned index takes its card; a card without one keeps the server's own, or
 * takes its neighbour's when that has moved over. The rest keep the server's order.
 */
export function inCardOrder(
  rows: readonly SymbolRecord[],
  pair: unknown,
  key: IndexKey,
): readonly SymbolRecord[] {
  const [one, two] = rows;
  if (!one || !two || !Array.isArray(pair) || pair.length !== 2) return rows;
  const [pinnedFirst, pinnedSecond] = pair.map((pin) =>
    rows.find((row) => pin?.[key] && row[key] === pin[key]),
  );
  const first = pinnedFirst ?? (pinnedSecond === one ? two : one);
  const second = pinnedSecond && pinnedSecond !== first ? pinnedSecond : first === two ? one : two;
  return [first, second, ...rows.filter((row) => row !== first && row !== second)];
}

/** The card's former index goes to the head of the strip, or to the other card when the new one came from there. */
export function withOnCard(
  rows: readonly SymbolRecord[],
  card: Card,
  chosen: string,
  key: IndexKey,
): readonly SymbolRecord[] {
  const [first, second, ...strip] = rows;
  const row = rows.find((each) => each[key] === chosen);
  if (!first || !second || !row || rows[card]?.[key] === chosen) return rows;
  if (!strip.includes(row)) return [second, first, ...strip];
  const others = strip.filter((each) => each !== row);
  return card === 0 ? [row, second, first, ...others] : [first, row, second, ...others];
}
