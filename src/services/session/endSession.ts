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

type Lasting =
  /** The app ID, the users with their passwords, and the doubt whose session the server holds. */
  | 'installation'
  /** Where the broker sends the client's messages. */
  | 'pushRegistration'
  /** Filters and recent searches, for the same client's next login. */
  | 'choices'
  | 'marketMovers';

interface Ending {
  /** Nothing else outlasts the session but a payment's proof and a tap on a notification that still waits. */
  keeps: readonly Lasting[];
  action: () => { type: string };
  /** Where the client is afterwards, and what the login tells. */
  leadsTo: typeof SCREEN_ID.LOGIN | typeof SCREEN_ID.SPLASH;
  message?: LoginMessage;
}

const { LOGIN, SPLASH } = SCREEN_ID;

const ENDINGS = {
  loggedOff: { keeps: ['installation', 'choices'], action: logout, leadsTo: LOGIN, message: 'LOGOUT' },
  /** The client has to give the password again, for want of the MPIN. */
  passwordNeeded: { keeps: ['installation', 'choices', 'marketMovers'], action: logout, leadsTo: LOGIN },
  expired: {
    keeps: ['installation', 'choices', 'marketMovers'],
    action: invalidSessionID,
    leadsTo: LOGIN,
    message: 'Session Expired',
  },
  /** The server no longer knows this installation: the next start registers a new one, with nobody in it. */
  appRejected: { keeps: [], action: invalidAppId, leadsTo: SPLASH },
  closed: { keeps: ['installation', 'pushRegistration'], action: logout, leadsTo: SPLASH },
} satisfies Record<string, Ending>;

export type SessionEnd = keyof typeof ENDINGS;

const listeners = new Set<(end: SessionEnd) => void>();

/** Told of every ended session, also of a second one before the next login. */
export function onSessionEnd(listener: (end: SessionEnd) => void): () => void {
  listeners.add(listener);
  return () => void listeners.delete(listener);
}

/** Every way out. What isn't kept is gone when this returns, except that a rejected app first erases its storage. */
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
  // After an earlier end only the login screen's copy of the login ID is left.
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

/** The filters chosen in the lists of market movers. */
export function forgetMarketMovers(): void {
  for (const key of MARKET_MOVER_KEYS) void removeItem(key);
}
