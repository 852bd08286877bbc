import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect, useRef } from 'react';
import { usePrices } from '@/components/common/live/usePrices';
import { onAppStateChange } from '@/platform/appState';
import { updateCurrentUser } from '@/services/userPreferences/userPreferences';
import type { WatchlistGroup } from '@/store/watchlistStore';
import type { SymbolRecord } from '@/utils/symbols';

/** Writing the record takes longer than drawing a frame, so it is not done for every price. */
const KEEP_EVERY = 10_000;

/**
 * Keeps the open list with its last prices on the phone: the next visit begins with them. `group` is
 * undefined while nobody knows what it holds.
 */
export function useKeptPrices(group: WatchlistGroup | undefined, rows: readonly SymbolRecord[]): void {
  const { watchlistId: watchlistID, watchlistName } = group ?? {};
  const latest = useRef(rows);
  const { onto } = usePrices();

  useFocusEffect(
    useCallback(() => {
      if (watchlistID === undefined || watchlistName === undefined) return;
      const keep = () => {
        // Whenever they are read, the feed has been stopped since.
        const symbols = latest.current.map((symbol) => ({ ...onto(symbol), receivedAt: 0 }));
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
    }, [watchlistID, watchlistName, onto]),
  );
  // Not while drawing: when another list opens, the rows of this one are still to be kept.
  useEffect(() => {
    latest.current = rows;
  }, [rows]);
}
