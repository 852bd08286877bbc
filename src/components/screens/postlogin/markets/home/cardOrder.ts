import type { SymbolRecord } from '@/utils/symbols';

/** By what a page finds a pinned index that has another name or token now. */
export type IndexKey = 'symbol' | 'symbolToken';
export type Card = 0 | 1;

/** Several indices may have one name. */
export const indexID = ({ symbol, symbolToken }: SymbolRecord) => `${symbol} ${symbolToken}`;

/**
 * Puts the indices of the two cards first, then those of the strip. The client can pin an index to a card. A card
 * without a pinned index has the server's, or that of the other card if its own was pinned there.
 */
export function inCardOrder(
  rows: readonly SymbolRecord[],
  pair: unknown,
  key: IndexKey,
): readonly SymbolRecord[] {
  const [one, two] = rows;
  if (!one || !two || !Array.isArray(pair) || pair.length !== 2) return rows;
  const [pinnedFirst, pinnedSecond] = pair.map(
    (pin) =>
      rows.find((row) => pin && indexID(row) === indexID(pin)) ??
      rows.find((row) => pin?.[key] && row[key] === pin[key]),
  );
  const first = pinnedFirst ?? (pinnedSecond === one ? two : one);
  const second = pinnedSecond && pinnedSecond !== first ? pinnedSecond : first === two ? one : two;
  return [first, second, ...rows.filter((row) => row !== first && row !== second)];
}

/**
 * Puts the index with this `indexID` on a card. The card's old index becomes the first of the strip, or goes to the
 * other card if the new one came from there.
 */
export function withOnCard(
  rows: readonly SymbolRecord[],
  card: Card,
  chosen: string,
): readonly SymbolRecord[] {
  const [first, second, ...strip] = rows;
  const row = rows.find((each) => indexID(each) === chosen);
  if (!first || !second || !row || row === rows[card]) return rows;
  if (!strip.includes(row)) return [second, first, ...strip];
  const others = strip.filter((each) => each !== row);
  return card === 0 ? [row, second, first, ...others] : [first, row, second, ...others];
}
