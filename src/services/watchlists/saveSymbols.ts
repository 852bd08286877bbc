import { ALERT_MESSAGES } from '@/constants/messages';
import { serverWrite } from '@/services/api/serverWrite';
import { updateCurrentUser } from '@/services/userPreferences/userPreferences';
import { rootStore } from '@/store/rootStore';
import { sortWatchlist, storeSymbols, type WatchlistGroup } from '@/store/watchlistStore';
import { rmvStreamingFields, type SymbolRecord } from '@/utils/symbols';
import { WATCHLIST_WRITE, writtenList } from './changeWatchlists';
import { updateWatchlist } from './watchlistCalls';
import { withSymbolEdits } from './watchlistRules';
import { WATCHLIST_CONTENTS } from './watchlistSymbols';

/** For adding a symbol from outside the watchlist. */
export const addSymbol = serverWrite(updateWatchlist, {
  ...WATCHLIST_WRITE,
  doneText: ALERT_MESSAGES.ADD_SYMBOL_SUCCESS,
  keep: (_, sent) => {
    const list = writtenList(sent);
    if (list) rootStore.dispatch(storeSymbols(list.key, sent.symbolList));
    // The copy for the next start is outdated.
    void updateCurrentUser(() => ({ WATCHLIST_PREFERENCE: undefined }));
  },
});

/** For edits in the watchlist itself. They end its sort order, because the client has seen and arranged all symbols. */
export const saveSymbols: typeof addSymbol = {
  ...addSymbol,
  doneText: ALERT_MESSAGES.WATCHLIST_UPDATED_SUCCESSFULLY,
  keep: (reply, sent) => {
    const list = writtenList(sent);
    if (list) rootStore.dispatch(sortWatchlist(list.key, undefined));
    return addSymbol.keep?.(reply, sent);
  },
};

/** The data for both writes: applies the change to the newest copy of the list. */
export const changedSymbols =
  ({ key }: WatchlistGroup, change: (held: readonly SymbolRecord[]) => readonly SymbolRecord[]) =>
  async () => {
    const content = await WATCHLIST_CONTENTS.newest(key);
    return { ...content, symbolList: change(content.symbolList).map(rmvStreamingFields) };
  };

/** Applies the client's edits, from `before` to `after`, to the newest copy of the list. */
export const editedSymbols = (
  list: WatchlistGroup,
  before: readonly SymbolRecord[],
  after: readonly SymbolRecord[],
) => changedSymbols(list, (held) => withSymbolEdits(held, before, after));
