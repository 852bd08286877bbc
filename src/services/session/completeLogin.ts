import { LOCAL_STORE } from '@/constants/localStore';
import { storeItem } from '@/platform/storage';
import { beginLoginEpoch } from '@/services/api/sessionExpiry';
import { rootStore } from '@/store/rootStore';
import { storeLoginStatus } from '@/store/stackStore';

/** The last step of every login: the root then shows the logged-in screens. */
export function completeLogin(): void {
  beginLoginEpoch();
  void storeItem(LOCAL_STORE.LOGIN_STATUS, LOCAL_STORE.TRUE);
  rootStore.dispatch(storeLoginStatus(true));
}
