import { useCallback, useEffect, useMemo, useRef, useState } from 'react';
import { usePrices } from '@/components/common/live/usePrices';
import { useWhileFocused } from '@/components/common/screen/focus';
import { onAppStateChange } from '@/platform/appState';
import { currentUser, updateCurrentUser } from '@/services/userPreferences/userPreferences';
import { findWatchlist } from '@/services/watchlists/watchlistModel';
import type { WatchlistGroup } from '@/store/watchlistStore';
import type { SymbolRecord } from '@/utils/symbols';

/** Milliseconds. Writing takes longer than a frame, so it isn't done for every price. */
const KEEP_EVERY = 10_000;

const NO_ROWS: readonly SymbolRecord[] = [];

/**
 * The rows to show for the open list: its symbols, or until they have loaded those of the last visit. The phone keeps
 * them with their last prices, which are shown until the feed sends new ones. `forget` takes them away.
 */
export function useKeptRows(list: WatchlistGroup | undefined, symbols: readonly SymbolRecord[] | undefined) {
  const [kept, setKept] = useState({ key: list?.key, rows: NO_ROWS });
  const keptRows = kept.key === list?.key ? kept.rows : NO_ROWS;
  const rows = useMemo(() => (symbols ? withLastPrices(symbols, keptRows) : keptRows), [symbols, keptRows]);

  // biome-ignore lint/correctness/useExhaustiveDependencies: they are read once for each list that opens
  useEffect(() => {
    if (!list) return;
    let isOpen = true;
    void currentUser().then((user) => {
      const last = user?.WATCHLIST_PREFERENCE;
      const isThis = last && findWatchlist([list], last.watchlistID, last.watchlistName);
      // Those of another list are dropped, since that may change before it is opened again.
      if (isOpen) setKept({ key: list.key, rows: isThis ? last.symbols : NO_ROWS });
    });
    return () => {
      isOpen = false;
    };
  }, [list?.key]);
  useKeeping(symbols && list, rows);

  return { rows, forget: () => setKept({ key: list?.key, rows: NO_ROWS }) };
}

/** Stores the list on the phone. It is undefined until its symbols are known. */
function useKeeping(list: WatchlistGroup | undefined, rows: readonly SymbolRecord[]): void {
  const { watchlistId: watchlistID, watchlistName } = list ?? {};
  const latest = useRef(rows);
  const { withPrices } = usePrices();

  useWhileFocused(
    useCallback(() => {
      if (watchlistID === undefined || watchlistName === undefined) return;
      const keep = () => {
        // When they are read again, the feed has been stopped, so the prices count as outdated.
        const symbols = latest.current.map((symbol) => ({ ...withPrices(symbol), receivedAt: 0 }));
        void updateCurrentUser(() => ({ WATCHLIST_PREFERENCE: { watchlistID, watchlistName, symbols } }));
      };
      const timer = setInterval(keep, KEEP_EVERY);
      const stopWatching = onAppStateChange((state) => {
        if (state === 'background') keep();
      });
      return () => {
        keep();
        clearInterval(timer);
        stopWatching();
      };
    }, [watchlistID, watchlistName, withPrices]),
  );
  // In an effect, because the old list must still be stored when another one opens.
  useEffect(() => {
    latest.current = rows;
  }, [rows]);
}

function withLastPrices(
  symbols: readonly SymbolRecord[],
  kept: readonly SymbolRecord[],
): readonly SymbolRecord[] {
  const known = new Map(kept.map((symbol) => [symbol.symbolToken, symbol]));
  return symbols.map((symbol) => {
    const { ltp, change, changePercent, receivedAt } = known.get(symbol.symbolToken) ?? {};
    return ltp === undefined ? symbol : { ...symbol, ltp, change, changePercent, receivedAt };
  });
}
