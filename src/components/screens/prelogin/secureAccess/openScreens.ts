import { SCREEN_ID } from '@/constants/screens';
import { goTo } from '@/services/navigation';
import type { FingerprintParams } from '@/services/routes';
import { endSession } from '@/services/session/endSession';
import { rootStore } from '@/store/rootStore';
import { forgotMpin } from '@/store/secureLoginStore';

/** Also used from the settings, where the client must be logged out first. */
export function toLogin(): void {
  if (rootStore.getState().stackStore.loggedIn) void endSession('passwordNeeded');
  else goTo(SCREEN_ID.LOGIN);
}

/** "Forgot MPIN": the client must log in with the password, and then creates a new MPIN. */
export function forgetMpin(): void {
  toLogin();
  // Last, because the end of the session resets this.
  rootStore.dispatch(forgotMpin(true));
}

export const toDrelmSecure = () => goTo(SCREEN_ID.DRELM_SECURE);

/** To create one only right after a login with the password: else that would let in whoever holds the phone. */
export function toMpin({ loginStatus }: FingerprintParams): void {
  const isMissing = loginStatus && !rootStore.getState().secureLoginStore.mpinRegistered;
  goTo(SCREEN_ID.MPIN, { type: isMissing ? 'CREATE' : 'ENTER' });
}
