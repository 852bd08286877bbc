import { LOCAL_STORE } from '@/constants/localStore';
import { getItem, removeItem, storeItem } from '@/platform/storage';
import { feedCredentials } from '@/services/userPreferences/userPreferences';
import { rootStore } from '@/store/rootStore';

/**
 * A biometric or MPIN login doesn't name the client: it continues the session that the server holds for this phone. So
 * it is offered only while that surely belongs to the remembered client, and the price feed's password is stored.
 */
export async function needsPassword(): Promise<boolean> {
  return (await isInDoubt()) || (await feedCredentials()) === undefined;
}

/**
 * Notes, before a password is sent, that the server's session may soon be another client's: the answer may be lost or
 * the app closed. Returns the function that removes the note, for a call that has opened no session.
 */
export async function doubtSession(): Promise<() => Promise<void>> {
  if (await isInDoubt()) return async () => {};
  await storeItem(LOCAL_STORE.SESSION_IN_DOUBT, LOCAL_STORE.TRUE);
  return trustSession;
}

/**
 * Called when the price feed refuses the stored password, which was probably changed elsewhere. Does nothing during a
 * login, since the server has just accepted it. Resolves to the function that takes the doubt back.
 */
export function doubtPassword(): ReturnType<typeof doubtSession> | undefined {
  return rootStore.getState().stackStore.loggedIn ? doubtSession() : undefined;
}

/** The server's session is known to be the remembered client's, and the stored password is right. */
export async function trustSession(): Promise<void> {
  await removeItem(LOCAL_STORE.SESSION_IN_DOUBT);
}

/** The login for the price feed. None while the password may be wrong: trying it could block the account. */
export async function feedLogon(): ReturnType<typeof feedCredentials> {
  return (await isInDoubt()) ? undefined : feedCredentials();
}

async function isInDoubt(): Promise<boolean> {
  return (await getItem(LOCAL_STORE.SESSION_IN_DOUBT)) === LOCAL_STORE.TRUE;
}
