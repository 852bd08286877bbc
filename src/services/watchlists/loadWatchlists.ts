import { askWhole } from '@/services/api/ask';
import type { Response } from '@/services/api/placeRequest';
import { onLoginEpoch } from '@/services/api/sessionExpiry';
import { isInDoubt } from '@/services/api/writeLocks';
import { currentUser } from '@/services/userPreferences/userPreferences';
import type { UserPreferenceRecord } from '@/services/userPreferences/userRecords';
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

/** The server's lists have changed, and no reading of them has worked since. */
let isOutdated = false;
/** The reading under way. Once something has overtaken it, it stores nothing. */
let reading: Promise<void> | undefined;

/** For whatever has changed the lists: a reading under way may not know of it. */
export function overtakeReading(): void {
  reading = undefined;
}

export function outdateWatchlists(): void {
  isOutdated = true;
  overtakeReading();
}

onLoginEpoch(() => {
  isOutdated = false;
  overtakeReading();
});

/** For whoever is about to name a list to the server. Fails if the lists have to be read for that and can't be. */
export async function newestWatchlists(): Promise<void> {
  const { watchlistGroups } = rootStore.getState().watchlistStore;
  if (!isOutdated && !isInDoubt('watchlists') && watchlistGroups.length > 0) return;
  reading ??= readWatchlists();
  await reading;
}

function readWatchlists(): Promise<void> {
  const read = async () => {
    const reply = await askWhole(getWatchList, {});
    const user = await currentUser();
    if (reading !== own) return;
    keepWatchlists(reply, user);
    isOutdated = false;
  };
  const own = read().finally(() => {
    if (reading === own) overtakeReading();
  });
  return own;
}

/** The list on screen stays, if it still exists; else the one shown last is opened. */
function keepWatchlists(
  { data, serverTime }: Response<WatchlistsReply>,
  user: UserPreferenceRecord | undefined,
): void {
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
