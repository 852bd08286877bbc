import { useState } from 'react';
import { useSubmission } from '@/components/common/screen/useSubmission';
import type { FingerprintParams } from '@/constants/routes';
import { placeRequest, type RequestFailure } from '@/services/api/placeRequest';
import { flagText } from '@/services/api/serverCall';
import { completeLogin } from '@/services/session/completeLogin';
import { FINGERPRINT, welcomeBack } from '@/services/session/secureLogin';
import {
  advanceLoginEnable,
  advanceLoginRegistration,
  getAdvanceLoginAuth,
} from '@/services/session/sessionCalls';
import { useAppDispatch } from '@/store/rootStore';
import { fpRegistered } from '@/store/secureLoginStore';
import type { Purpose } from './biometricRules';
import { toDrelmSecure } from './ways';

export type CheckState = 'waiting' | 'failed' | 'done';

/** Tells the server of a recognised client. Nothing counts as done before it has agreed. */
export function useRecognition(purpose: Purpose, { fromDrelmSecure, enableDisable }: FingerprintParams) {
  const dispatch = useAppDispatch();
  const { submit, formError, setFormError } = useSubmission();
  const [state, setState] = useState<CheckState>('waiting');
  /** The client still has to read that biometric login is set up. */
  const [isCreated, setIsCreated] = useState(false);

  const recognised = () => {
    if (purpose === 'check') setState('done');
    else
      submit(({ done, step, fail }) => {
        const onFailure = step((failure: RequestFailure) => {
          setState('failed');
          fail(failure);
        });
        const agreed = done(() => {
          setState('done');
          if (fromDrelmSecure) toDrelmSecure();
          else if (purpose === 'register') setIsCreated(true);
          else completeLogin();
        });
        if (purpose === 'register') {
          const onSuccess = () => {
            dispatch(fpRegistered());
            agreed();
          };
          placeRequest(advanceLoginRegistration, FINGERPRINT, { onSuccess, onFailure });
        } else if (purpose === 'switch') {
          const { authType, mpin } = FINGERPRINT;
          const active = flagText(enableDisable === true);
          placeRequest(advanceLoginEnable, { authType, active, mpin }, { onSuccess: agreed, onFailure });
        } else {
          const onSuccess = step(({ data }) => void welcomeBack(data).then(agreed));
          placeRequest(getAdvanceLoginAuth, FINGERPRINT, { onSuccess, onFailure });
        }
      });
  };
  const begin = () => {
    setFormError('');
    setState('waiting');
  };

  return { state, formError, isCreated, begin, recognised, fail: () => setState('failed') };
}
