import { LOCAL_STORE } from '@/constants/localStore';
import { storeItem } from '@/platform/storage';
import { beginLoginEpoch } from '@/services/api/sessionExpiry';
import { rootStore } from '@/store/rootStore';
import { storeLoginStatus } from '@/store/stackStore';

const listeners = new Set<() => void>();

/** Calls the listener when a client has passed the last step of a login, while that still counts as before the login. */
export function onLogin(listener: () => void): () => void {
  listeners.add(listener);
  return () => void listeners.delete(listener);
}

/** The last step of every login: the root then shows the logged-in screens. Does nothing if it does already. */
export function completeLogin(): void {
  if (rootStore.getState().stackStore.loggedIn) return;
  for (const listener of [...listeners]) listener();
  beginLoginEpoch();
  void storeItem(LOCAL_STORE.LOGIN_STATUS, LOCAL_STORE.TRUE);
  rootStore.dispatch(storeLoginStatus(true));
}
