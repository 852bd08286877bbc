import { URL_PATHS } from '@/constants/urlPaths';
import { type Empty, type FlagText, serverCall } from '@/services/api/serverCall';
import type { Flag } from '@/utils/flags';
import type { SymbolRecord } from '@/utils/symbols';

/** How calls name a watchlist. `echoForAPI` is sent back unchanged. */
export interface WatchlistNames {
  watchlistName: string;
  watchlistId: string;
  echoForAPI: unknown;
}

export interface WatchlistEntry extends WatchlistNames {
  isDefault: FlagText;
  isModifiable: FlagText;
  isRenameAllwd: FlagText;
}

export interface WatchlistsReply {
  watchlists: { userDefined: WatchlistEntry[]; preDefined: WatchlistEntry[] };
}

export const getWatchList = serverCall<Empty, WatchlistsReply>(URL_PATHS.GET_PREDEFINED, {
  needs: { watchlists: {} },
});

interface SymbolList {
  symbolList: SymbolRecord[];
}

/** A whole list, as it is written back. */
export type WatchlistContent = WatchlistNames & SymbolList;

/**
 * An empty list is refused with "no data". Without its list the reply says nothing: one symbol would be written over
 * the whole watchlist.
 */
export const getSymbols = serverCall<WatchlistNames, SymbolList>(URL_PATHS.GET_SYMBOLS, {
  needs: { symbolList: [{}] },
});

/** The server replaces the whole list by what it is sent: see `saveSymbols`. */
export const updateWatchlist = serverCall<WatchlistContent, { reloadOnUpdate: FlagText }>(
  URL_PATHS.UPDATE_WATCHLIST,
);

export const deleteWatchlistRequest = serverCall<WatchlistNames, Empty>(URL_PATHS.DELETE_WATCHLIST);

/** Whether the new name was accepted, with a message for the client. */
export interface NameReply {
  isValidWatchListName: FlagText;
  msg: string;
}

export const renameWatchlistRequest = serverCall<WatchlistNames & { newWatchlistName: string }, NameReply>(
  URL_PATHS.RENAME_WATCHLIST,
);

export const createWatchlistRequest = serverCall<{ watchlistName: string } & SymbolList, NameReply>(
  URL_PATHS.CREATE_WATCHLIST,
);

export interface FoundSymbol extends SymbolRecord {
  dispSymbol: string;
  dispSymDetails: string;
}

/** The reply has the same `echo`, which identifies the searched text. A search without a match is refused. */
export const searchSymbols = serverCall<
  { searchString: string; echo: string },
  { symbolList?: FoundSymbol[] }
>(URL_PATHS.SEARCH_SYMBOLS);

/** Returns the current data of recent searches. */
export const recentSearch = serverCall<SymbolList, SymbolList>(URL_PATHS.RECENT_SEARCH, {
  needs: { symbolList: 'list' },
});

export interface InlineChartReply {
  symObj: Pick<SymbolRecord, 'symbolToken'>;
  /** The day's prices, the latest last. */
  dataPoints: number[];
  /** The configuration key for the number of points in a whole day. */
  market: string;
  dayMin: number;
  dayMax: number;
  prevClose: number;
}

export const getInlineCharts = serverCall<{ symObj: SymbolRecord }, InlineChartReply>(
  URL_PATHS.GET_INLINE_CHART,
  { needs: { symObj: {}, dataPoints: 'list' } },
);

/** Whether a SIP is allowed for the symbol. If not, `symbolDetails` has the reason. */
export const validateSymbols = serverCall<
  { symObj: Pick<SymbolRecord, 'symbolToken'> },
  { status: Flag; symbolDetails: string }
>(URL_PATHS.VALIDATE_ESIPSYMBOLS);
