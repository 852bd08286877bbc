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
import { completeLogin } from './completeLogin';
import {
  type AdvanceLoginDetails,
  advanceLoginRegistration,
  type BroadcastInfo,
  getAdvanceLoginAuth,
  getAdvanceLoginDetails,
  type SecureLoginReply,
} from './sessionCalls';

const FINGERPRINT = { authType: CONSTANT_VALUES.FP_OR_MPIN_FINGERPRINT, mpin: '' } as const;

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
        const secured = registered && (await deviceLockStatus()) !== FINGERPRINT_MSG.NOT_SECURED;
        options.onChecked(secured ? 'secured' : 'enrol', data);
      },
    },
  );
}

/** Lets a remembered client in whom the phone has just recognised. */
export function authenticate(options: { onFailure: (failure: RequestFailure) => void }): void {
  placeRequest(getAdvanceLoginAuth, FINGERPRINT, {
    handlesExpiry: false,
    onSuccess: ({ data }) => void authenticated(data),
    onFailure: options.onFailure,
  });
}

async function authenticated(reply: SecureLoginReply): Promise<void> {
  const { dispatch } = rootStore;
  startFeed(reply.broadcastInfo);
  const user = await currentUser();
  dispatch(setShieldRegisterStatus(user?.SHIELD_REGISTER ?? false));
  dispatch(orderBookTabsVisibility(tabsOf(reply)));
  dispatch(showRiskDisclosurePopUp(owesRiskDisclosure(reply, user?.RISK_DISCLOSURE_POPUP_SHOWN ?? false)));
  if (user) setAnalyticsUserId(user.LOGINID);
  completeLogin();
}

export function owesRiskDisclosure(
  { showRiskPopup, showRiskPopupEachLogin }: SecureLoginReply,
  acknowledged: boolean,
): boolean {
  return showRiskPopup === 'true' && (showRiskPopupEachLogin === 'true' || !acknowledged);
}

/** Sets up biometric login for this client and, with it, ends a login that had to wait for it. */
export function enrolDevice(options: { onFailure: (failure: RequestFailure) => void }): void {
  placeRequest(getAdvanceLoginAuth, FINGERPRINT, {
    onFailure: options.onFailure,
    onSuccess: ({ data }) => {
      startFeed(data.broadcastInfo);
      placeRequest(advanceLoginRegistration, FINGERPRINT, {
        onFailure: options.onFailure,
        onSuccess: completeLogin,
      });
    },
  });
}

function startFeed(feed: BroadcastInfo | undefined): void {
  streamingManager.start(feed?.ip, feed?.port);
}
