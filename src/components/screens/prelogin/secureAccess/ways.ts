import { SCREEN_ID } from '@/constants/screens';
import { goTo } from '@/services/navigation';
import { closeLogin } from '@/services/session/logOff';
import { rootStore } from '@/store/rootStore';
import { storeLoginStatus } from '@/store/stackStore';

const isLoggedIn = () => rootStore.getState().stackStore.loggedIn;

/** From the settings, too: the login screen appears there only once nobody is logged in. */
export function toLogin(): void {
  if (isLoggedIn()) {
    closeLogin();
    rootStore.dispatch(storeLoginStatus(false));
  } else goTo(SCREEN_ID.LOGIN);
}

export const toDrelmSecure = () => goTo(SCREEN_ID.DRELM_SECURE);

export function toMpin(): void {
  const { mpinRegistered } = rootStore.getState().secureLoginStore;
  goTo(SCREEN_ID.MPIN, { type: mpinRegistered ? 'ENTER' : 'CREATE' });
}

/** These screens also open from the settings, where the client stays logged in. */
export function openedBeforeLogin(): void {
  if (!isLoggedIn()) closeLogin();
}
