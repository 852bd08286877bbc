/*
 * Defines the writes that create, rename and delete a watchlist, each joining a request to what
 * follows its success. Renaming and deleting bring the store's lists up to date in `keep`, where
 * `writtenList` finds the list by the names that were sent, while creating only logs an event.
 * They share the settings in `WATCHLIST_WRITE`, and with them one lock. When the open list is
 * deleted, a neighbour takes its place and is remembered for the next login.
 */
import { ANALYTICS_IDS } from '@/constants/analyticsIds';
import { ALERT_MESSAGES } from '@/constants/messages';
import { logAnalyticsEvent } from '@/platform/analytics';
import { serverWrite } from '@/services/api/serverWrite';
import { updateCurrentUser } from '@/services/userPreferences/userPreferences';
import { rootStore } from '@/store/rootStore';
import { storeWatchlist, type WatchlistGroup } from '@/store/watchlistStore';
import { newestNames } from './loadWatchlists';
import {
  createWatchlistRequest,
  deleteWatchlistRequest,
  type NameReply,
  renameWatchlistRequest,
  type WatchlistNames,
} from './watchlistCalls';
import { findWatchlist, ownLists } from './watchlistModel';

/** Sent one at a time, since each call names a list by its current name. */
export const WATCHLIST_WRITE = {
  about: ({ watchlistName }: { watchlistName: string }) => `Watchlist ${watchlistName}`,
  lock: 'watchlists',
  changes: ['watchlists'],
} as const;

/**
 * The server can answer a request normally and still reject the name. Undefined means accepted,
 * and an empty message gives way to the general one.
 */
const refusedName = ({ isValidWatchListName, msg }: NameReply) =>
  isValidWatchListName === 'true' ? undefined : msg || ALERT_MESSAGES.UNEXPECTED_ERROR;

export const createList = serverWrite(createWatchlistRequest, {
  ...WATCHLIST_WRITE,
  doneText: ALERT_MESSAGES.WATCHLIST_CREATED,
  refusal: refusedName,
  keep: (_, { watchlistName }) =>
    logAnalyticsEvent(ANALYTICS_IDS.WATCHLIST_CREATE, { watchlistName: watchlistName.toUpperCase() }),
});

export const renameList = serverWrite(renameWatchlistRequest, {
  ...WATCHLIST_WRITE,
  doneText: ({ msg }) => msg,
  refusal: refusedName,
  keep: (_, sent) => {
    const { lists, openKey } = rootStore.getState().watchlistStore;
    const renamed = writtenList(sent);
    const watchlistName = sent.newWatchlistName.toUpperCase();
    // The key stays the same, so `openKey` still fits. If the list has gone from the store,
    // `renamed` is undefined and no name changes.
    const named = lists.map((list) => (list === renamed ? { ...list, watchlistName } : list));
    rootStore.dispatch(storeWatchlist(named, openKey));
  },
});

/**
 * Returns a function, so the current names are looked up by key only when it is called. It fails
 * with `NotSent` if the list is gone.
 */
export const newName =
  ({ key }: WatchlistGroup, newWatchlistName: string) =>
  async () => ({ ...(await newestNames(key)), newWatchlistName });

export const deleteList = serverWrite(deleteWatchlistRequest, {
  ...WATCHLIST_WRITE,
  doneText: ALERT_MESSAGES.WATCHLIST_DELETE,
  keep: (_, sent) => {
    const deleted = writtenList(sent);
    if (!deleted) return;
    const { lists, openKey } = rootStore.getState().watchlistStore;
    const isOpen = deleted.key === openKey;
    // The neighbour is looked up in `lists` while the deleted one is still in it, since its
    // position is the starting point.
    const next = isOpen ? nextTo(deleted, lists) : undefined;
    rootStore.dispatch(
      storeWatchlist(
        lists.filter((list) => list !== deleted),
        isOpen ? next?.key : openKey,
      ),
    );
    if (isOpen) rememberOpenList(next);
  },
});

/** The store's list that a call has named. Undefined if it has gone, or has another name by now. */
export function writtenList({ watchlistId, watchlistName }: WatchlistNames): WatchlistGroup | undefined {
  return findWatchlist(rootStore.getState().watchlistStore.lists, watchlistId, watchlistName);
}

/** The client's next list, or the previous one for the last. The broker's first one if no other is left. */
function nextTo(list: WatchlistGroup, lists: readonly WatchlistGroup[]): WatchlistGroup | undefined {
  const own = ownLists(lists);
  const position = own.indexOf(list);
  // Of A, B and C, deleting B (position 1) opens C, and deleting C (position 2) finds nothing at 3
  // and opens B. If A was the only one, both places are empty and the broker's first list follows.
  return own[position + 1] ?? own[position - 1] ?? lists.find(({ preDefined }) => preDefined);
}

/** The next login opens this list again. The default one isn't stored. */
export function rememberOpenList(list: WatchlistGroup | undefined): void {
  const { watchlistId: watchlistID = 0, watchlistName = '' } = list ?? {};
  // Undefined replaces an earlier choice, and `watchlistToOpen` then falls back to the default
  // list. The substitutes 0 and '' above only let a missing list be taken apart and are never
  // stored.
  const choice = list && !list.default ? { watchlistID, watchlistName } : undefined;
  void updateCurrentUser(() => ({ 'Profile Watchlist': choice }));
}
