import type { WatchlistChoice } from '@/services/userPreferences/userRecords';
import type { WatchlistGroup, Watchlists } from '@/store/watchlistStore';
import type { WatchlistEntry, WatchlistNames, WatchlistsReply } from './watchlistCalls';

/** The client's own lists and then those that the broker keeps, each in the server's order. */
export function parseWatchlists({ watchlists }: WatchlistsReply): WatchlistGroup[] {
  const { userDefined = [], preDefined = [] } = watchlists;
  return [
    ...userDefined.map((entry) => groupOf(entry, false)),
    ...preDefined.map((entry) => groupOf(entry, true)),
  ];
}

function groupOf(entry: WatchlistEntry, preDefined: boolean): WatchlistGroup {
  const watchlistId = Number.parseInt(entry.watchlistId, 10);
  return {
    key: `${preDefined ? 'predefined' : 'own'} ${watchlistId}`,
    watchlistId,
    watchlistName: entry.watchlistName,
    default: entry.isDefault === 'true',
    preDefined,
    isModifiable: entry.isModifiable === 'true',
    isRenameAllwd: entry.isRenameAllwd === 'true',
    echoForAPI: entry.echoForAPI,
  };
}

export const ownLists = (lists: readonly WatchlistGroup[]): WatchlistGroup[] =>
  lists.filter(({ preDefined }) => !preDefined);

export const openList = ({ lists, openKey }: Watchlists): WatchlistGroup | undefined =>
  lists.find(({ key }) => key === openKey);

/** Finds a list as calls and the phone's storage name it: they don't tell its kind, but no two have the same name. */
export function findWatchlist(
  lists: readonly WatchlistGroup[],
  id: number | string | undefined,
  name: string | undefined,
): WatchlistGroup | undefined {
  return lists.find(({ watchlistId, watchlistName }) => watchlistId === Number(id) && watchlistName === name);
}

/** How calls name a list. */
export function namesOf({ watchlistId, watchlistName, echoForAPI }: WatchlistGroup): WatchlistNames {
  return { watchlistName, watchlistId: String(watchlistId), echoForAPI };
}

/** The list that was open last, if it still exists, else the default list, else the first one. */
export function watchlistToOpen(
  lists: readonly WatchlistGroup[],
  last: WatchlistChoice | undefined,
): WatchlistGroup | undefined {
  return (
    findWatchlist(lists, last?.watchlistID, last?.watchlistName) ??
    lists.find((list) => list.default) ??
    lists[0]
  );
}
