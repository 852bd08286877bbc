import { useSubmission } from '@/components/common/screen/useSubmission';
import { SCREEN_ID } from '@/constants/screens';
import { placeRequest } from '@/services/api/placeRequest';
import { goTo } from '@/services/navigation';
import { completeLogin } from '@/services/session/completeLogin';
import { checkDeviceSecurity } from '@/services/session/secureLogin';
import { twoFactorRequest } from '@/services/session/sessionCalls';
import { rootStore } from '@/store/rootStore';

/** Has the server check a date of birth or a PAN, and finishes the login that waits for it. */
export function useSecondFactor() {
  const { submit, ...form } = useSubmission();

  const check = (token: string) =>
    submit(({ step, done, fail }) => {
      const finish = done((security: 'secured' | 'enrol') => {
        if (security === 'secured') completeLogin();
        else goTo(SCREEN_ID.DEVICE_AUTH);
      });
      const createMpin = done(() => goTo(SCREEN_ID.MPIN, { type: 'CREATE', loginStatus: true }));

      placeRequest(
        twoFactorRequest,
        { token },
        {
          onSuccess: step(() => {
            if (rootStore.getState().loginStore.forgotMpin) createMpin();
            else checkDeviceSecurity({ onChecked: finish, onFailure: fail });
          }),
          onFailure: fail,
        },
      );
    });

  return { check, ...form };
}
