import { useSubmission } from '@/components/common/screen/useSubmission';
import { SCREEN_ID } from '@/constants/screens';
import { placeRequest } from '@/services/api/placeRequest';
import { goTo } from '@/services/navigation';
import { completeLogin } from '@/services/session/completeLogin';
import { checkDeviceSecurity, type DeviceSecurity } from '@/services/session/secureLogin';
import { twoFactorRequest } from '@/services/session/sessionCalls';
import { rootStore } from '@/store/rootStore';

/** Sends a date of birth or a PAN, and completes the login. */
export function useSecondFactor() {
  const { submit, ...form } = useSubmission();

  const check = (token: string) =>
    submit(({ step, done, fail, isWanted }) => {
      const accepted = () => {
        if (rootStore.getState().secureLoginStore.forgotMpin) {
          done(() => goTo(SCREEN_ID.MPIN, { type: 'CREATE', loginStatus: true }))();
        } else checkDeviceSecurity({ onChecked: done(enter), onFailure: fail });
      };
      placeRequest(twoFactorRequest, { token }, { isWanted, onSuccess: step(accepted), onFailure: fail });
    });

  return { check, ...form };
}

function enter(security: DeviceSecurity): void {
  if (security === 'secured') completeLogin();
  else goTo(SCREEN_ID.DEVICE_AUTH);
}
