import { FINGERPRINT_MSG } from '@/constants/messages';
import { type PhoneOS, phoneOS } from '@/platform/phoneOS';
import { useAppSelector } from '@/store/rootStore';

/** The name of the phone's sensor. Only iOS reports which one it has. */
function biometricWord(sensor: string, os: PhoneOS = phoneOS) {
  return os === 'android' || sensor === FINGERPRINT_MSG.BIOMETRIC_TOUCH_ID
    ? FINGERPRINT_MSG.BIOMETRIC_FINGERPRINT
    : FINGERPRINT_MSG.BIOMETRIC_FACE_ID;
}

export type BiometricWord = ReturnType<typeof biometricWord>;

export function useBiometricWord(): BiometricWord {
  return useAppSelector((state) => biometricWord(state.secureLoginStore.biometricTypeCheck));
}
