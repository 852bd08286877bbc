import { placeRequest, type RequestFailure } from '@/services/api/placeRequest';
import { loginEpoch } from '@/services/api/sessionExpiry';
import { updateCurrentUser } from '@/services/userPreferences/userPreferences';
import { rootStore } from '@/store/rootStore';
import { updateSymbols, type WatchlistGroup } from '@/store/watchlistStore';
import { rmvStreamingFields, type SymbolRecord } from '@/utils/symbols';
import { keepSortChoice } from './keepSortChoice';
import { loadWatchlists } from './loadWatchlists';
import { updateWatchlist } from './watchlistCalls';
import { isCurrent, namesOf } from './watchlistModel';

interface Answer {
  onSaved(): void;
  onFailure(failure: RequestFailure): void;
}

/** A save starts when the one before it has ended, so that the server keeps what was asked for last. */
let latest: Promise<void> = Promise.resolve();
let epoch = loginEpoch();

/**
 * Makes these the symbols of the watchlist, in this order. The server replaces the whole list: give all of
 * it, and only once the server's own content has arrived. An order of the client's own ends the sorting.
 */
export function saveSymbols(group: WatchlistGroup, symbols: readonly SymbolRecord[], answer: Answer): void {
  // A save that met the end of its session is never answered.
  if (epoch !== loginEpoch()) latest = Promise.resolve();
  epoch = loginEpoch();
  latest = latest.then(() => new Promise((ended) => send(group, symbols, answer, ended)));
}

function send(
  group: WatchlistGroup,
  symbols: readonly SymbolRecord[],
  { onSaved, onFailure }: Answer,
  ended: () => void,
): void {
  const symbolList = symbols.map(rmvStreamingFields);
  const { watchlistId, watchlistName, echoForAPI } = namesOf(group);
  keepSortChoice(group, undefined);
  placeRequest(
    updateWatchlist,
    { watchlistId, watchlistName, symbolList, echoForAPI },
    {
      onSuccess: ({ data }) => {
        ended();
        keepSaved(group, symbolList);
        // The save is done, whether or not the lists can be read again.
        if (data.reloadOnUpdate === 'true') loadWatchlists({ onLoaded: onSaved, onFailure: onSaved });
        else onSaved();
      },
      onFailure: (failure) => {
        ended();
        onFailure(failure);
      },
    },
  );
}

function keepSaved(group: WatchlistGroup, symbols: SymbolRecord[]): void {
  if (isCurrent(group, rootStore.getState().watchlistStore)) rootStore.dispatch(updateSymbols(symbols));
  // The copy kept for the next start shows what the list was.
  void updateCurrentUser(() => ({ WATCHLIST_PREFERENCE: undefined }));
}
