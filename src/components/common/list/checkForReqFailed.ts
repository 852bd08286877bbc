import type { RequestFailure } from '@/services/api/placeRequest';

/** A list that failed this way shows its own failed view with a retry; other failures get a message. */
export function checkForReqFailed({ infoMsg, kind }: RequestFailure): boolean {
  return infoMsg?.includes('Request Failed') || kind === 'timeout' || kind === 'incomplete';
}
