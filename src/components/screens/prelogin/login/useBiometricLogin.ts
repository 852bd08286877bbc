/*
 * Runs the phone's biometric prompt and, after a success, authenticates the client with the
 * server. `askPhone` serves the button, the automatic prompt on mounting and the end of a password
 * login. Every outcome that rules biometrics out ends in `offered`, which the caller can also
 * change.
 */
import { useCallback, useEffect, useRef, useState } from 'react';
import { useWhileFocused } from '@/components/common/screen/focus';
import { useScreen } from '@/components/common/screen/useScreen';
import type { Submit } from '@/components/common/screen/useSubmission';
import { ERROR_INFOID } from '@/constants/codes';
import { FINGERPRINT_MSG } from '@/constants/messages';
import { currentAppState } from '@/platform/appState';
import { showBiometricPrompt } from '@/platform/biometric';
import { phoneOS } from '@/platform/phoneOS';
import type { RequestFailure } from '@/services/api/placeRequest';
import { completeLogin } from '@/services/session/completeLogin';
import { forgetApp } from '@/services/session/endSession';
import { needsPassword } from '@/services/session/passwordNeed';
import { authenticate } from '@/services/session/secureLogin';
import { isPhoneShared } from '@/services/userPreferences/userPreferences';
import { rootStore, useAppSelector } from '@/store/rootStore';
import { promptsByItself } from './loginRules';

/**
 * Biometric login for a known client. It opens their account whatever the form says, so it is offered only while that names
 * them.
 */
export function useBiometricLogin(submit: Submit, typedID: string) {
  const { onFailureResp } = useScreen();
  const knownID = useAppSelector((state) => state.loginStore.loginID);
  // Case doesn't matter: "asha" names "ASHA". As this is worked out on each render, the button
  // goes while the ID is being changed and comes back once it matches again.
  const isNamed = typedID.toUpperCase() === knownID.toUpperCase();
  const [offered, setOffered] = useState(false);
  const isAsking = useRef(false);

  const refused = useCallback(
    async (failure: RequestFailure) => {
      onFailureResp(failure);
      if (failure.infoID === ERROR_INFOID.INVALID_APPID) await forgetApp();
      // An expired session hides the button without asking `needsPassword`; after other failures
      // it stays unless the password is needed.
      setOffered(failure.infoID !== ERROR_INFOID.SESSION_EXPIRE && !(await needsPassword()));
    },
    [onFailureResp],
  );

  const askPhone = useCallback(async () => {
    // A ref, since it changes at once: a second call in the same render would still see the old
    // value of a state, and open a second prompt.
    if (isAsking.current) return;
    isAsking.current = true;
    const result = await showBiometricPrompt();
    isAsking.current = false;
    if (result === FINGERPRINT_MSG.FINGERPRINT_SUCCESS) {
      submit(({ done, isWanted }) =>
        authenticate({ isWanted, onAuthenticated: done(completeLogin), onFailure: done(refused) }),
      );
    } else setOffered(result !== FINGERPRINT_MSG.NOT_SECURED);
  }, [submit, refused]);

  useEffect(() => {
    // Read once and not subscribed to, so that later changes in the store don't open the prompt
    // again.
    const { secureLoginStore, notificationStore } = rootStore.getState();
    if (secureLoginStore.userSession !== FINGERPRINT_MSG.REGISTERED) return;
    setOffered(true);
    void isPhoneShared().then((isShared) => {
      // The app's state is read after the wait, so it is the one at the moment of the decision.
      const phone = { ...notificationStore, isShared, os: phoneOS, appState: currentAppState() };
      if (promptsByItself(phone)) void askPhone();
    });
  }, [askPhone]);

  // The client may have requested a new password meanwhile.
  useWhileFocused(useCallback(() => void needsPassword().then((needed) => needed && setOffered(false)), []));

  return { offered: offered && isNamed, setOffered, askPhone };
}
