import { FINGERPRINT_MSG } from '@/constants/messages';
import { CONSTANT_VALUES } from '@/constants/values';
import { setAnalyticsUserId } from '@/platform/analytics';
import { deviceLockStatus } from '@/platform/biometric';
import { placeRequest, type RequestFailure } from '@/services/api/placeRequest';
import { streamingManager } from '@/services/streaming/manager';
import { currentUser } from '@/services/userPreferences/userPreferences';
import { setShieldRegisterStatus } from '@/store/actionStore';
import { orderBookTabsVisibility, ServerTime, showRiskDisclosurePopUp } from '@/store/loginStore';
import { rootStore } from '@/store/rootStore';
import { tabsOf } from './acceptLogin';
import { needsPassword } from './passwordNeed';
import {
  type AdvanceLoginDetails,
  advanceLoginRegistration,
  getAdvanceLoginAuth,
  getAdvanceLoginDetails,
  type SecureLoginReply,
} from './sessionCalls';

export const FINGERPRINT = { authType: CONSTANT_VALUES.FP_OR_MPIN_FINGERPRINT, mpin: '' } as const;

export async function hasDeviceLock(): Promise<boolean> {
  return (await deviceLockStatus()) !== FINGERPRINT_MSG.NOT_SECURED;
}

/** Whether biometric login is set up with the server and the phone has a device lock, or must be enrolled first. */
export type DeviceSecurity = 'secured' | 'enrol';

export function checkDeviceSecurity(options: {
  onChecked: (security: DeviceSecurity, details: AdvanceLoginDetails) => void;
  onFailure: (failure: RequestFailure) => void;
  handlesExpiry?: boolean;
}): void {
  placeRequest(
    getAdvanceLoginDetails,
    {},
    {
      handlesExpiry: options.handlesExpiry,
      onFailure: options.onFailure,
      onSuccess: async ({ data, serverTime }) => {
        if (serverTime) rootStore.dispatch(ServerTime(serverTime));
        const registered = data.fingerprintRegistered !== 'false' && data.fingerprintActive !== 'false';
        const secured = registered && (await hasDeviceLock());
        options.onChecked(secured ? 'secured' : 'enrol', data);
      },
    },
  );
}

/** Logs in a remembered client whom the phone has just recognised. */
export function authenticate(options: {
  isWanted: () => boolean;
  onAuthenticated: () => void;
  onFailure: (failure: RequestFailure) => void;
}): void {
  placeRequest(getAdvanceLoginAuth, FINGERPRINT, {
    handlesExpiry: false,
    // The call before it may have left another client's session on the server.
    isWanted: async () => options.isWanted() && !(await needsPassword()),
    onSuccess: async ({ data }) => {
      await welcomeBack(data);
      options.onAuthenticated();
    },
    onFailure: options.onFailure,
  });
}

export async function welcomeBack(reply: SecureLoginReply): Promise<void> {
  const { dispatch } = rootStore;
  startFeed(reply);
  const user = await currentUser();
  dispatch(setShieldRegisterStatus(user?.SHIELD_REGISTER ?? false));
  dispatch(orderBookTabsVisibility(tabsOf(reply)));
  dispatch(showRiskDisclosurePopUp(owesRiskDisclosure(reply, user?.RISK_DISCLOSURE_POPUP_SHOWN ?? false)));
  if (user) setAnalyticsUserId(user.LOGINID);
}

export function owesRiskDisclosure(
  { showRiskPopup, showRiskPopupEachLogin }: SecureLoginReply,
  acknowledged: boolean,
): boolean {
  return showRiskPopup === 'true' && (showRiskPopupEachLogin === 'true' || !acknowledged);
}

/** Sets up biometric login for a client who has just given the password. */
export function enrolDevice(options: {
  isWanted: () => boolean;
  onEnrolled: () => void;
  onFailure: (failure: RequestFailure) => void;
}): void {
  const { isWanted, onFailure } = options;
  placeRequest(getAdvanceLoginAuth, FINGERPRINT, {
    isWanted,
    onFailure,
    onSuccess: ({ data }) => {
      startFeed(data);
      placeRequest(advanceLoginRegistration, FINGERPRINT, {
        isWanted,
        onFailure,
        onSuccess: options.onEnrolled,
      });
    },
  });
}

/** After a password login it runs already. */
function startFeed({ broadcastInfo }: SecureLoginReply): void {
  streamingManager.start(broadcastInfo?.ip, broadcastInfo?.port);
}
