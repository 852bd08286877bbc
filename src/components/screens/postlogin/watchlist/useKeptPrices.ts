import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect, useRef } from 'react';
import { usePrices } from '@/components/common/live/usePrices';
import { onAppStateChange } from '@/platform/appState';
import { updateCurrentUser } from '@/services/userPreferences/userPreferences';
import type { WatchlistGroup } from '@/store/watchlistStore';
import type { SymbolRecord } from '@/utils/symbols';

/** Milliseconds. Writing takes longer than a frame, so it isn't done for every price. */
const KEEP_EVERY = 10_000;

/**
 * Stores the open list with its last prices on the phone, to show them at the next start. `group` is undefined until
 * its symbols are known.
 */
export function useKeptPrices(group: WatchlistGroup | undefined, rows: readonly SymbolRecord[]): void {
  const { watchlistId: watchlistID, watchlistName } = group ?? {};
  const latest = useRef(rows);
  const { withPrices } = usePrices();

  useFocusEffect(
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
