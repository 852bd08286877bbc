import { ALERT_MESSAGES } from '@/constants/messages';
import { serverWrite } from '@/services/api/serverWrite';
import { updateCurrentUser } from '@/services/userPreferences/userPreferences';
import { rootStore } from '@/store/rootStore';
import { updateSymbols, type WatchlistGroup } from '@/store/watchlistStore';
import { rmvStreamingFields, type SymbolRecord } from '@/utils/symbols';
import { newestNames, ownList, WATCHLIST_WRITE } from './changeWatchlists';
import { keepSortChoice } from './keepSortChoice';
import { outdateWatchlists } from './loadWatchlists';
import { updateWatchlist } from './watchlistCalls';
import { isCurrent } from './watchlistModel';
import { withSymbolEdits } from './watchlistRules';
import { WATCHLIST_SYMBOLS } from './watchlistSymbols';

/** For a symbol that is added from elsewhere in the app. */
export const addSymbol = serverWrite(updateWatchlist, {
  ...WATCHLIST_WRITE,
  doneText: ALERT_MESSAGES.ADD_SYMBOL_SUCCESS,
  keep: ({ reloadOnUpdate }, { watchlistId, symbolList }) => {
    if (reloadOnUpdate === 'true') outdateWatchlists();
    const group = ownList(watchlistId);
    if (group && isCurrent(group, rootStore.getState().watchlistStore))
      rootStore.dispatch(updateSymbols(symbolList));
    // The copy kept for the next start shows what the list was.
    void updateCurrentUser(() => ({ WATCHLIST_PREFERENCE: undefined }));
  },
});

/** The same from the watchlist itself, where the client sees all of its symbols: their order ends the sorting. */
export const saveSymbols: typeof addSymbol = {
  ...addSymbol,
  doneText: ALERT_MESSAGES.WATCHLIST_UPDATED_SUCCESSFULLY,
  keep: (reply, sent) => {
    const group = ownList(sent.watchlistId);
    if (group) keepSortChoice(group, undefined);
    return addSymbol.keep?.(reply, sent);
  },
};

/** The data of either: the whole list, as the change makes it of the newest one. */
export const changedSymbols =
  (group: WatchlistGroup, change: (held: readonly SymbolRecord[]) => readonly SymbolRecord[]) => async () => {
    const { watchlistId, watchlistName, echoForAPI } = await newestNames(group);
    const symbolList = change(await WATCHLIST_SYMBOLS.newest(watchlistId)).map(rmvStreamingFields);
    return { watchlistId, watchlistName, symbolList, echoForAPI };
  };

/** The client has made `after` of `before`, which may have changed since. */
export const editedSymbols = (
  group: WatchlistGroup,
  before: readonly SymbolRecord[],
  after: readonly SymbolRecord[],
) => changedSymbols(group, (held) => withSymbolEdits(held, before, after));
