import {
  placeRequest,
  type RequestFailure,
  type RequestHandle,
  type Response,
} from '@/services/api/placeRequest';
import { currentUser } from '@/services/userPreferences/userPreferences';
import { ServerTime } from '@/store/loginStore';
import { rootStore } from '@/store/rootStore';
import { storeWatchlist } from '@/store/watchlistStore';
import { getWatchList, type WatchlistsReply } from './watchlistCalls';
import { parseWatchlists, watchlistToOpen } from './watchlistModel';

interface Answer {
  onLoaded(): void;
  onFailure(failure: RequestFailure): void;
  /** Opens the client's list of this name, in any case. */
  open?: string;
}

/** Reads the watchlists anew. The one on screen stays, if it still exists; else the one shown last is opened. */
export function loadWatchlists({ onLoaded, onFailure, open }: Answer): RequestHandle {
  return placeRequest(
    getWatchList,
    {},
    { onSuccess: (reply) => void keepWatchlists(reply, open).then(onLoaded), onFailure },
  );
}

async function keepWatchlists({ data, serverTime }: Response<WatchlistsReply>, open?: string): Promise<void> {
  const user = await currentUser();
  const lists = parseWatchlists(data);
  const { currentWatchlistID, currentWatchlistName } = rootStore.getState().watchlistStore;
  const named = lists.userDefined.find(
    ({ watchlistName }) => watchlistName.toUpperCase() === open?.toUpperCase(),
  );
  const shown =
    named ??
    watchlistToOpen(
      lists,
      { watchlistID: currentWatchlistID, watchlistName: currentWatchlistName },
      user?.['Profile Watchlist'],
    );
  if (serverTime) rootStore.dispatch(ServerTime(serverTime));
  rootStore.dispatch(
    storeWatchlist(
      [...lists.userDefined, ...lists.preDefined],
      lists.userDefined,
      lists.preDefined,
      shown?.watchlistName ?? '',
      shown?.watchlistId ?? 0,
    ),
  );
}
