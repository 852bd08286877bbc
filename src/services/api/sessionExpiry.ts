import { ERROR_INFOID } from '@/constants/codes';

type ExpiryHandler = (infoID: string) => void;

let handler: ExpiryHandler | undefined;
let epoch = 0;
const epochListeners: (() => void)[] = [];

/** Set once at start-up. The handler ends the session in the app after the server has ended it. */
export function setExpiryHandler(next: ExpiryHandler | undefined): void {
  handler = next;
}

/**
 * Starts a new epoch: after each login and each logout. Calls remember the epoch in which they were sent, so that a
 * late answer from an earlier login can be told apart.
 */
export function beginLoginEpoch(): void {
  epoch += 1;
  for (const listener of epochListeners) listener();
}

/** For clearing what belongs to one login. */
export function onLoginEpoch(listener: () => void): void {
  epochListeners.push(listener);
}

export function loginEpoch(): number {
  return epoch;
}

/**
 * Handles the refusals that mean "session expired" or "unknown app ID", and returns whether this was one. Several
 * pending calls may get one: only the first ends the session.
 */
export function handleExpiry(infoID: string | undefined, callEpoch: number): boolean {
  if (!handler) return false;
  if (infoID !== ERROR_INFOID.SESSION_EXPIRE && infoID !== ERROR_INFOID.INVALID_APPID) return false;
  if (callEpoch === epoch) {
    beginLoginEpoch();
    handler(infoID);
  }
  return true;
}
