/*
 * Keeps the server's copy of each watchlist's symbols, fetched by key. A fetch first resolves the
 * key to the list's newest names, then asks for the symbols under those names and returns both
 * together.
 */
import { ERROR_INFOID } from '@/constants/codes';
import { ask, CallFailed } from '@/services/api/ask';
import { ServerCopies } from '@/services/api/ServerCopies';
import { newestNames } from './loadWatchlists';
import { getSymbols, type WatchlistContent, type WatchlistNames } from './watchlistCalls';

/** Each list as the server last sent it, by its key. */
export const WATCHLIST_CONTENTS = new ServerCopies<WatchlistContent>('watchlists', async (key) =>
  readContent(await newestNames(key)),
);

export async function readContent(names: WatchlistNames, through = ask): Promise<WatchlistContent> {
  try {
    const { symbolList } = await through(getSymbols, names);
    return { ...names, symbolList };
  } catch (error) {
    // A `NO_DATA` reply means a list without symbols, so it gives an empty `symbolList`; other
    // errors go on to the caller.
    const isEmpty = error instanceof CallFailed && error.failure.infoID === ERROR_INFOID.NO_DATA;
    if (isEmpty) return { ...names, symbolList: [] };
    throw error;
  }
}
