import { ALERT_MESSAGES } from '@/constants/messages';
import type { RequestFailure } from '@/services/api/placeRequest';

const TEXTS: Partial<Record<RequestFailure['kind'], string>> = {
  serverDown: ALERT_MESSAGES.SERVER_DOWN,
  timeout: ALERT_MESSAGES.RESPONSE_TIME_OUT,
  status: ALERT_MESSAGES.STATUS_ERROR,
  unreadable: ALERT_MESSAGES.UNEXPECTED_ERROR,
  unknown: ALERT_MESSAGES.OUTCOME_UNKNOWN,
};

/**
 * What a form on the way in says under its fields when a call fails. Undefined for a lost line and a
 * cancelled call: the shared failure handler knows more of them.
 */
export function failureText({ kind, infoMsg }: RequestFailure): string | undefined {
  if (kind === 'refused') return infoMsg || ALERT_MESSAGES.SERVER_DOWN;
  return TEXTS[kind];
}
