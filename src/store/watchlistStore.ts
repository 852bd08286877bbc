import type { SortingType } from '@/utils/symbolSorting';
import type { SymbolRecord } from '@/utils/symbols';
import { makeSlice } from './makeSlice';
import { SESSION_ENDS } from './resetActions';

export interface WatchlistGroup {
  /** Its kind and ID: the client's own lists and the predefined ones may have the same IDs. */
  key: string;
  watchlistId: number;
  watchlistName: string;
  default: boolean;
  preDefined: boolean;
  /** Symbols may be added and removed. */
  isModifiable: boolean;
  isRenameAllwd: boolean;
  /** Goes back to the server unchanged in every request about the list. */
  echoForAPI: unknown;
}

export interface SortChoice {
  type: SortingType;
  ascending: boolean;
}

export interface Watchlists {
  /** The client's own lists, then the predefined ones. */
  lists: readonly WatchlistGroup[];
  /** The list on screen. */
  openKey: string | undefined;
  /** How the client has sorted it. Undefined for their own order, which `symbols` always has. */
  sortBy: SortChoice | undefined;
  /** Its symbols, as last loaded or saved. Undefined until they have loaded. */
  symbols: readonly SymbolRecord[] | undefined;
  recentSearch: SymbolRecord[];
}

const watchlist = makeSlice<Watchlists>({
  lists: [],
  openKey: undefined,
  sortBy: undefined,
  symbols: undefined,
  recentSearch: [],
});

export const watchlistReducer = watchlist.reducer;

watchlist.resetsOn(SESSION_ENDS);

type OpenKey = Watchlists['openKey'];

/** The sorting and the symbols belong to the open list. */
const opened = (openKey: OpenKey, shown: Watchlists): Partial<Watchlists> =>
  openKey === shown.openKey ? {} : { openKey, sortBy: undefined, symbols: undefined };

export const storeWatchlist = watchlist.changes(
  'watchlistGroups',
  (lists: readonly WatchlistGroup[], openKey: OpenKey) => ({ lists, openKey }),
  ({ lists, openKey }, shown) => ({ lists, ...opened(openKey, shown) }),
);
export const selectWatchlist = watchlist.changes(
  'selectWatchlist',
  (openKey: string) => ({ openKey }),
  ({ openKey }, shown) => opened(openKey, shown),
);

/** These change nothing if another list has been opened meanwhile. */
export const sortWatchlist = watchlist.changes(
  'sortWatchlist',
  (key: string, sortBy: SortChoice | undefined) => ({ key, sortBy }),
  ({ key, sortBy }, { openKey }) => (key === openKey ? { sortBy } : {}),
);
export const storeSymbols = watchlist.changes(
  'saveSymbols',
  (key: string, symbols: readonly SymbolRecord[]) => ({ key, symbols }),
  ({ key, symbols }, { openKey }) => (key === openKey ? { symbols } : {}),
);

export const recentSearchUpdate = watchlist.sets('recentSearch', 'Recent Search');
