import { placeRequest, type RequestFailure } from '@/services/api/placeRequest';
import { updateCurrentUser } from '@/services/userPreferences/userPreferences';
import { rootStore } from '@/store/rootStore';
import {
  deleteWatchlist,
  renameWatchlist,
  selectWatchlist,
  type WatchlistGroup,
} from '@/store/watchlistStore';
import { deleteWatchlistRequest, renameWatchlistRequest } from './watchlistCalls';
import { isCurrent, namesOf } from './watchlistModel';

interface RenameAnswer {
  /** The server's own words, whether it took the name or not. */
  onAnswer(text: string): void;
  onFailure(failure: RequestFailure): void;
}

export function renameList(
  group: WatchlistGroup,
  newName: string,
  { onAnswer, onFailure }: RenameAnswer,
): void {
  const { watchlistId, watchlistName, echoForAPI } = namesOf(group);
  placeRequest(
    renameWatchlistRequest,
    { watchlistId, watchlistName, newWatchlistName: newName, echoForAPI },
    {
      onSuccess: ({ data }) => {
        if (data.isValidWatchListName === 'true') keepName(group, newName.toUpperCase());
        onAnswer(data.msg);
      },
      onFailure,
    },
  );
}

interface DeleteAnswer {
  onDeleted(): void;
  onFailure(failure: RequestFailure): void;
}

export function deleteList(group: WatchlistGroup, { onDeleted, onFailure }: DeleteAnswer): void {
  placeRequest(deleteWatchlistRequest, namesOf(group), {
    onSuccess: () => {
      forget(group);
      onDeleted();
    },
    onFailure,
  });
}

function keepName(renamed: WatchlistGroup, watchlistName: string): void {
  const lists = rootStore.getState().watchlistStore;
  const { userDefinedWatchlist, preDefinedWatchlist } = lists;
  const own = userDefinedWatchlist.map((group) =>
    group.watchlistId === renamed.watchlistId ? { ...group, watchlistName } : group,
  );
  rootStore.dispatch(renameWatchlist([...own, ...preDefinedWatchlist], own));
  if (isCurrent(renamed, lists)) rootStore.dispatch(selectWatchlist(watchlistName, renamed.watchlistId));
}

function forget(deleted: WatchlistGroup): void {
  const lists = rootStore.getState().watchlistStore;
  const { userDefinedWatchlist, preDefinedWatchlist } = lists;
  const own = userDefinedWatchlist.filter(({ watchlistId }) => watchlistId !== deleted.watchlistId);
  if (isCurrent(deleted, lists)) open(nextTo(deleted, userDefinedWatchlist) ?? preDefinedWatchlist[0]);
  rootStore.dispatch(deleteWatchlist([...own, ...preDefinedWatchlist], own));
}

/** The list after this one, or before it when it is the last. */
function nextTo(
  { watchlistId }: WatchlistGroup,
  lists: readonly WatchlistGroup[],
): WatchlistGroup | undefined {
  const position = lists.findIndex((list) => list.watchlistId === watchlistId);
  return lists[position + 1] ?? lists[position - 1];
}

/** Also at the next login. Without any list left nothing is open. */
function open(list: WatchlistGroup | undefined): void {
  const { watchlistId = 0, watchlistName = '' } = list ?? {};
  rootStore.dispatch(selectWatchlist(watchlistName, watchlistId));
  void updateCurrentUser(() => ({
    'Profile Watchlist': list && { watchlistID: watchlistId, watchlistName },
  }));
}
