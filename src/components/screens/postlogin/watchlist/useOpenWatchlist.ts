import { sameValue } from '@/components/common/live/sameValue';
import { useServerData } from '@/components/common/load/useServerData';
import { useScreen } from '@/components/common/screen/useScreen';
import type { Calls } from '@/services/api/CallGroup';
import { needsMessage } from '@/services/api/loaded';
import { rememberOpenList } from '@/services/watchlists/changeWatchlists';
import { newestWatchlists } from '@/services/watchlists/loadWatchlists';
import { namesOf, openList } from '@/services/watchlists/watchlistModel';
import { readContent, WATCHLIST_CONTENTS } from '@/services/watchlists/watchlistSymbols';
import { rootStore, useAppSelector } from '@/store/rootStore';
import { storeSymbols } from '@/store/watchlistStore';
import { inlineCharts } from './InlineCharts';
import { useKeptRows } from './useKeptRows';

const shownLists = () => rootStore.getState().watchlistStore;

/**
 * Loads the open list into the store. Resolves to the number of its symbols, or to 0 if another list has opened
 * meanwhile, which is loaded next.
 */
async function loadOpenList(key: string | undefined, ask: Calls['ask']): Promise<number> {
  await newestWatchlists();
  const list = openList(shownLists());
  if (!list || list.key !== key) return 0;
  const askedAt = performance.now();
  const content = await readContent(namesOf(list), ask);
  WATCHLIST_CONTENTS.take(key, content, askedAt);
  // If nothing has changed, the rows stay where they are, even if they are sorted by price.
  if (!sameValue(content.symbolList, shownLists().symbols))
    rootStore.dispatch(storeSymbols(key, content.symbolList));
  rememberOpenList(list);
  return content.symbolList.length;
}

/** The watchlist on screen. Until its symbols have loaded, it has the rows of the last visit. */
export function useOpenWatchlist() {
  const { onFailureResp } = useScreen();
  const { openKey, symbols } = useAppSelector((state) => state.watchlistStore);
  const list = useAppSelector((state) => openList(state.watchlistStore));
  const { rows, forget } = useKeptRows(list, symbols);
  const loaded = useServerData({
    query: openKey,
    changedBy: 'watchlists',
    // The client may go on to edit the list, which shows what arrives.
    cancelOnBlur: false,
    load: ({ ask }, key) => loadOpenList(key, ask),
    isEmpty: (count) => count === 0,
    // The app keeps the charts, also over a login, so they would soon be yesterday's. Not after each look at a quote.
    onData: (_, reason) => {
      if (reason !== 'focus') inlineCharts.renew();
    },
    onFailure: (failure, reason) => {
      if (!needsMessage(failure, symbols ? 'data' : 'failed')) forget();
      // After a save the rows are right already, and after a lost answer the client has been told to check them.
      else if (reason !== 'written') onFailureResp(failure, reason);
    },
  });

  let { state } = loaded;
  if (rows.length > 0) state = 'data';
  else if (symbols) state = 'empty';
  return {
    list,
    /** The list, once its symbols have loaded. Until then it can't be changed, because saving replaces all of them. */
    known: symbols && list,
    state,
    /** In the client's own order. */
    rows,
    refreshing: loaded.refreshing,
    refresh: loaded.refresh,
    /** Tries again if the symbols could not be loaded. */
    retry: () => {
      if (!symbols && loaded.state === 'failed') loaded.reload();
    },
  };
}
