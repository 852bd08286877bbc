import { CONSTANT_VALUES } from '@/constants/values';
import type { RequestFailure } from '@/services/api/placeRequest';

/** A list that failed this way shows its own failed view with a retry; other failures get a message. */
export function checkForReqFailed({ infoMsg, message }: RequestFailure): boolean {
  return infoMsg?.includes('Request Failed') || message === CONSTANT_VALUES.API_ERROR_TIMEOUT;
}
