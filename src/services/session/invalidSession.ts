import { ERROR_INFOID } from '@/constants/codes';
import { clearStorage } from '@/platform/storage';
import { beginLoginEpoch } from '@/services/api/sessionExpiry';
import { streamingManager } from '@/services/streaming/manager';
import { forgetUsers, updateCurrentUser } from '@/services/userPreferences/userPreferences';
import { setShieldRegisterStatus } from '@/store/actionStore';
import { invalidAppId, invalidSessionID } from '@/store/resetActions';
import { rootStore } from '@/store/rootStore';
import { AppStore } from '@/utils/appConfig';
import { announceSessionEnd, type SessionEnd } from './sessionEnd';

/** Ends the session on the phone after the server has ended it, or has disowned the whole app. */
export async function invalidSession(infoID: string): Promise<void> {
  beginLoginEpoch();
  streamingManager.stop();
  if (infoID === ERROR_INFOID.SESSION_EXPIRE) {
    endSession('expired');
    await updateCurrentUser(() => ({ SHIELD_REGISTER: false }));
  } else if (infoID === ERROR_INFOID.INVALID_APPID) {
    await forgetApp();
    endSession('appRejected');
  }
}

/** The server no longer knows this installation: the next start registers a new one, with nobody in it. */
export async function forgetApp(): Promise<void> {
  AppStore.appID = undefined;
  await forgetUsers();
  await clearStorage();
}

function endSession(reason: SessionEnd['reason']): void {
  const { loginStore, stackStore } = rootStore.getState();
  // The reset empties the login ID, and after an earlier end only the login screen's copy is left.
  const loginID = loginStore.loginID || stackStore.loginID;

  rootStore.dispatch(reason === 'expired' ? invalidSessionID() : invalidAppId());
  rootStore.dispatch(setShieldRegisterStatus(false));
  announceSessionEnd({ reason, loginID, loggedIn: stackStore.loggedIn });
}
