import { useMemo, useState } from 'react';
import { usePrices } from '@/components/common/live/usePrices';
import type { ScreenPrices } from '@/services/streaming/ScreenPrices';
import type { SortChoice } from '@/services/watchlists/watchlistModel';
import { sortingSymbols } from '@/utils/symbolSorting';
import { rearrangeSymbols, type SymbolRecord } from '@/utils/symbols';

/**
 * The rows as they are shown, without those that name no symbol: they only go back to the server with the others.
 * They are put in order when the client asks for it and when the list is loaded, not for every price: rows that swap
 * places under a finger can't be read. The list itself keeps its order.
 */
export function useSortedRows(rows: readonly SymbolRecord[], choice: SortChoice | undefined) {
  const prices = usePrices();
  const [sorted, setSorted] = useState({ rows, by: choice });
  if (sorted.rows !== rows) setSorted({ rows, by: choice });
  const shown = useMemo(
    () =>
      inOrder(
        sorted.rows.filter(({ symbolToken }) => symbolToken),
        sorted.by,
        prices,
      ),
    [sorted, prices],
  );
  return { shown, sortBy: (by: SortChoice | undefined) => setSorted({ rows, by }) };
}

function inOrder(rows: readonly SymbolRecord[], by: SortChoice | undefined, prices: ScreenPrices) {
  if (!by) return rows;
  return rearrangeSymbols(rows, sortingSymbols(rows.map(prices.onto), by.type, by.ascending));
}
