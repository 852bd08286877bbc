import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useRef } from 'react';
import { onAppStateChange } from '@/platform/appState';
import { updateCurrentUser } from '@/services/userPreferences/userPreferences';
import { rootStore } from '@/store/rootStore';
import type { ShownWatchlist } from './OpenWatchlist';
import { withPrice } from './withPrice';

/** Writing the record takes longer than drawing a frame, so it is not done for every price. */
const KEEP_EVERY = 10_000;

/** Keeps the list with its last prices on the phone: the next visit begins with them. */
export function useKeptPrices({ rows, arrived }: ShownWatchlist): void {
  const latest = useRef({ rows, arrived });
  latest.current = { rows, arrived };

  useFocusEffect(
    useCallback(() => {
      const keep = () => {
        const { rows, arrived } = latest.current;
        if (!arrived || rows.length === 0) return;
        const { currentWatchlistID, currentWatchlistName } = rootStore.getState().watchlistStore;
        void updateCurrentUser(() => ({
          WATCHLIST_PREFERENCE: {
            watchlistID: currentWatchlistID,
            watchlistName: currentWatchlistName,
            symbols: rows.map(withPrice),
          },
        }));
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
    }, []),
  );
}
