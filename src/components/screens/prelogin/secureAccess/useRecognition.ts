import { useState } from 'react';
import { useSubmission } from '@/components/common/screen/useSubmission';
import { useWrite } from '@/components/common/screen/useWrite';
import { placeRequest } from '@/services/api/placeRequest';
import { flagText } from '@/services/api/serverCall';
import type { WriteFailure } from '@/services/api/serverWrite';
import type { FingerprintParams } from '@/services/routes';
import { registerBiometrics, switchSecureLogin } from '@/services/session/accountWrites';
import { completeLogin } from '@/services/session/completeLogin';
import { FINGERPRINT, startSecureSession, unlessInDoubt } from '@/services/session/secureLogin';
import { getAdvanceLoginAuth } from '@/services/session/sessionCalls';
import type { Purpose } from './biometricRules';
import { toDrelmSecure } from './openScreens';

export type CheckState = 'waiting' | 'failed' | 'done';

/** Calls the server after a successful biometric check. */
export function useRecognition(purpose: Purpose, { fromDrelmSecure, enableDisable }: FingerprintParams) {
  const registration = useWrite(registerBiometrics);
  const switching = useWrite(switchSecureLogin);
  const { submit, formError, setFormError } = useSubmission();
  const [state, setState] = useState<CheckState>('waiting');
  /** The message that biometric login is set up is still open. */
  const [isCreated, setIsCreated] = useState(false);

  const agreed = () => {
    setState('done');
    if (fromDrelmSecure) toDrelmSecure();
    else if (purpose === 'register') setIsCreated(true);
    else completeLogin();
  };
  const handlers = {
    shows: ['done', 'refused'],
    onDone: agreed,
    onFailure: ({ kind, infoMsg }: WriteFailure) => {
      setState('failed');
      setFormError(kind === 'refused' ? infoMsg : '');
    },
  } as const;
  const logIn = () =>
    submit(({ done, step, fail, isWanted }) =>
      placeRequest(getAdvanceLoginAuth, FINGERPRINT, {
        isWanted: unlessInDoubt(isWanted),
        onSuccess: step(({ data }) => void startSecureSession(data).then(done(agreed))),
        onFailure: step((failure) => {
          setState('failed');
          fail(failure);
        }),
      }),
    );

  const recognised = () => {
    const { authType, mpin } = FINGERPRINT;
    if (purpose === 'check') setState('done');
    else if (purpose === 'register') registration.send(FINGERPRINT, handlers);
    else if (purpose === 'switch')
      switching.send({ authType, active: flagText(enableDisable === true), mpin }, handlers);
    else logIn();
  };
  const begin = () => {
    setFormError('');
    setState('waiting');
  };

  return { state, formError, isCreated, begin, recognised, fail: () => setState('failed') };
}
