import { ALERT_MESSAGES } from '@/constants/messages';
import { askWhole } from '@/services/api/ask';
import { ServerCopies } from '@/services/api/ServerCopies';
import { NotSent } from '@/services/api/sendWrite';
import { onLoginEpoch } from '@/services/api/sessionExpiry';
import { onWritten } from '@/services/api/writeLocks';
import { currentUser } from '@/services/userPreferences/userPreferences';
import { ServerTime } from '@/store/loginStore';
import { rootStore } from '@/store/rootStore';
import { storeWatchlist, type WatchlistGroup } from '@/store/watchlistStore';
import { getWatchList, type WatchlistNames } from './watchlistCalls';
import { namesOf, parseWatchlists, watchlistToOpen } from './watchlistModel';

/** The reading that counts. An older one doesn't, nor one that a write has overtaken. */
let reading: object | undefined;
const ignoreReading = () => {
  reading = undefined;
};
onWritten('watchlists', ignoreReading);
onLoginEpoch(ignoreReading);

const LISTS = new ServerCopies('watchlists', async () => {
  const own = {};
  reading = own;
  const [{ data, serverTime }, user] = await Promise.all([askWhole(getWatchList, {}), currentUser()]);
  const lists = parseWatchlists(data);
  if (reading !== own) return lists;
  if (serverTime) rootStore.dispatch(ServerTime(serverTime));
  const { openKey } = rootStore.getState().watchlistStore;
  const open =
    lists.find(({ key }) => key === openKey) ?? watchlistToOpen(lists, user?.['Profile Watchlist']);
  rootStore.dispatch(storeWatchlist(lists, open?.key));
  return lists;
});

/** The lists of the store, which are read again first if they may be outdated. Fails if that fails. */
export async function newestWatchlists(): Promise<readonly WatchlistGroup[]> {
  await LISTS.newest('');
  return rootStore.getState().watchlistStore.lists;
}

/** How calls name a list, which may have been renamed since a screen showed it. */
export async function newestNames(key: string): Promise<WatchlistNames> {
  const list = (await newestWatchlists()).find((each) => each.key === key);
  if (!list) throw new NotSent(ALERT_MESSAGES.ROW_CHANGED);
  return namesOf(list);
}
