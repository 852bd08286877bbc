import { LOCAL_STORE, MARKET_MOVER_KEYS } from '@/constants/localStore';
import { removeItem, storeItem } from '@/platform/storage';
import { placeRequest, type RequestFailure } from '@/services/api/placeRequest';
import { beginLoginEpoch } from '@/services/api/sessionExpiry';
import { streamingManager } from '@/services/streaming/manager';
import { updateCurrentUser } from '@/services/userPreferences/userPreferences';
import { setShieldRegisterStatus } from '@/store/actionStore';
import { resetFundData } from '@/store/fundsStore';
import { logout } from '@/store/resetActions';
import { rootStore } from '@/store/rootStore';
import { sentTologinScreen, storeLoginStatus } from '@/store/stackStore';
import { logoutRequest } from './sessionCalls';

/** Leaves by the client's own wish. Nothing changes on the phone until the server has agreed. */
export function logOff(onFailure: (failure: RequestFailure) => void): void {
  placeRequest(logoutRequest, {}, { onSuccess: () => void loggedOff(), onFailure });
}

async function loggedOff(): Promise<void> {
  beginLoginEpoch();
  const { dispatch } = rootStore;
  dispatch(sentTologinScreen({ msg: 'LOGOUT', loginId: rootStore.getState().loginStore.loginID }));
  closeLogin();
  await updateCurrentUser(() => ({ SHIELD_REGISTER: false }));
  dispatch(resetFundData());
  forgetMarketMovers();
  streamingManager.stop();
  dispatch(logout());
  dispatch(setShieldRegisterStatus(false));
  dispatch(storeLoginStatus(false));
}

/** Nobody is in: prices stay off in the background, and a tapped notification waits. */
export function closeLogin(): void {
  void storeItem(LOCAL_STORE.LOGIN_STATUS, LOCAL_STORE.FALSE);
  void storeItem(LOCAL_STORE.NOTIFICATION_LOGIN_STATUS, LOCAL_STORE.FALSE);
}

/** The filters chosen in the lists of market movers last until the next login. */
export function forgetMarketMovers(): void {
  for (const key of MARKET_MOVER_KEYS) void removeItem(key);
}
