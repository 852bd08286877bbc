import { ANALYTICS_IDS } from '@/constants/analyticsIds';
import { ALERT_MESSAGES } from '@/constants/messages';
import { logAnalyticsEvent } from '@/platform/analytics';
import { serverWrite } from '@/services/api/serverWrite';
import { updateCurrentUser } from '@/services/userPreferences/userPreferences';
import { rootStore } from '@/store/rootStore';
import {
  deleteWatchlist,
  renameWatchlist,
  selectWatchlist,
  type WatchlistGroup,
} from '@/store/watchlistStore';
import { ignoreRunningLoad, newestWatchlists, outdateWatchlists } from './loadWatchlists';
import {
  createWatchlistRequest,
  deleteWatchlistRequest,
  type NameReply,
  renameWatchlistRequest,
  type WatchlistNames,
} from './watchlistCalls';
import { isCurrent, namesOf } from './watchlistModel';

/** Sent one at a time, since each call names a list by its current name. */
export const WATCHLIST_WRITE = {
  about: ({ watchlistName }: { watchlistName: string }) => `Watchlist ${watchlistName}`,
  lock: 'watchlists',
  changes: ['watchlists'],
} as const;

const refusedName = ({ isValidWatchListName, msg }: NameReply) =>
  isValidWatchListName === 'true' ? undefined : msg || ALERT_MESSAGES.UNEXPECTED_ERROR;

export const createList = serverWrite(createWatchlistRequest, {
  ...WATCHLIST_WRITE,
  doneText: ALERT_MESSAGES.WATCHLIST_CREATED,
  refusal: refusedName,
  keep: (_, { watchlistName }) => {
    // Only the server knows the new list's ID.
    outdateWatchlists();
    logAnalyticsEvent(ANALYTICS_IDS.WATCHLIST_CREATE, { watchlistName: watchlistName.toUpperCase() });
  },
});

export const renameList = serverWrite(renameWatchlistRequest, {
  ...WATCHLIST_WRITE,
  doneText: ({ msg }) => msg,
  refusal: refusedName,
  keep: (_, { watchlistId, newWatchlistName }) => {
    const group = ownList(watchlistId);
    if (group) keepName(group, newWatchlistName.toUpperCase());
  },
});

export const newName = (group: WatchlistGroup, newWatchlistName: string) => async () => {
  const { watchlistId, watchlistName, echoForAPI } = await newestNames(group);
  return { watchlistId, watchlistName, newWatchlistName, echoForAPI };
};

export const deleteList = serverWrite(deleteWatchlistRequest, {
  ...WATCHLIST_WRITE,
  doneText: ALERT_MESSAGES.WATCHLIST_DELETE,
  keep: (_, { watchlistId }) => {
    const group = ownList(watchlistId);
    if (group) forget(group);
  },
});

export function ownList(id: number | string): WatchlistGroup | undefined {
  const { userDefinedWatchlist } = rootStore.getState().watchlistStore;
  return userDefinedWatchlist.find(({ watchlistId }) => watchlistId === Number(id));
}

/** How calls name one of the client's lists, which may have been renamed since a screen read it. */
export async function newestNames(group: WatchlistGroup): Promise<WatchlistNames> {
  await newestWatchlists();
  return namesOf(ownList(group.watchlistId) ?? group);
}

function keepName(renamed: WatchlistGroup, watchlistName: string): void {
  const lists = rootStore.getState().watchlistStore;
  const { userDefinedWatchlist, preDefinedWatchlist } = lists;
  const own = userDefinedWatchlist.map((group) =>
    group.watchlistId === renamed.watchlistId ? { ...group, watchlistName } : group,
  );
  ignoreRunningLoad();
  rootStore.dispatch(renameWatchlist([...own, ...preDefinedWatchlist], own));
  if (isCurrent(renamed, lists)) rootStore.dispatch(selectWatchlist(watchlistName, renamed.watchlistId));
}

function forget(deleted: WatchlistGroup): void {
  const lists = rootStore.getState().watchlistStore;
  const { userDefinedWatchlist, preDefinedWatchlist } = lists;
  const own = userDefinedWatchlist.filter(({ watchlistId }) => watchlistId !== deleted.watchlistId);
  if (isCurrent(deleted, lists)) open(nextTo(deleted, userDefinedWatchlist) ?? preDefinedWatchlist[0]);
  ignoreRunningLoad();
  rootStore.dispatch(deleteWatchlist([...own, ...preDefinedWatchlist], own));
}

/** The next list, or the previous one for the last. */
function nextTo(
  { watchlistId }: WatchlistGroup,
  lists: readonly WatchlistGroup[],
): WatchlistGroup | undefined {
  const position = lists.findIndex((list) => list.watchlistId === watchlistId);
  return lists[position + 1] ?? lists[position - 1];
}

/** Opens a list now and at the next login. Undefined when none is left. */
function open(list: WatchlistGroup | undefined): void {
  const { watchlistId = 0, watchlistName = '' } = list ?? {};
  rootStore.dispatch(selectWatchlist(watchlistName, watchlistId));
  void updateCurrentUser(() => ({
    'Profile Watchlist': list && { watchlistID: watchlistId, watchlistName },
  }));
}
