import type { RequestFailure } from './placeRequest';

/** Whether the "Try Again" view of a list is enough for this failure. Others also need a message. */
export function checkForReqFailed({ infoMsg, kind }: RequestFailure): boolean {
  return infoMsg?.includes('Request Failed') || kind === 'timeout' || kind === 'incomplete';
}
