import { FINGERPRINT_MSG } from '@/constants/messages';
import { placeRequest } from '@/services/api/placeRequest';
import { currentUser } from '@/services/userPreferences/userPreferences';
import { saveLoginID, saveUserName } from '@/store/loginStore';
import { rootStore } from '@/store/rootStore';
import { fpEnable, fpRegistered, saveUserSession } from '@/store/secureLoginStore';
import { needsPassword } from './passwordNeed';
import { hasDeviceLock } from './secureLogin';
import { getSessionValidation } from './sessionCalls';

/**
 * Checks whether the last client can log in by biometrics, and then sets `userSession` to "Registered". `onDone` gets
 * the message of a refusal.
 */
export async function recogniseClient(onDone: (refusal?: string) => void): Promise<void> {
  const user = await currentUser();
  if (!user) {
    onDone();
    return;
  }
  const { dispatch } = rootStore;
  dispatch(saveLoginID(user.LOGINID));
  dispatch(saveUserName(user.USERNAME));
  placeRequest(
    getSessionValidation,
    {},
    {
      onFailure: ({ infoMsg }) => onDone(infoMsg),
      onSuccess: async ({ data: { fingerprintRegistered, fingerprintActive } }) => {
        if (fingerprintRegistered === 'true' && fingerprintActive === 'true') {
          dispatch(fpRegistered());
          dispatch(fpEnable());
          if (!(await hasDeviceLock())) dispatch(saveUserSession(FINGERPRINT_MSG.NOT_SECURED));
          else if (!(await needsPassword())) dispatch(saveUserSession(FINGERPRINT_MSG.REGISTERED));
        }
        onDone();
      },
    },
  );
}
