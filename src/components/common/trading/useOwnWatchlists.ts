import { useMemo } from 'react';
import { useServerData } from '@/components/common/load/useServerData';
import { newestWatchlists } from '@/services/watchlists/loadWatchlists';
import { ownLists } from '@/services/watchlists/watchlistModel';
import { useAppSelector } from '@/store/rootStore';

/** The client's own watchlists. They are read again if they may be outdated, and those known so far stay meanwhile. */
export function useOwnWatchlists() {
  const lists = useAppSelector((state) => state.watchlistStore.lists);
  const { state, reload } = useServerData({ load: newestWatchlists, changedBy: 'watchlists' });
  return { own: useMemo(() => ownLists(lists), [lists]), state, reload };
}
