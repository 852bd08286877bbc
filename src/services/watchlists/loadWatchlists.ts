import { askWhole } from '@/services/api/ask';
import { ServerCopies } from '@/services/api/ServerCopies';
import { NotSent } from '@/services/api/serverWrite';
import { currentUser } from '@/services/userPreferences/userPreferences';
import { ServerTime } from '@/store/loginStore';
import { rootStore } from '@/store/rootStore';
import { storeWatchlist, type WatchlistGroup } from '@/store/watchlistStore';
import { getWatchList, type WatchlistNames } from './watchlistCalls';
import { namesOf, parseWatchlists, watchlistToOpen } from './watchlistModel';

async function readLists(): Promise<{ lists: WatchlistGroup[]; serverTime: string | undefined }> {
  const { data, serverTime } = await askWhole(getWatchList, {});
  return { lists: parseWatchlists(data), serverTime };
}

const LISTS = new ServerCopies('watchlists', readLists);

/** The lists of the store, which are read again first if they may be outdated. Fails if that fails. */
export async function newestWatchlists(): Promise<readonly WatchlistGroup[]> {
  // This comes first because screens call while a write is being announced, maybe before the copy has heard of it.
  const user = await currentUser();
  const { lists, serverTime } = await LISTS.newest('');
  const shown = rootStore.getState().watchlistStore;
  if (lists === shown.lists) return lists;
  if (serverTime) rootStore.dispatch(ServerTime(serverTime));
  const open =
    lists.find(({ key }) => key === shown.openKey) ?? watchlistToOpen(lists, user?.['Profile Watchlist']);
  rootStore.dispatch(storeWatchlist(lists, open?.key));
  return lists;
}

/** How calls name a list, which may have been renamed since a screen showed it. */
export async function newestNames(key: string): Promise<WatchlistNames> {
  const list = (await newestWatchlists()).find((each) => each.key === key);
  if (!list) throw new NotSent('changed');
  return namesOf(list);
}
