import { ERROR_INFOID } from '@/constants/codes';
import { ALERT_MESSAGES } from '@/constants/messages';
import type { RequestFailure } from '@/services/api/placeRequest';

/** How a failed call is shown if its screen doesn't handle the failure itself. */
type FailureNotice =
  | { kind: 'silent' | 'unknown' }
  | { kind: 'error' | 'information'; text: string }
  /** A toast whose text depends on whether the phone is online. */
  | { kind: 'network' }
  /** A dialog that the client has to close. */
  | { kind: 'alert'; text: string }
  /** The reply couldn't be decoded. The dialog only offers to exit the app. */
  | { kind: 'unreadable'; text: string };

export function failureNotice(failure: RequestFailure): FailureNotice {
  switch (failure.kind) {
    case 'refused':
      return refusalNotice(failure);
    case 'network':
      return { kind: 'network' };
    case 'notSent':
      return { kind: 'error', text: failure.infoMsg ?? ALERT_MESSAGES.NETWORK_ERROR_2 };
    case 'unknown':
      return { kind: 'unknown' };
    case 'serverDown':
      return { kind: 'alert', text: ALERT_MESSAGES.SERVER_DOWN };
    case 'unreadable':
      return { kind: 'unreadable', text: ALERT_MESSAGES.UNEXPECTED_ERROR };
    case 'incomplete':
      return { kind: 'error', text: ALERT_MESSAGES.UNEXPECTED_ERROR };
    case 'status':
      return { kind: 'error', text: ALERT_MESSAGES.STATUS_ERROR };
    case 'timeout':
      return { kind: 'error', text: ALERT_MESSAGES.RESPONSE_TIME_OUT };
    case 'canceled':
      return { kind: 'silent' };
  }
}

function refusalNotice({ infoID, infoMsg, toastMode, status }: RequestFailure): FailureNotice {
  if (!infoID && !status) return { kind: 'alert', text: ALERT_MESSAGES.SERVER_DOWN };
  if (!infoMsg || infoID === ERROR_INFOID.NO_DATA) return { kind: 'silent' };
  return { kind: toastMode === 'error' ? 'error' : 'information', text: infoMsg };
}
