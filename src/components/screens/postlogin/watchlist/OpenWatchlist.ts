import { DataLoader, type LoadState, needsMessage } from '@/components/common/load/DataLoader';
import { ERROR_INFOID } from '@/constants/codes';
import type { RequestFailure, RequestHandle } from '@/services/api/placeRequest';
import { onWritten } from '@/services/api/writeLocks';
import { currentUser, updateCurrentUser } from '@/services/userPreferences/userPreferences';
import { loadWatchlists } from '@/services/watchlists/loadWatchlists';
import { getSymbols } from '@/services/watchlists/watchlistCalls';
import { currentGroup, findWatchlist, namesOf } from '@/services/watchlists/watchlistModel';
import { rootStore } from '@/store/rootStore';
import { storeSymbols, type WatchlistGroup } from '@/store/watchlistStore';
import { Observable } from '@/utils/Observable';
import type { SymbolRecord } from '@/utils/symbols';
import { inlineCharts } from './InlineCharts';

export interface ShownWatchlist {
  state: LoadState;
  rows: readonly SymbolRecord[];
  /** The server has told what the list holds. Until then it must not be changed: a save replaces all of it. */
  arrived: boolean;
}

const NO_ROWS: readonly SymbolRecord[] = [];

interface Told {
  onFailure(failure: RequestFailure): void;
  /** The server's list is here again after the client changed it. */
  onUpdated(): void;
}

/**
 * The watchlist that the store names as the current one, in the client's own order. It follows the store: a
 * list chosen, made, renamed or saved anywhere in the app is loaded here. Rows kept from the last visit are
 * shown until the server has answered.
 */
export class OpenWatchlist extends Observable<ShownWatchlist> {
  private readonly loader: DataLoader<SymbolRecord[]>;
  private group: WatchlistGroup | undefined;
  /** What is shown while no list is open; `empty` when the client has none. */
  private withoutList: 'loading' | 'failed' | 'empty' = 'loading';
  private kept: readonly SymbolRecord[] = [];
  private saved = false;
  private lists: RequestHandle | undefined;

  constructor(private readonly told: Told) {
    super({ state: 'loading', rows: [], arrived: false });
    this.loader = new DataLoader<SymbolRecord[]>({
      load: async ({ ask }) => {
        // Nothing is loaded before a list is open.
        const { symbolList } = await ask(getSymbols, namesOf(this.group as WatchlistGroup));
        return withLastPrices(symbolList, this.snapshot.rows);
      },
      fromRefusal: ({ infoID }) => (infoID === ERROR_INFOID.NO_DATA ? [] : undefined),
      isEmpty: (symbols) => symbols.length === 0,
      onData: (symbols) => this.loaded(symbols),
      onFailure: (failure) => this.failed(failure),
    });
  }

  /** Follows the store until the returned function is called. */
  start(): () => void {
    const stops = [
      this.loader.subscribe(() => this.redraw()),
      rootStore.subscribe(() => this.followStore()),
      // Until the server has said what the list holds now, nothing must be built on its rows.
      onWritten('watchlists', (end) => end === 'unknown' && this.group && this.open(this.group)),
      () => this.lists?.cancel(),
      () => this.loader.cancel(),
    ];
    this.loadLists();
    return () => {
      for (const stop of stops) stop();
    };
  }

  /** After a failure, or for a list without rows. A load that is under way is left alone. */
  readonly reload = () => {
    const state = this.group ? this.loader.getSnapshot().state : this.withoutList;
    if (state === 'loading') return;
    if (this.group) this.open(this.group);
    else this.loadLists();
  };

  private loadLists(): void {
    this.withoutList = 'loading';
    this.redraw();
    this.lists?.cancel();
    this.lists = loadWatchlists({
      onLoaded: () => {
        this.withoutList = 'empty';
        if (!this.group) this.followStore();
        this.redraw();
      },
      onFailure: (failure) => {
        if (failure.kind === 'canceled') return;
        this.withoutList = 'failed';
        this.redraw();
        if (needsMessage(failure, 'failed')) this.told.onFailure(failure);
      },
    });
  }

  private followStore(): void {
    const store = rootStore.getState().watchlistStore;
    const group = currentGroup(store);
    if (!group) {
      if (this.group && store.watchlistGroups.length === 0) this.close();
      return;
    }
    const another =
      group.watchlistId !== this.group?.watchlistId || group.watchlistName !== this.group.watchlistName;
    this.group = group;
    if (another) this.open(group);
    else if (this.snapshot.arrived && store.currentSymbols !== this.snapshot.rows)
      this.takeSaved(store.currentSymbols);
  }

  private close(): void {
    this.group = undefined;
    this.loader.cancel();
    this.redraw();
  }

  private open(group: WatchlistGroup): void {
    this.kept = [];
    this.saved = false;
    inlineCharts.ask([]);
    inlineCharts.clear();
    this.loader.restart('key');
    rootStore.dispatch(storeSymbols([]));
    void this.showKept(group);
  }

  private async showKept(group: WatchlistGroup): Promise<void> {
    const kept = (await currentUser())?.WATCHLIST_PREFERENCE;
    const isThisList = kept && findWatchlist([group], kept.watchlistID, kept.watchlistName);
    if (!isThisList || group !== this.group || this.loader.getSnapshot().state !== 'loading') return;
    this.kept = kept.symbols;
    this.redraw();
  }

  /** The client changed the list, here or on another screen: its rows are known, the server's word follows. */
  private takeSaved(symbols: SymbolRecord[]): void {
    this.saved = true;
    this.loader.replace(() => symbols);
    this.loader.again('update');
  }

  private loaded(symbols: SymbolRecord[]): void {
    this.kept = [];
    rootStore.dispatch(storeSymbols(symbols));
    if (this.saved && symbols.length > 0) this.told.onUpdated();
    this.saved = false;
    void this.rememberList();
  }

  /** What needs a message leaves the rows that there are. */
  private failed(failure: RequestFailure): void {
    this.saved = false;
    if (needsMessage(failure, this.loader.getSnapshot().state)) this.told.onFailure(failure);
    else {
      this.kept = [];
      this.redraw();
    }
  }

  /** The next login opens this list again; the default one needs no remembering. */
  private rememberList(): Promise<void> {
    const { group } = this;
    if (!group) return Promise.resolve();
    const { watchlistId, watchlistName } = group;
    const choice = group.default ? undefined : { watchlistID: watchlistId, watchlistName };
    return updateCurrentUser(() => ({ 'Profile Watchlist': choice }));
  }

  private redraw(): void {
    this.show(this.shown());
  }

  private shown(): ShownWatchlist {
    const { state, data: rows = NO_ROWS } = this.loader.getSnapshot();
    if (!this.group) return { state: this.withoutList, rows: NO_ROWS, arrived: false };
    if (state === 'data' || state === 'empty') return { state, rows, arrived: true };
    if (this.kept.length > 0) return { state: 'data', rows: this.kept, arrived: false };
    return { state, rows, arrived: false };
  }
}

/** Prices don't blank out while the feed is still on its way. */
function withLastPrices(symbols: SymbolRecord[], shown: readonly SymbolRecord[]): SymbolRecord[] {
  const known = new Map(shown.map((symbol) => [symbol.symbolToken, symbol]));
  return symbols.map((symbol) => {
    const { ltp, change, changePercent, heardAt } = known.get(symbol.symbolToken) ?? {};
    return ltp === undefined ? symbol : { ...symbol, ltp, change, changePercent, heardAt };
  });
}
