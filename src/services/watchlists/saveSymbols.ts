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

/** For adding a symbol from outside the watchlist. */
export const addSymbol = serverWrite(updateWatchlist, {
  ...WATCHLIST_WRITE,
  doneText: ALERT_MESSAGES.ADD_SYMBOL_SUCCESS,
  keep: ({ reloadOnUpdate }, { watchlistId, symbolList }) => {
    if (reloadOnUpdate === 'true') outdateWatchlists();
    const group = ownList(watchlistId);
    if (group && isCurrent(group, rootStore.getState().watchlistStore))
      rootStore.dispatch(updateSymbols(symbolList));
    // The copy for the next start is outdated.
    void updateCurrentUser(() => ({ WATCHLIST_PREFERENCE: undefined }));
  },
});

/** For edits in the watchlist itself. They end its sort order, because the client has seen and arranged all symbols. */
export const saveSymbols: typeof addSymbol = {
  ...addSymbol,
  doneText: ALERT_MESSAGES.WATCHLIST_UPDATED_SUCCESSFULLY,
  keep: (reply, sent) => {
    const group = ownList(sent.watchlistId);
    if (group) keepSortChoice(group, undefined);
    return addSymbol.keep?.(reply, sent);
  },
};

/** The data for both writes: applies the change to the newest copy of the list. */
export const changedSymbols =
  (group: WatchlistGroup, change: (held: readonly SymbolRecord[]) => readonly SymbolRecord[]) => async () => {
    const { watchlistId, watchlistName, echoForAPI } = await newestNames(group);
    const symbolList = change(await WATCHLIST_SYMBOLS.newest(watchlistId)).map(rmvStreamingFields);
    return { watchlistId, watchlistName, symbolList, echoForAPI };
  };

/** Applies the client's edits, from `before` to `after`, to the newest copy of the list. */
export const editedSymbols = (
  group: WatchlistGroup,
  before: readonly SymbolRecord[],
  after: readonly SymbolRecord[],
) => changedSymbols(group, (held) => withSymbolEdits(held, before, after));
