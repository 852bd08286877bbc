import { ERROR_INFOID } from '@/constants/codes';
import { ALERT_MESSAGES } from '@/constants/messages';
import { CONSTANT_VALUES } from '@/constants/values';
import type { RequestFailure } from '@/services/api/placeRequest';

/** What a client is told of a failed call that its screen doesn't handle itself. */
type FailureNotice =
  | { kind: 'silent' }
  | { kind: 'error' | 'information'; text: string }
  /** The text depends on whether the phone is connected. */
  | { kind: 'network' }
  | { kind: 'serverDown'; text: string }
  /** The server speaks gibberish: nothing in the app can be trusted, so the only way on is out. */
  | { kind: 'unreadable'; text: string };

export function failureNotice({ message, infoID, infoMsg, toastMode }: RequestFailure): FailureNotice {
  if (!message && !infoID) return { kind: 'serverDown', text: ALERT_MESSAGES.SERVER_DOWN };
  if (message === CONSTANT_VALUES.NETWORK_ERROR) return { kind: 'network' };
  if (message === CONSTANT_VALUES.UNEXPECTED_ERROR)
    return { kind: 'unreadable', text: ALERT_MESSAGES.UNEXPECTED_ERROR };
  if (message === ALERT_MESSAGES.STATUS_ERROR) return { kind: 'error', text: message };
  if (infoID === ERROR_INFOID.NO_DATA || infoID === ERROR_INFOID.DUPLICATE_ORDER) return { kind: 'silent' };
  if (message === CONSTANT_VALUES.API_ERROR_TIMEOUT)
    return { kind: 'error', text: ALERT_MESSAGES.RESPONSE_TIME_OUT };
  if (infoMsg) return { kind: toastMode === 'error' ? 'error' : 'information', text: infoMsg };
  return { kind: 'silent' };
}
