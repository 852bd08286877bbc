import {
  placeRequest,
  type RequestFailure,
  type RequestHandle,
  type Response,
} from '@/services/api/placeRequest';
import { loginEpoch } from '@/services/api/sessionExpiry';
import { currentUser } from '@/services/userPreferences/userPreferences';
import { ServerTime } from '@/store/loginStore';
import { rootStore } from '@/store/rootStore';
import { storeWatchlist } from '@/store/watchlistStore';
import { getWatchList, type WatchlistsReply } from './watchlistCalls';
import {
  currentGroup,
  parseWatchlists,
  sortChoiceOf,
  watchlistToOpen,
  withSortChoice,
} from './watchlistModel';

interface Answer {
  onLoaded(): void;
  onFailure(failure: RequestFailure): void;
}

/** Readings and the client's own changes are numbered as they happen: a reading older than the store is dropped. */
let lastNumber = 0;
let storedNumber = 0;

/** For a change that is put into the store directly: readings under way may not know of it. */
export function overtakeReadings(): void {
  storedNumber = ++lastNumber;
}

/** Reads the watchlists anew. The one on screen stays, if it still exists; else the one shown last is opened. */
export function loadWatchlists({ onLoaded, onFailure }: Answer): RequestHandle {
  const epoch = loginEpoch();
  const asked = ++lastNumber;
  const incomplete = () => onFailure({ kind: 'incomplete' });
  return placeRequest(
    getWatchList,
    {},
    { onSuccess: (reply) => void keepWatchlists(reply, epoch, asked).then(onLoaded, incomplete), onFailure },
  );
}

/** The server's lists have changed, or may have, and no reading of them has worked since. */
let isOutdated = false;

export function outdateWatchlists(): void {
  isOutdated = true;
}

/** Without a word to the client. Tells whether it worked. */
export function reloadWatchlists(): Promise<boolean> {
  outdateWatchlists();
  return new Promise((resolve) =>
    loadWatchlists({ onLoaded: () => resolve(true), onFailure: () => resolve(false) }),
  );
}

export function refreshOutdatedWatchlists(): void {
  if (isOutdated) void reloadWatchlists();
}

async function keepWatchlists(
  { data, serverTime }: Response<WatchlistsReply>,
  epoch: number,
  asked: number,
): Promise<void> {
  const user = await currentUser();
  if (epoch !== loginEpoch() || asked < storedNumber) return;
  const lists = parseWatchlists(data);
  const store = rootStore.getState().watchlistStore;
  const { currentWatchlistID, currentWatchlistName } = store;
  const before = currentGroup(store);
  // A list of the client's own stays open under a new name.
  const same =
    before?.preDefined === false &&
    lists.userDefined.find(({ watchlistId }) => watchlistId === currentWatchlistID);
  const shown =
    same ||
    watchlistToOpen(
      lists,
      { watchlistID: currentWatchlistID, watchlistName: currentWatchlistName },
      user?.['Profile Watchlist'],
    );
  const groups = [...lists.userDefined, ...lists.preDefined];
  const isSame = shown?.watchlistId === before?.watchlistId && shown?.preDefined === before?.preDefined;
  isOutdated = false;
  storedNumber = asked;
  if (serverTime) rootStore.dispatch(ServerTime(serverTime));
  rootStore.dispatch(
    storeWatchlist(
      // Only the phone knows how the open list is sorted.
      shown && isSame ? withSortChoice(groups, shown, sortChoiceOf(before)) : groups,
      lists.userDefined,
      lists.preDefined,
      shown?.watchlistName ?? '',
      shown?.watchlistId ?? 0,
    ),
  );
}
