import { FINGERPRINT_MSG } from '@/constants/messages';
import { SCREEN_ID } from '@/constants/screens';
import type { BiometricResult } from '@/platform/biometric';
import type { PhoneOS } from '@/platform/phoneOS';
import type { FingerprintParams } from '@/services/routes';

/** Why the biometric prompt is shown: to register biometric login, log in, or turn it on or off. */
export type Purpose = 'register' | 'enter' | 'switch' | 'check';

export function purposeOf(route: string, params: FingerprintParams): Purpose {
  const { type = 'CREATE', fromDrelmSecure, enableDisable } = params;
  if (type === 'CREATE') return route === SCREEN_ID.LOGIN_VIA_F_OR_M ? 'check' : 'register';
  return fromDrelmSecure && enableDisable !== undefined ? 'switch' : 'enter';
}

type NextMove = 'accept' | 'leave' | 'useMpin' | 'askAgain' | 'fail' | 'lockedOut' | 'forbidden';

interface Prompt {
  os: PhoneOS;
  fromDrelmSecure: boolean;
  /** The last prompt has failed as well. A phone that can't show a prompt would try for ever. */
  repeated: boolean;
}

/** Decides what happens after a biometric prompt. */
export function moveAfter(result: BiometricResult, { os, fromDrelmSecure, repeated }: Prompt): NextMove {
  switch (result) {
    case FINGERPRINT_MSG.FINGERPRINT_SUCCESS:
      return 'accept';
    case FINGERPRINT_MSG.FINGERPRINT_TOO_MANY_ATTEMPTS_1:
    case FINGERPRINT_MSG.FINGERPRINT_TOO_MANY_ATTEMPTS_2:
      return 'lockedOut';
    case FINGERPRINT_MSG.FINGERPRINT_FAILED:
      return os === 'ios' && !repeated ? 'askAgain' : 'fail';
    case FINGERPRINT_MSG.MPIN:
      return 'useMpin';
  }
  if (fromDrelmSecure) return 'leave';
  switch (result) {
    case FINGERPRINT_MSG.FINGERPRINT_CANCELLED:
      return os === 'ios' ? 'leave' : 'fail';
    case FINGERPRINT_MSG.BIOMETRIC_PERMISSION_DENIED:
    case FINGERPRINT_MSG.NOT_SECURED:
      return 'forbidden';
    default:
      return 'fail';
  }
}
