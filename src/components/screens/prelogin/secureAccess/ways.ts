import { SCREEN_ID } from '@/constants/screens';
import { goTo } from '@/services/navigation';
import { endSession } from '@/services/session/endSession';
import { rootStore } from '@/store/rootStore';
import { forgotMpin } from '@/store/secureLoginStore';

/** From the settings, too: the login screen appears there only once nobody is logged in. */
export function toLogin(): void {
  if (rootStore.getState().stackStore.loggedIn) void endSession('passwordNeeded');
  else goTo(SCREEN_ID.LOGIN);
}

/** Whoever has forgotten the MPIN creates a new one after a login with the password. */
export function forgetMpin(): void {
  toLogin();
  // Last, since the end of a session empties this part of the store.
  rootStore.dispatch(forgotMpin(true));
}

export const toDrelmSecure = () => goTo(SCREEN_ID.DRELM_SECURE);

export function toMpin(): void {
  const { mpinRegistered } = rootStore.getState().secureLoginStore;
  goTo(SCREEN_ID.MPIN, { type: mpinRegistered ? 'ENTER' : 'CREATE' });
}
