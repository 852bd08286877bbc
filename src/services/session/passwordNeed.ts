import { LOCAL_STORE } from '@/constants/localStore';
import { currentAppState } from '@/platform/appState';
import { getItem, removeItem, storeItem } from '@/platform/storage';
import { feedCredentials } from '@/services/userPreferences/userPreferences';
import { rootStore } from '@/store/rootStore';

/** In milliseconds. */
const UNTIL_SECOND_TRY = 10_000;

/**
 * Set when the price feed refuses the stored password, until the feed accepts it or the client gives another. Meanwhile
 * the password is sent only once more, because again and again could block the account.
 */
let refusal: { note: ReturnType<typeof doubtSession>; secondTryFrom: number } | undefined;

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
  return removeNote;
}

/** The server's session is known to be the remembered client's, and the stored password is right. */
export async function trustSession(): Promise<void> {
  refusal = undefined;
  await removeNote();
}

/**
 * Called whenever the price feed refuses the stored password. It was probably changed elsewhere, so the next start asks
 * for it. But the feed may also be just starting, or not know a new password yet: `logOnAgain` is called for a second
 * try. Does nothing during a login, since the server has just accepted the password.
 */
export function doubtPassword(logOnAgain: () => void): void {
  if (refusal || !rootStore.getState().stackStore.loggedIn) return;
  const first = { note: doubtSession(), secondTryFrom: Date.now() + UNTIL_SECOND_TRY };
  refusal = first;
  setTimeout(() => {
    if (refusal === first) logOnAgain();
  }, UNTIL_SECOND_TRY);
}

/** Called whenever the price feed accepts the stored password. */
export function trustPassword(): void {
  void refusal?.note.then((takeBack) => takeBack());
  refusal = undefined;
}

/**
 * The login for the price feed. None while the password may be wrong, but for the second try after a refusal. That goes
 * to the first connection that wants it when it is due: a phone that sleeps may run the timer late. A client who is just
 * leaving gets none, since it would be lost before its answer.
 */
export async function feedLogon(isWanted: () => boolean): ReturnType<typeof feedCredentials> {
  if (!refusal && (await isInDoubt())) return undefined;
  const user = await feedCredentials();
  if (!refusal) return user;
  if (Date.now() < refusal.secondTryFrom || !isWanted() || currentAppState() !== 'active') return undefined;
  refusal.secondTryFrom = Number.POSITIVE_INFINITY;
  return user;
}

const removeNote = () => removeItem(LOCAL_STORE.SESSION_IN_DOUBT);

async function isInDoubt(): Promise<boolean> {
  return (await getItem(LOCAL_STORE.SESSION_IN_DOUBT)) === LOCAL_STORE.TRUE;
}
