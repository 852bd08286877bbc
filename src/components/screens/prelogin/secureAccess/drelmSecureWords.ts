import type { BiometricWord } from '@/components/common/secureAccess/biometricWord';
import { FINGERPRINT_MSG } from '@/constants/messages';

/** Why biometric or MPIN login isn't possible. */
export interface SecureSheetData {
  val?: typeof FINGERPRINT_MSG.BIOMETRIC_PERMISSION_DENIED | typeof FINGERPRINT_MSG.TOO_MANY_ATTEMPTS;
  /** The client has logged in with the password, and can continue without biometric login. */
  loginStatus?: boolean;
}

interface Situation extends SecureSheetData {
  forgotMpin: boolean;
  mpinRegistered: boolean;
  sensor: BiometricWord;
}

interface SheetWords {
  words: string;
  button: string;
  leadsTo: 'mpin' | 'app' | 'login';
}

export function drelmSecureWords(situation: Situation): SheetWords {
  const { forgotMpin, mpinRegistered, sensor, val, loginStatus = false } = situation;
  if (forgotMpin)
    return {
      words: 'It seems like you forgot your MPIN.\n Please create a new MPIN to continue',
      button: 'CREATE NEW MPIN',
      leadsTo: 'login',
    };
  if (mpinRegistered)
    return {
      words: `It seems you cannot login using your ${sensor},\n while you can also use the MPIN to login`,
      button: 'CREATE MPIN',
      leadsTo: 'mpin',
    };
  const wayOn = loginStatus
    ? ({ button: 'GOTO WATCHLIST', leadsTo: 'app' } as const)
    : ({ button: 'GOTO LOGIN', leadsTo: 'login' } as const);
  switch (val) {
    case FINGERPRINT_MSG.BIOMETRIC_PERMISSION_DENIED:
      return { words: disabledText(sensor), ...wayOn };
    case FINGERPRINT_MSG.TOO_MANY_ATTEMPTS:
      return { words: loginStatus ? FINGERPRINT_MSG.FINGERPRINT_TOO_MANY_ATTEMPTS_1 : val, ...wayOn };
    default:
      return { words: 'Biometric Failed', button: 'GOTO LOGIN', leadsTo: 'login' };
  }
}

const disabledText = (sensor: BiometricWord) =>
  sensor === FINGERPRINT_MSG.BIOMETRIC_FINGERPRINT
    ? FINGERPRINT_MSG.FINGERPRINT_DISABLED
    : FINGERPRINT_MSG.FACE_ID_DISABLED;
