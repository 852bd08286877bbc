import { useMemo, useState } from 'react';
import { usePrices } from '@/components/common/live/usePrices';
import type { ScreenPrices } from '@/services/streaming/ScreenPrices';
import type { SortChoice } from '@/store/watchlistStore';
import { sortingSymbols } from '@/utils/symbolSorting';
import { rearrangeSymbols, type SymbolRecord } from '@/utils/symbols';

/**
 * The displayed rows. Rows without a symbol are hidden, but still sent when the list is saved. The rows are sorted when
 * the client chooses an order and when the list loads, but not for every price, because they would jump.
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
  return rearrangeSymbols(rows, sortingSymbols(rows.map(prices.withPrices), by.type, by.ascending));
}
