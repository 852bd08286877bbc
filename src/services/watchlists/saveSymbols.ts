import { ERROR_INFOID } from '@/constants/codes';
import { ALERT_MESSAGES } from '@/constants/messages';
import { placeRequest } from '@/services/api/placeRequest';
import { serverWrite } from '@/services/api/serverWrite';
import { onLoginEpoch } from '@/services/api/sessionExpiry';
import { updateCurrentUser } from '@/services/userPreferences/userPreferences';
import { rootStore } from '@/store/rootStore';
import { updateSymbols, type WatchlistGroup } from '@/store/watchlistStore';
import { rmvStreamingFields, type SymbolRecord, symbolKey } from '@/utils/symbols';
import { withEdits } from '@/utils/withEdits';
import { asNamedNow, ownList, WATCHLIST_WRITE } from './changeWatchlists';
import { keepSortChoice } from './keepSortChoice';
import { reloadWatchlists } from './loadWatchlists';
import { getSymbols, updateWatchlist } from './watchlistCalls';
import { isCurrent, namesOf } from './watchlistModel';

/** What the server held when it was last asked because of an unknown outcome. */
let reread: { watchlistId: number; symbols: SymbolRecord[] } | undefined;

onLoginEpoch(() => {
  reread = undefined;
});

/** For a symbol that is added from elsewhere in the app. `editedSymbols` makes the data: the server takes whole lists. */
export const addSymbol = serverWrite(updateWatchlist, {
  ...WATCHLIST_WRITE,
  doneText: ALERT_MESSAGES.ADD_SYMBOL_SUCCESS,
  keep: async ({ reloadOnUpdate }, { watchlistId, symbolList }) => {
    reread = undefined;
    const group = ownList(watchlistId);
    if (group) keepSaved(group, symbolList);
    // The save is done, whether or not the lists can be read again.
    if (reloadOnUpdate === 'true') await reloadWatchlists();
  },
  reload: async ({ watchlistId }) => {
    reread = undefined;
    if (!(await reloadWatchlists())) return false;
    const group = ownList(watchlistId);
    return !group || rereadSymbols(group);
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

/**
 * The save that turns `before`, which the server has told, into `after`. Where an earlier save turns out to have
 * gone through since, that one stays.
 */
export const editedSymbols =
  (group: WatchlistGroup, before: readonly SymbolRecord[], after: readonly SymbolRecord[]) =>
  (reloaded: boolean) => {
    const held = reloaded && reread?.watchlistId === group.watchlistId ? reread.symbols : before;
    reread = undefined;
    const { watchlistId, watchlistName, echoForAPI } = asNamedNow(group);
    const symbolList = withEdits(held, before, after, ({ streamInfo }) => symbolKey(streamInfo)).map(
      rmvStreamingFields,
    );
    return { watchlistId, watchlistName, symbolList, echoForAPI };
  };

function rereadSymbols(group: WatchlistGroup): Promise<boolean> {
  return new Promise((resolve) => {
    const take = (symbols: SymbolRecord[] | undefined) => {
      reread = symbols && { watchlistId: group.watchlistId, symbols };
      resolve(reread !== undefined);
    };
    placeRequest(getSymbols, namesOf(group), {
      onSuccess: ({ data }) => take(data.symbolList),
      onFailure: ({ infoID }) => take(infoID === ERROR_INFOID.NO_DATA ? [] : undefined),
    });
  });
}

function keepSaved(group: WatchlistGroup, symbols: SymbolRecord[]): void {
  if (isCurrent(group, rootStore.getState().watchlistStore)) rootStore.dispatch(updateSymbols(symbols));
  // The copy kept for the next start shows what the list was.
  void updateCurrentUser(() => ({ WATCHLIST_PREFERENCE: undefined }));
}
