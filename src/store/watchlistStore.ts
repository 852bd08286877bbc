import type { SortingType } from '@/utils/symbolSorting';
import type { SymbolRecord } from '@/utils/symbols';
import { makeSlice } from './makeSlice';
import { SESSION_ENDS } from './resetActions';

export interface WatchlistGroup {
  watchlistId: number;
  watchlistName: string;
  default: boolean;
  preDefined: boolean;
  /** Symbols may be added and removed. */
  isModifiable: boolean;
  isRenameAllwd: boolean;
  /** Goes back to the server unchanged in every request about the list. */
  echoForAPI: unknown;
  /** How the client has sorted the list. Only known to the store. */
  sortingChoice?: SortingType;
  sortingAscending?: boolean;
}

interface Watchlists {
  /** The client's own lists, then the predefined ones. */
  watchlistGroups: WatchlistGroup[];
  userDefinedWatchlist: WatchlistGroup[];
  preDefinedWatchlist: WatchlistGroup[];
  /** The list on screen. */
  currentSymbols: SymbolRecord[];
  currentWatchlistName: string;
  currentWatchlistID: number;
  recentSearch: SymbolRecord[];
}

const watchlist = makeSlice<Watchlists>({
  watchlistGroups: [],
  userDefinedWatchlist: [],
  preDefinedWatchlist: [],
  currentSymbols: [],
  currentWatchlistName: '',
  currentWatchlistID: 0,
  recentSearch: [],
});

export const watchlistReducer = watchlist.reducer;

watchlist.resetsOn(SESSION_ENDS);

/** The server writes IDs as text. */
const wholeNumber = (id: number | string) => Number.parseInt(String(id), 10) || 0;

export const storeWatchlist = watchlist.replaces(
  'watchlistGroups',
  (
    watchlistGroups: WatchlistGroup[],
    userDefinedWatchlist: WatchlistGroup[],
    preDefinedWatchlist: WatchlistGroup[],
    currentWatchlistName: string,
    currentWatchlistID: number | string,
  ) => ({
    watchlistGroups,
    userDefinedWatchlist,
    preDefinedWatchlist,
    currentWatchlistName,
    currentWatchlistID: wholeNumber(currentWatchlistID),
  }),
);
export const selectWatchlist = watchlist.changes(
  'selectWatchlist',
  (newWatchlistName: string, newWatchlistID: number | string) => ({ newWatchlistName, newWatchlistID }),
  ({ newWatchlistName, newWatchlistID }) => ({
    currentWatchlistName: newWatchlistName,
    currentWatchlistID: wholeNumber(newWatchlistID),
  }),
);
export const updateWatchlistGroup = watchlist.sets('watchlistGroups', 'Watchlist group update');

const ownLists = (watchlistGroup: WatchlistGroup[], userDefinedWatchlist: WatchlistGroup[]) => ({
  watchlistGroup,
  userDefinedWatchlist,
});
const withOwnLists = ({ watchlistGroup, userDefinedWatchlist }: ReturnType<typeof ownLists>) => ({
  watchlistGroups: watchlistGroup,
  userDefinedWatchlist,
});
export const deleteWatchlist = watchlist.changes('deleteWatchlist', ownLists, withOwnLists);
export const renameWatchlist = watchlist.changes('renameWatchlist', ownLists, withOwnLists);

export const storeSymbols = watchlist.sets('currentSymbols', 'saveSymbols');
export const updateSymbols = watchlist.sets('currentSymbols', 'updateSymbols');
export const recentSearchUpdate = watchlist.sets('recentSearch', 'Recent Search');
