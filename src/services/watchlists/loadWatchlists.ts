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

/** The server's lists have changed and haven't been loaded since. */
let isOutdated = false;
/** The running load. Its result is only stored if this hasn't changed meanwhile. */
let running: Promise<void> | undefined;

/** To be called when the lists have changed: ignores the result of a running load, which may be outdated. */
export function ignoreRunningLoad(): void {
  running = undefined;
}

export function outdateWatchlists(): void {
  isOutdated = true;
  ignoreRunningLoad();
}

onLoginEpoch(() => {
  isOutdated = false;
  ignoreRunningLoad();
});

/** For a call that names a list: loads the lists again if they are outdated, and fails if that fails. */
export async function newestWatchlists(): Promise<void> {
  const { watchlistGroups } = rootStore.getState().watchlistStore;
  if (!isOutdated && !isInDoubt('watchlists') && watchlistGroups.length > 0) return;
  running ??= readWatchlists();
  await running;
}

function readWatchlists(): Promise<void> {
  const read = async () => {
    const reply = await askWhole(getWatchList, {});
    const user = await currentUser();
    if (running !== own) return;
    keepWatchlists(reply, user);
    isOutdated = false;
  };
  const own = read().finally(() => {
    if (running === own) ignoreRunningLoad();
  });
  return own;
}

/** Stores the lists. Keeps the open one if it still exists, or else opens the one that was shown last. */
function keepWatchlists(
  { data, serverTime }: Response<WatchlistsReply>,
  user: UserPreferenceRecord | undefined,
): void {
  const lists = parseWatchlists(data);
  const store = rootStore.getState().watchlistStore;
  const { currentWatchlistID, currentWatchlistName } = store;
  const before = currentGroup(store);
  // The client's own lists can be renamed, so they are compared by ID alone.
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
      // The sort order is only known to the app.
      shown && isSame ? withSortChoice(groups, shown, sortChoiceOf(before)) : groups,
      lists.userDefined,
      lists.preDefined,
      shown?.watchlistName ?? '',
      shown?.watchlistId ?? 0,
    ),
  );
}
