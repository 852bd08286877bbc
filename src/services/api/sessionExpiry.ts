import { ERROR_INFOID } from '@/constants/codes';

type ExpiryHandler = (infoID: string) => void;

let handler: ExpiryHandler | undefined;
let epoch = 0;
const epochListeners: (() => void)[] = [];

/** Set once at the start: ends the session on the phone after the server has ended it. */
export function setExpiryHandler(next: ExpiryHandler | undefined): void {
  handler = next;
}

/** Each login and each way out opens an epoch: what calls from before it still bring ends nothing after it. */
export function beginLoginEpoch(): void {
  epoch += 1;
  for (const listener of epochListeners) listener();
}

/** For what must not outlast the login that began it. */
export function onLoginEpoch(listener: () => void): void {
  epochListeners.push(listener);
}

export function loginEpoch(): number {
  return epoch;
}

/**
 * Takes the refusals that end a session or disown the app; tells whether it took this one. Of several
 * calls under way the first ends the session, so it ends once.
 */
export function takeExpiry(infoID: string | undefined, callEpoch: number): boolean {
  if (!handler) return false;
  if (infoID !== ERROR_INFOID.SESSION_EXPIRE && infoID !== ERROR_INFOID.INVALID_APPID) return false;
  if (callEpoch === epoch) {
    beginLoginEpoch();
    handler(infoID);
  }
  return true;
}
