import { LOCAL_STORE } from '@/constants/localStore';
import { ALERT_MESSAGES } from '@/constants/messages';
import { CONSTANT_VALUES } from '@/constants/values';
import { storeItem } from '@/platform/storage';
import { serverWrite } from '@/services/api/serverWrite';
import { streamingManager } from '@/services/streaming/manager';
import { changeUser } from '@/services/userPreferences/userPreferences';
import { rootStore } from '@/store/rootStore';
import { forgotMpin, fpRegistered } from '@/store/secureLoginStore';
import { acceptNewPassword } from './acceptLogin';
import { trustSession } from './passwordNeed';
import {
  advanceLoginEnable,
  advanceLoginRegistration,
  changePasswordRequest,
  forgotMpinRequest,
  forgotPasswordRequest,
} from './sessionCalls';

const ON_PASSWORD = { changes: ['password'], about: 'Change of your password' } as const;

/** The price feed logs on with the password, so it needs the new one. */
export const changePassword = serverWrite(changePasswordRequest, {
  ...ON_PASSWORD,
  doneText: ALERT_MESSAGES.PASSWORD_UPDATED,
  keep: async ({ userName, broadcastInfo }, { userID, newPwd }) => {
    await changeUser({ USERNAME: userName, LOGINID: userID }, newPwd);
    await trustSession();
    streamingManager.stop();
    streamingManager.start(broadcastInfo?.ip, broadcastInfo?.port);
  },
});

export const PASSWORD_CHANGED = 'Your Password has been changed successfully';

export const replaceExpiredPassword = serverWrite(changePasswordRequest, {
  ...ON_PASSWORD,
  doneText: PASSWORD_CHANGED,
  keep: (reply, { userID, newPwd }) => acceptNewPassword({ loginID: userID, password: newPwd }, reply),
});

export const PASSWORD_SENT = 'A new password has been sent to your registered mobile number';

/** The stored password stays until the next login with the new one. */
export const askForNewPassword = serverWrite(forgotPasswordRequest, {
  changes: ['password'],
  about: 'Your new password',
  doneText: PASSWORD_SENT,
});

/** Notes which ways to log in are set up besides the password, once the server has agreed. */
function noteSecureLogin(hasMpin: boolean): void {
  const { FP_OR_MPIN_BOTH, FP_OR_MPIN_FINGERPRINT, FP_OR_MPIN_MPIN, FP_OR_MPIN_NONE } = CONSTANT_VALUES;
  let ways: string = hasMpin ? FP_OR_MPIN_MPIN : FP_OR_MPIN_NONE;
  if (rootStore.getState().secureLoginStore.fpRegistered)
    ways = hasMpin ? FP_OR_MPIN_BOTH : FP_OR_MPIN_FINGERPRINT;
  void storeItem(LOCAL_STORE.FP_OR_MP, ways);
}

const MPIN_CREATED = {
  about: 'Your new MPIN',
  lock: 'secureLogin',
  doneText: 'Your MPIN has been created successfully',
  keep: () => {
    rootStore.dispatch(forgotMpin(false));
    noteSecureLogin(true);
  },
};

export const createMpin = serverWrite(advanceLoginRegistration, MPIN_CREATED);

export const replaceMpin = serverWrite(forgotMpinRequest, MPIN_CREATED);

export const registerBiometrics = serverWrite(advanceLoginRegistration, {
  about: 'Your biometric login',
  lock: 'secureLogin',
  doneText: 'Biometric login has been set up.',
  keep: () => {
    rootStore.dispatch(fpRegistered());
    noteSecureLogin(rootStore.getState().secureLoginStore.mpinRegistered);
  },
});

/** Turns MPIN or biometric login on or off. For a blocked MPIN, the server reports a success but changes nothing. */
export const switchSecureLogin = serverWrite(advanceLoginEnable, {
  about: 'Your secure login',
  lock: 'secureLogin',
  doneText: ({ status, remark }, { active }) =>
    status === CONSTANT_VALUES.MPIN_BLOCKED
      ? remark
      : `Secure login has been turned ${active === 'true' ? 'on' : 'off'}.`,
  keep: ({ status }, { authType, active }) => {
    if (status === CONSTANT_VALUES.MPIN_BLOCKED) rootStore.dispatch(forgotMpin(true));
    else if (authType === CONSTANT_VALUES.FP_OR_MPIN_MPIN) noteSecureLogin(active === 'true');
  },
});
