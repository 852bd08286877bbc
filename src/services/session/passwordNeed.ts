import { LOCAL_STORE } from '@/constants/localStore';
import { getItem, removeItem, storeItem } from '@/platform/storage';
import { feedCredentials } from '@/services/userPreferences/userPreferences';

/**
 * A login without a password names no client: it continues whatever session the server holds for this phone.
 * So it is offered only while that is known to be the remembered client's, whose password the price feed needs.
 */
export async function needsPassword(): Promise<boolean> {
  return (await isInDoubt()) || (await feedCredentials()) === undefined;
}

/**
 * Before a password goes out or is replaced, since the answer may be lost or the app closed. The function that it
 * answers with takes the doubt back, for a call that the server has refused.
 */
export async function doubtSession(): Promise<() => Promise<void>> {
  if (await isInDoubt()) return async () => {};
  await storeItem(LOCAL_STORE.SESSION_IN_DOUBT, LOCAL_STORE.TRUE);
  return trustSession;
}

/** The remembered client is the one whom the server has let in, with the password that is stored. */
export async function trustSession(): Promise<void> {
  await removeItem(LOCAL_STORE.SESSION_IN_DOUBT);
}

async function isInDoubt(): Promise<boolean> {
  return (await getItem(LOCAL_STORE.SESSION_IN_DOUBT)) === LOCAL_STORE.TRUE;
}
