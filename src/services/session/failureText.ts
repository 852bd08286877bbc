import { ALERT_MESSAGES } from '@/constants/messages';
import { CONSTANT_VALUES } from '@/constants/values';
import type { RequestFailure } from '@/services/api/placeRequest';

/**
 * What a form on the way in says under its fields when a call fails. Undefined for a lost line and a
 * cancelled call: the shared failure handler knows more of them.
 */
export function failureText({ message, infoID, infoMsg }: RequestFailure): string | undefined {
  if (message === CONSTANT_VALUES.NETWORK_ERROR || message === CONSTANT_VALUES.REQUEST_CANCELED)
    return undefined;
  if (!message || infoID) return infoMsg || ALERT_MESSAGES.SERVER_DOWN;
  if (message === CONSTANT_VALUES.API_ERROR_TIMEOUT) return ALERT_MESSAGES.RESPONSE_TIME_OUT;
  return message === CONSTANT_VALUES.UNEXPECTED_ERROR ? ALERT_MESSAGES.UNEXPECTED_ERROR : message;
}
