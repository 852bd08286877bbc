/*
 * Ties a reader, an update action and a field name into one record, so recent searches can be
 * handled without knowing the watchlist slice.
 */
import type { RecentSymbols } from '@/services/recentSymbols';
import { recentSearchUpdate } from '@/store/watchlistStore';

/** The recent searches of the watchlists. */
export const WATCHLIST_RECENTS: RecentSymbols = {
  read: ({ watchlistStore }) => watchlistStore.recentSearch,
  update: recentSearchUpdate,
  field: 'RECENT_SYMBOLS',
};
