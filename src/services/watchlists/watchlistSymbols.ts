import { ERROR_INFOID } from '@/constants/codes';
import { ALERT_MESSAGES } from '@/constants/messages';
import { ask, CallFailed } from '@/services/api/ask';
import { ServerCopies } from '@/services/api/ServerCopies';
import { NotSent } from '@/services/api/sendWrite';
import type { SymbolRecord } from '@/utils/symbols';
import { ownList } from './changeWatchlists';
import { outdateWatchlists } from './loadWatchlists';
import { getSymbols, type WatchlistNames } from './watchlistCalls';
import { namesOf } from './watchlistModel';

/** The symbols of the client's own lists. */
export const WATCHLIST_SYMBOLS = new ServerCopies<readonly SymbolRecord[]>('watchlists', async (id) => {
  const group = ownList(id);
  if (!group) throw new NotSent(ALERT_MESSAGES.ROW_CHANGED);
  return readSymbols(namesOf(group));
});

export async function readSymbols(names: WatchlistNames, through = ask): Promise<SymbolRecord[]> {
  try {
    return (await through(getSymbols, names)).symbolList;
  } catch (error) {
    const { infoID, kind } = error instanceof CallFailed ? error.failure : {};
    if (infoID === ERROR_INFOID.NO_DATA) return [];
    // The list may have been renamed meanwhile.
    if (kind === 'refused') outdateWatchlists();
    throw error;
  }
}
