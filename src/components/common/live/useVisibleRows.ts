import { useCallback, useEffect, useMemo, useRef } from 'react';
import type { StreamedSymbol } from '@/services/streaming/manager';
import { useStreaming } from './useStreaming';

/** Milliseconds between two subscriptions while the client scrolls. */
const SETTLE = 120;
const ANY_PART = { itemVisiblePercentThreshold: 0 };

type Symbols = StreamedSymbol | undefined | readonly (StreamedSymbol | undefined)[];

/**
 * Subscribes to the symbols of the visible rows; a row may have several. Returns props for the list:
 * `<FlatList data={rows} {...useVisibleRows(rows, (row) => row.symObj)} … />`.
 */
export function useVisibleRows<Row>(
  rows: readonly Row[],
  symbolsOf: (row: Row) => Symbols,
  onVisible?: (rows: readonly Row[]) => void,
) {
  const { subscribeLevel1 } = useStreaming();
  const view = useRef({ rows, symbolsOf, onVisible, places: [] as number[] }).current;
  view.symbolsOf = symbolsOf;
  view.onVisible = onVisible;
  const timer = useRef<ReturnType<typeof setTimeout> | undefined>(undefined);

  const subscribe = useCallback(() => {
    clearTimeout(timer.current);
    timer.current = undefined;
    const visible = view.places.map((place) => view.rows[place]).filter((row) => row !== undefined);
    subscribeLevel1(visible.flatMap((row) => view.symbolsOf(row)).filter((symbol) => symbol !== undefined));
    view.onVisible?.(visible);
  }, [view, subscribeLevel1]);

  // The list reports only new keys in view, not rows that changed under the same keys.
  useEffect(() => {
    view.rows = rows;
    subscribe();
  }, [view, rows, subscribe]);
  useEffect(() => () => clearTimeout(timer.current), []);

  return useMemo(
    () => ({
      viewabilityConfig: ANY_PART,
      onViewableItemsChanged: ({ viewableItems }: { viewableItems: { index: number | null }[] }) => {
        const wasBlank = view.places.length === 0;
        view.places = viewableItems.flatMap(({ index }) => index ?? []);
        if (wasBlank) subscribe();
        else timer.current ??= setTimeout(subscribe, SETTLE);
      },
    }),
    [view, subscribe],
  );
}
