import { ALERT_MESSAGES } from '@/constants/messages';
import { NUMERIC_CONSTANTS } from '@/constants/validations';
import { CONSTANT_VALUES } from '@/constants/values';
import type { PhoneAppState } from '@/platform/appState';
import type { PhoneOS } from '@/platform/phoneOS';
import type { RequestFailure } from '@/services/api/placeRequest';
import { waitingPage } from '@/services/notifications/pushMessage';
import { failureText } from '@/services/session/failureText';

/** The error of each field, or an empty text. */
interface FieldErrors {
  loginID: string;
  password: string;
}

export const NO_ERRORS: FieldErrors = { loginID: '', password: '' };

const {
  LOGIN_ID_CANNOT_BE_EMPTY_TXT: NO_LOGIN_ID,
  PASSWORD_CANNOT_BE_EMPTY_TXT: NO_PASSWORD,
  PASSWORD_MIN_MAX_CHAR_ERROR_TXT: SHORT_PASSWORD,
} = CONSTANT_VALUES;

/** One error at a time, except for an empty form. */
export function fieldErrors(loginID: string, password: string): FieldErrors {
  if (!loginID && !password) return { loginID: NO_LOGIN_ID, password: NO_PASSWORD };
  if (!loginID || loginID.length > NUMERIC_CONSTANTS.MAX_LOGIN_ID_LENGTH) {
    return { ...NO_ERRORS, loginID: NO_LOGIN_ID };
  }
  if (!password) return { ...NO_ERRORS, password: NO_PASSWORD };
  if (password.length < NUMERIC_CONSTANTS.MIN_PASSWORD_LENGTH) {
    return { ...NO_ERRORS, password: SHORT_PASSWORD };
  }
  return NO_ERRORS;
}

/** A refusal and a lost connection are shown in the form, a server error as a toast. */
export function loginFailure(failure: RequestFailure): { inForm: boolean; text: string } {
  const { kind } = failure;
  if (kind === 'network') return { inForm: true, text: ALERT_MESSAGES.NO_NETWORK };
  const inForm = kind !== 'status' && kind !== 'unreadable';
  return { inForm, text: failureText(failure) ?? '' };
}

/**
 * Whether the biometric prompt opens automatically: not while the web page of a notification is shown, nor on a phone that
 * several clients share. There, a glance could answer it before anyone has read whose account it opens.
 */
export function promptsByItself(phone: {
  isShared: boolean;
  os: PhoneOS;
  appState: PhoneAppState;
  notificationContent: string;
  notiExtRedirection: boolean;
}): boolean {
  if (phone.isShared || waitingPage(phone.notificationContent) !== undefined) return false;
  return phone.os === 'android' ? phone.appState === 'active' : !phone.notiExtRedirection;
}
