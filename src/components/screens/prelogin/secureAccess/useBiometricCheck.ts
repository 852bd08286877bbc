import { useRef } from 'react';
import { useScreen } from '@/components/common/screen/useScreen';
import { useSheet } from '@/components/common/sheet/useSheet';
import { TOAST_MSG_MODES } from '@/constants/codes';
import { FINGERPRINT_MSG } from '@/constants/messages';
import type { BiometricResult } from '@/platform/biometric';
import { phoneOS } from '@/platform/phoneOS';
import type { FingerprintParams } from '@/services/routes';
import { completeLogin } from '@/services/session/completeLogin';
import { useAppSelector } from '@/store/rootStore';
import { moveAfter, type Purpose } from './biometricRules';
import { DrelmSecureSheet } from './DrelmSecureSheet';
import type { SecureSheetData } from './drelmSecureWords';
import { toDrelmSecure, toLogin, toMpin } from './openScreens';
import { useBiometricPrompt } from './useBiometricPrompt';
import { useRecognition } from './useRecognition';

/** Shows the biometric prompt and handles its result: calls the server, offers another login, or goes back. */
export function useBiometricCheck(purpose: Purpose, params: FingerprintParams) {
  const { loginStatus = false, fromDrelmSecure = false } = params;
  const mpinRegistered = useAppSelector((state) => state.secureLoginStore.mpinRegistered);
  const { showToastMessage } = useScreen();
  const { openPopUp } = useSheet();
  const login = useRecognition(purpose, params);
  const failedBefore = useRef(false);

  const explain = (val: SecureSheetData['val']) =>
    openPopUp(DrelmSecureSheet, { val, loginStatus }, { label: 'Secure access', dismissable: false });

  const follow = (result: BiometricResult) => {
    const repeated = failedBefore.current;
    failedBefore.current = result === FINGERPRINT_MSG.FINGERPRINT_FAILED;
    switch (moveAfter(result, { os: phoneOS, fromDrelmSecure, repeated })) {
      case 'accept':
        login.recognised();
        break;
      case 'askAgain':
        ask();
        break;
      case 'useMpin':
        toMpin(params);
        break;
      case 'leave':
        if (fromDrelmSecure) toDrelmSecure();
        else if (loginStatus) completeLogin();
        else toLogin();
        break;
      case 'fail':
        login.fail();
        break;
      case 'forbidden':
        login.fail();
        explain(FINGERPRINT_MSG.BIOMETRIC_PERMISSION_DENIED);
        break;
      case 'lockedOut':
        login.fail();
        if (fromDrelmSecure) showToastMessage(result, TOAST_MSG_MODES.ERROR);
        else explain(FINGERPRINT_MSG.TOO_MANY_ATTEMPTS);
    }
  };
  const ask = useBiometricPrompt({
    offerMpin: mpinRegistered && !fromDrelmSecure,
    onAsk: login.begin,
    onResult: follow,
  });
  return { ...login, ask };
}
