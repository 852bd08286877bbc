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
 * The text that a login form shows under its fields when a call fails. Undefined for a lost connection and a cancelled
 * call, which `onFailureResp` handles.
 */
export function failureText({ kind, infoMsg }: RequestFailure): string | undefined {
  if (kind === 'refused') return infoMsg || ALERT_MESSAGES.SERVER_DOWN;
  return TEXTS[kind];
}
