import {
  DataLoader,
  type LoadReason,
  type LoadState,
  needsMessage,
} from '@/components/common/load/DataLoader';
import type { RequestFailure } from '@/services/api/placeRequest';
import { onWritten } from '@/services/api/writeLocks';
import { currentUser, updateCurrentUser } from '@/services/userPreferences/userPreferences';
import { ignoreRunningLoad, newestWatchlists } from '@/services/watchlists/loadWatchlists';
import { currentGroup, findWatchlist, namesOf } from '@/services/watchlists/watchlistModel';
import { readSymbols, WATCHLIST_SYMBOLS } from '@/services/watchlists/watchlistSymbols';
import { rootStore } from '@/store/rootStore';
import { storeSymbols, type WatchlistGroup } from '@/store/watchlistStore';
import { Observable } from '@/utils/Observable';
import type { SymbolRecord } from '@/utils/symbols';
import { inlineCharts } from './InlineCharts';

export interface ShownWatchlist {
  state: LoadState;
  rows: readonly SymbolRecord[];
  /** The symbols have been loaded from the server. Until then the list can't be changed. */
  arrived: boolean;
}

const NO_ROWS: readonly SymbolRecord[] = [];

/**
 * The current watchlist of the store, in the client's own order. Follows the store, so that changes from anywhere in
 * the app appear here. Shows the rows of the last visit until the server has answered.
 */
export class OpenWatchlist extends Observable<ShownWatchlist> {
  private readonly loader: DataLoader<SymbolRecord[]>;
  private group: WatchlistGroup | undefined;
  private kept = NO_ROWS;
  /**
   * A write has changed the lists, or may have. The rows can still be edited, because saving uses the newest copy
   * anyway.
   */
  private outdated = false;

  constructor(private readonly onFailure: (failure: RequestFailure) => void) {
    super({ state: 'loading', rows: NO_ROWS, arrived: false });
    this.loader = new DataLoader<SymbolRecord[]>(
      {
        load: async ({ ask }) => {
          // They are needed for the open list and its current name.
          await newestWatchlists();
          if (!this.group) return [];
          return withLastPrices(await readSymbols(namesOf(this.group), ask), this.snapshot.rows);
        },
        isEmpty: (symbols) => symbols.length === 0,
        onData: (symbols) => this.loaded(symbols),
        onFailure: (failure, reason) => this.failed(failure, reason),
      },
      undefined,
    );
  }

  /** Follows the store. Returns the function that stops it. */
  start(): () => void {
    const stops = [
      this.loader.subscribe(() => this.show(this.shown())),
      rootStore.subscribe(() => this.followStore()),
      onWritten('watchlists', (end) => {
        this.outdated = true;
        ignoreRunningLoad();
        this.loader.again(end === 'done' ? 'update' : 'retry');
      }),
      () => this.loader.cancel(),
    ];
    this.group = currentGroup(rootStore.getState().watchlistStore);
    this.open();
    return () => {
      for (const stop of stops) stop();
    };
  }

  /** For a retry after a failure or for an empty list. Does nothing if the list is loading. */
  readonly reload = () => {
    if (!this.loader.getSnapshot().pending) this.open();
  };

  /** Loads the lists again if they are still outdated. */
  readonly catchUp = () => {
    if (this.outdated && !this.loader.getSnapshot().pending) this.loader.again('focus');
  };

  private followStore(): void {
    const store = rootStore.getState().watchlistStore;
    const group = currentGroup(store);
    if (!group) {
      if (this.group && store.watchlistGroups.length === 0) this.close();
      return;
    }
    const isSame =
      group.watchlistId === this.group?.watchlistId && group.preDefined === this.group.preDefined;
    this.group = group;
    if (!isSame) this.open();
    // The list was saved, here or on another screen.
    else if (this.snapshot.arrived && store.currentSymbols !== this.snapshot.rows)
      this.loader.replace(() => store.currentSymbols);
  }

  private open(): void {
    this.kept = NO_ROWS;
    inlineCharts.ask([]);
    inlineCharts.clear();
    this.loader.restart('query');
    rootStore.dispatch(storeSymbols([]));
    void this.showKept();
  }

  /** No list is left. */
  private close(): void {
    this.group = undefined;
    this.loader.cancel();
    this.loader.replace(() => []);
  }

  private async showKept(): Promise<void> {
    const { group } = this;
    const kept = (await currentUser())?.WATCHLIST_PREFERENCE;
    const isThisList = group && kept && findWatchlist([group], kept.watchlistID, kept.watchlistName);
    if (!isThisList || group !== this.group || this.loader.getSnapshot().state !== 'loading') return;
    this.kept = kept.symbols;
    this.show(this.shown());
  }

  private loaded(symbols: SymbolRecord[]): void {
    const { group } = this;
    this.outdated = false;
    rootStore.dispatch(storeSymbols(symbols));
    if (!group) return;
    const { watchlistId, watchlistName } = group;
    if (!group.preDefined) WATCHLIST_SYMBOLS.take(String(watchlistId), symbols);
    // The next login opens this list again. The default one isn't stored.
    const choice = group.default ? undefined : { watchlistID: watchlistId, watchlistName };
    void updateCurrentUser(() => ({ 'Profile Watchlist': choice }));
  }

  private failed(failure: RequestFailure, reason: LoadReason): void {
    const { state } = this.loader.getSnapshot();
    if (needsMessage(failure, state)) {
      // After a successful save the list is already up to date. After a lost answer the client must check it.
      if (reason !== 'update') this.onFailure(failure);
      return;
    }
    this.kept = NO_ROWS;
    this.show(this.shown());
  }

  private shown(): ShownWatchlist {
    const { state, data: rows = NO_ROWS } = this.loader.getSnapshot();
    const answered = state === 'data' || state === 'empty';
    if (!answered && this.kept.length > 0) return { state: 'data', rows: this.kept, arrived: false };
    return { state, rows, arrived: answered && this.group !== undefined };
  }
}

/** Keeps the old prices until the feed sends new ones. */
function withLastPrices(symbols: SymbolRecord[], shown: readonly SymbolRecord[]): SymbolRecord[] {
  const known = new Map(shown.map((symbol) => [symbol.symbolToken, symbol]));
  return symbols.map((symbol) => {
    const { ltp, change, changePercent, receivedAt } = known.get(symbol.symbolToken) ?? {};
    return ltp === undefined ? symbol : { ...symbol, ltp, change, changePercent, receivedAt };
  });
}
