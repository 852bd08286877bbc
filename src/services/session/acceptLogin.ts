import { LOCAL_STORE } from '@/constants/localStore';
import { CONSTANT_VALUES } from '@/constants/values';
import { setAnalyticsUserId } from '@/platform/analytics';
import { storeItem } from '@/platform/storage';
import { beginLoginEpoch } from '@/services/api/sessionExpiry';
import { streamingManager } from '@/services/streaming/manager';
import { currentUser, placeUser, replaceUser } from '@/services/userPreferences/userPreferences';
import { loginDetails, store2faStatus } from '@/store/loginStore';
import { anotherClient } from '@/store/resetActions';
import { rootStore } from '@/store/rootStore';
import { isSet } from '@/utils/flags';
import { forgetMarketMovers } from './endSession';
import { trustSession } from './passwordNeed';
import type { ClientReply, LoginReply, TabFlags } from './sessionCalls';

export interface Credentials {
  loginID: string;
  password: string;
}

export const tabsOf = ({ isGTDEnabled, showBasketTab, showEsipTab }: TabFlags) => ({
  showGtcTab: isSet(isGTDEnabled),
  showBasketTab: isSet(showBasketTab),
  showEsipTab: isSet(showEsipTab),
});

/** Only an accepted login has the client's data. */
export function isAccepted(reply: LoginReply): reply is LoginReply & ClientReply {
  return reply.logonStatus === CONSTANT_VALUES.LOGIN_SUCCESSFUL;
}

/** Sets up the app for a client whose password the server has accepted. */
export async function acceptLogin(client: Credentials, reply: ClientReply): Promise<void> {
  beginLoginEpoch();
  if (reply.broadcastInfo)
    void storeItem(LOCAL_STORE.BROADCAST_INFO, JSON.stringify(reply.broadcastInfo, ['ip', 'port']));
  await setUpClient(client, reply, () =>
    placeUser({ USERNAME: reply.userName, LOGINID: client.loginID, ...tabsOf(reply) }, client.password),
  );
  rootStore.dispatch(store2faStatus(isSet(reply.is2FAMandatory)));
}

/** The same after an expired password was replaced. What the phone had stored for the client is reset. */
export async function acceptNewPassword(client: Credentials, reply: ClientReply): Promise<void> {
  await setUpClient(client, reply, () =>
    replaceUser({ USERNAME: reply.userName, LOGINID: client.loginID }, client.password),
  );
}

async function setUpClient(client: Credentials, reply: ClientReply, remember: () => Promise<void>) {
  const { dispatch } = rootStore;
  const previous = await currentUser();
  if (previous?.LOGINID !== client.loginID) {
    dispatch(anotherClient());
    forgetMarketMovers();
  }
  // Stored first, because the feed logs on with them. A feed that already runs may be another client's.
  await remember();
  await trustSession();
  streamingManager.stop();
  streamingManager.start(reply.broadcastInfo?.ip, reply.broadcastInfo?.port);

  dispatch(
    loginDetails({
      loginId: client.loginID,
      cusNm: reply.userName,
      showRiskDiscPopUp: reply.showRiskPopup === 'true',
      ...tabsOf(reply),
    }),
  );
  setAnalyticsUserId(client.loginID);
}
