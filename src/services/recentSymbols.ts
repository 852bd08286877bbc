import type { UnknownAction } from '@reduxjs/toolkit';
import { CallGroup } from '@/services/api/CallGroup';
import { loginEpoch, onLoginEpoch } from '@/services/api/sessionExpiry';
import { currentUser, updateCurrentUser } from '@/services/userPreferences/userPreferences';
import { recentSearch } from '@/services/watchlists/watchlistCalls';
import { withoutSymbol } from '@/services/watchlists/watchlistRules';
import { type RootState, rootStore } from '@/store/rootStore';
import type { SymbolRecord } from '@/utils/symbols';

/** Where a feature keeps its recent searches: in the store, and on the phone. */
export interface RecentSymbols {
  read(state: RootState): SymbolRecord[];
  update(symbols: SymbolRecord[]): UnknownAction;
  field: 'RECENT_SYMBOLS' | 'RECENT_SYMBOLS_ALERT' | 'RECENT_SYMBOLS_BASKET' | 'RECENT_SYMBOLS_ESIP';
}

const MOST_RECENT = 10;

/** Adds a symbol at the top of the list. */
export function rememberSymbol({ read, update, field }: RecentSymbols, symbol: SymbolRecord): void {
  const withSymbol = (symbols: readonly SymbolRecord[]) =>
    [symbol, ...withoutSymbol(symbols, symbol)].slice(0, MOST_RECENT);
  rootStore.dispatch(update(withSymbol(read(rootStore.getState()))));
  // The phone may have more than the store, which is empty at start.
  void updateCurrentUser((user) => ({ [field]: withSymbol(user[field] ?? []) }));
}

/** The phone's lists that this login has shown, and whether the server has refreshed them since. */
const refreshed = new Map<RecentSymbols['field'], boolean>();
onLoginEpoch(() => refreshed.clear());

/**
 * If the store's list is empty, fills it with the phone's. Then replaces that with the server's current data on these
 * symbols. Returns the function that cancels this, for the next call to begin again.
 */
export function loadRecentSymbols({ read, update, field }: RecentSymbols): () => void {
  const inStore = () => read(rootStore.getState());
  const epoch = loginEpoch();
  const calls = new CallGroup();
  const load = async () => {
    const kept = (await currentUser())?.[field];
    if (epoch !== loginEpoch()) return;
    if (!refreshed.has(field) && inStore().length === 0 && kept?.length) {
      refreshed.set(field, false);
      rootStore.dispatch(update([...kept]));
    }
    if (refreshed.get(field) !== false) return;
    const shown = inStore();
    const { symbolList } = await calls.ask(recentSearch, { symbolList: shown });
    // The client may have chosen another symbol meanwhile.
    if (inStore() !== shown) return;
    refreshed.set(field, true);
    rootStore.dispatch(update(symbolList));
  };
  load().catch(() => {});
  return () => calls.cancel();
}
