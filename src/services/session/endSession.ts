import { LOCAL_STORE, MARKET_MOVER_KEYS } from '@/constants/localStore';
import { SCREEN_ID } from '@/constants/screens';
import { setAnalyticsUserId } from '@/platform/analytics';
import { clearStorage, removeItem, storeItem } from '@/platform/storage';
import { beginLoginEpoch } from '@/services/api/sessionExpiry';
import { streamingManager } from '@/services/streaming/manager';
import { forgetUsers, updateCurrentUser } from '@/services/userPreferences/userPreferences';
import { anotherClient, invalidAppId, invalidSessionID, logout } from '@/store/resetActions';
import { rootStore } from '@/store/rootStore';
import {
  type LoginMessage,
  resetStackReducer,
  sentTologinScreen,
  storeLoginStatus,
} from '@/store/stackStore';
import { AppStore } from '@/utils/appConfig';

type Kept =
  /** The app ID, the users with their passwords, and the note that the server's session is in doubt. */
  | 'installation'
  /** Where the broker sends the client's messages. */
  | 'pushRegistration'
  /** Filters and recent searches, for the same client's next login. */
  | 'choices'
  | 'marketMovers';

interface Ending {
  /** Everything else is cleared, except a pending payment's proof and a tapped notification. */
  keeps: readonly Kept[];
  action: () => { type: string };
  /** The screen that follows, and the message on the login screen. */
  leadsTo: typeof SCREEN_ID.LOGIN | typeof SCREEN_ID.SPLASH;
  message?: LoginMessage;
}

const { LOGIN, SPLASH } = SCREEN_ID;

const ENDINGS = {
  loggedOff: { keeps: ['installation', 'choices'], action: logout, leadsTo: LOGIN, message: 'LOGOUT' },
  /** The client has to log in with the password, because the MPIN can't be used. */
  passwordNeeded: { keeps: ['installation', 'choices', 'marketMovers'], action: logout, leadsTo: LOGIN },
  expired: {
    keeps: ['installation', 'choices', 'marketMovers'],
    action: invalidSessionID,
    leadsTo: LOGIN,
    message: 'Session Expired',
  },
  /** The server no longer knows this app ID: the next start registers a new one, without any stored user. */
  appRejected: { keeps: [], action: invalidAppId, leadsTo: SPLASH },
  closed: { keeps: ['installation', 'pushRegistration'], action: logout, leadsTo: SPLASH },
} satisfies Record<string, Ending>;

export type SessionEnd = keyof typeof ENDINGS;

const listeners = new Set<(end: SessionEnd) => void>();

/** Calls the listener whenever a session has ended. This can happen twice between two logins. */
export function onSessionEnd(listener: (end: SessionEnd) => void): () => void {
  listeners.add(listener);
  return () => void listeners.delete(listener);
}

/** Ends the session in the app, for whatever reason. Only a rejected app clears its data asynchronously. */
export async function endSession(end: SessionEnd): Promise<void> {
  const { keeps, action, leadsTo, message = '' }: Ending = ENDINGS[end];
  const { dispatch, getState } = rootStore;
  beginLoginEpoch();
  streamingManager.stop();
  setAnalyticsUserId(undefined);
  void storeItem(LOCAL_STORE.LOGIN_STATUS, LOCAL_STORE.FALSE);
  void storeItem(LOCAL_STORE.NOTIFICATION_LOGIN_STATUS, LOCAL_STORE.FALSE);
  if (!keeps.includes('pushRegistration')) void updateCurrentUser(() => ({ SHIELD_REGISTER: false }));
  if (!keeps.includes('marketMovers')) forgetMarketMovers();
  if (!keeps.includes('installation')) await forgetApp();

  const { loginStore, stackStore } = getState();
  // If the session had ended before, only the login screen's copy of the login ID is left.
  const loginId = loginStore.loginID || stackStore.loginID;
  dispatch(action());
  if (!keeps.includes('choices')) dispatch(anotherClient());

  if (leadsTo === SPLASH) dispatch(resetStackReducer());
  else {
    dispatch(sentTologinScreen({ msg: message, loginId }));
    dispatch(storeLoginStatus(false));
  }
  for (const listener of [...listeners]) listener(end);
}

export async function forgetApp(): Promise<void> {
  AppStore.appID = undefined;
  await forgetUsers();
  await clearStorage();
}

/** Clears the stored filters of the market movers. */
export function forgetMarketMovers(): void {
  for (const key of MARKET_MOVER_KEYS) void removeItem(key);
}
