import { LOCAL_STORE } from '@/constants/localStore';
import { storeItem } from '@/platform/storage';
import { rootStore } from '@/store/rootStore';
import { resetStackReducer } from '@/store/stackStore';

/** Every start begins at the splash. Android may have kept a closed app in memory, with whatever was open. */
export function startAfresh(): void {
  rootStore.dispatch(resetStackReducer());
  // Until the watchlist has been shown, a tapped notification waits.
  void storeItem(LOCAL_STORE.NOTIFICATION_LOGIN_STATUS, LOCAL_STORE.FALSE);
}
