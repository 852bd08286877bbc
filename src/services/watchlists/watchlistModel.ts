import type { WatchlistChoice } from '@/services/userPreferences/userRecords';
import type { WatchlistGroup } from '@/store/watchlistStore';
import type { SortingType } from '@/utils/symbolSorting';
import type { WatchlistEntry, WatchlistNames, WatchlistsReply } from './watchlistCalls';

/** The client's own lists and those that the broker keeps, each in the server's order. */
export interface Watchlists {
  userDefined: WatchlistGroup[];
  preDefined: WatchlistGroup[];
}

export function parseWatchlists({ watchlists }: WatchlistsReply): Watchlists {
  const { userDefined = [], preDefined = [] } = watchlists;
  return {
    userDefined: userDefined.map((entry) => groupOf(entry, false)),
    preDefined: preDefined.map((entry) => groupOf(entry, true)),
  };
}

function groupOf(entry: WatchlistEntry, preDefined: boolean): WatchlistGroup {
  return {
    watchlistId: Number.parseInt(entry.watchlistId, 10),
    watchlistName: entry.watchlistName,
    default: entry.isDefault === 'true',
    preDefined,
    isModifiable: entry.isModifiable === 'true',
    isRenameAllwd: entry.isRenameAllwd === 'true',
    echoForAPI: entry.echoForAPI,
  };
}

/** Own and predefined lists may have the same ID, so they are found by ID and name. */
export function findWatchlist(
  groups: readonly WatchlistGroup[],
  id: number | string | undefined,
  name: string | undefined,
): WatchlistGroup | undefined {
  return groups.find(
    ({ watchlistId, watchlistName }) => watchlistId === Number(id) && watchlistName === name,
  );
}

interface CurrentNames {
  currentWatchlistID: number;
  currentWatchlistName: string;
}

/** The list that the store names as the one on screen. */
export function currentGroup(
  store: CurrentNames & { watchlistGroups: readonly WatchlistGroup[] },
): WatchlistGroup | undefined {
  return findWatchlist(store.watchlistGroups, store.currentWatchlistID, store.currentWatchlistName);
}

export function isCurrent({ watchlistId, watchlistName }: WatchlistGroup, store: CurrentNames): boolean {
  return watchlistId === store.currentWatchlistID && watchlistName === store.currentWatchlistName;
}

/** How calls name a list. */
export function namesOf({ watchlistId, watchlistName, echoForAPI }: WatchlistGroup): WatchlistNames {
  return { watchlistName, watchlistId: String(watchlistId), echoForAPI };
}

/** The first choice that still exists, else the default list, else the first one. */
export function watchlistToOpen(
  { userDefined, preDefined }: Watchlists,
  ...choices: (WatchlistChoice | undefined)[]
): WatchlistGroup | undefined {
  const groups = [...userDefined, ...preDefined];
  const chosen = choices
    .map((choice) => findWatchlist(groups, choice?.watchlistID, choice?.watchlistName))
    .find((group) => group !== undefined);
  return chosen ?? userDefined.find((group) => group.default) ?? groups[0];
}

export interface SortChoice {
  type: SortingType;
  ascending: boolean;
}

export function sortChoiceOf(group: WatchlistGroup | undefined): SortChoice | undefined {
  if (!group?.sortingChoice) return undefined;
  return { type: group.sortingChoice, ascending: group.sortingAscending ?? true };
}

/** Changes how one of the lists is sorted. Undefined for the client's own order. */
export function withSortChoice(
  groups: readonly WatchlistGroup[],
  sorted: WatchlistGroup,
  choice: SortChoice | undefined,
): WatchlistGroup[] {
  const { sortingChoice: _, sortingAscending: __, ...unsorted } = sorted;
  const changed = choice
    ? { ...unsorted, sortingChoice: choice.type, sortingAscending: choice.ascending }
    : unsorted;
  return groups.map((group) => (group === sorted ? changed : group));
}
