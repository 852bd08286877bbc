import { rootStore } from '@/store/rootStore';
import { updateWatchlistGroup, type WatchlistGroup } from '@/store/watchlistStore';
import { findWatchlist, type SortChoice, withSortChoice } from './watchlistModel';

/** Stores how a list is sorted. Undefined for the client's own order. */
export function keepSortChoice(
  { watchlistId, watchlistName }: WatchlistGroup,
  choice: SortChoice | undefined,
): void {
  const { watchlistGroups } = rootStore.getState().watchlistStore;
  const group = findWatchlist(watchlistGroups, watchlistId, watchlistName);
  if (group) rootStore.dispatch(updateWatchlistGroup(withSortChoice(watchlistGroups, group, choice)));
}
