import { FINGERPRINT_MSG } from '@/constants/messages';
import { CONSTANT_VALUES } from '@/constants/values';
import { setAnalyticsUserId } from '@/platform/analytics';
import { deviceLockStatus } from '@/platform/biometric';
import { placeRequest, type RequestFailure } from '@/services/api/placeRequest';
import { streamingManager } from '@/services/streaming/manager';
import { currentUser } from '@/services/userPreferences/userPreferences';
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

/** Whether biometric login can be used: it is registered with the server, and the phone has a device lock. */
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

/**
 * For a login that doesn't name the client. It is cancelled if the queued call before it may have started another
 * client's session.
 */
export const unlessInDoubt = (isWanted: () => boolean) => async () => isWanted() && !(await needsPassword());

/** Logs in the remembered client after a successful biometric check. */
export function authenticate(options: {
  isWanted: () => boolean;
  onAuthenticated: () => void;
  onFailure: (failure: RequestFailure) => void;
}): void {
  placeRequest(getAdvanceLoginAuth, FINGERPRINT, {
    handlesExpiry: false,
    isWanted: unlessInDoubt(options.isWanted),
    onSuccess: async ({ data }) => {
      await startSecureSession(data);
      options.onAuthenticated();
    },
    onFailure: options.onFailure,
  });
}

export async function startSecureSession(reply: SecureLoginReply): Promise<void> {
  const { dispatch } = rootStore;
  startFeed(reply);
  const user = await currentUser();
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

/** Registers biometric login for a client who has just logged in with the password. */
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

/** Does nothing if the feed runs already, as after a password login. */
function startFeed({ broadcastInfo }: SecureLoginReply): void {
  streamingManager.start(broadcastInfo?.ip, broadcastInfo?.port);
}
