import { setAnalyticsUserId } from '@/platform/analytics';
import { streamingManager } from '@/services/streaming/manager';
import { currentUser, placeUser, replaceUser } from '@/services/userPreferences/userPreferences';
import { setShieldRegisterStatus } from '@/store/actionStore';
import { loginDetails, store2faStatus } from '@/store/loginStore';
import { anotherClient } from '@/store/resetActions';
import { rootStore } from '@/store/rootStore';
import type { BroadcastInfo, ClientReply, TabFlags } from './sessionCalls';

export interface Credentials {
  loginID: string;
  password: string;
}

export const tabsOf = ({ isGTDEnabled = false, showBasketTab = false, showEsipTab = false }: TabFlags) => ({
  showGtcTab: isGTDEnabled,
  showBasketTab,
  showEsipTab,
});

/**
 * Takes over a client whose password the server accepted. The record and the password are stored before
 * the feed starts: its logon reads them, and would otherwise log on as the client before.
 */
export async function acceptLogin(client: Credentials, reply: ClientReply): Promise<void> {
  await startClient(client, reply, () =>
    placeUser({ USERNAME: reply.userName, LOGINID: client.loginID, ...tabsOf(reply) }, client.password),
  );
  rootStore.dispatch(store2faStatus(reply.is2FAMandatory ?? false));
}

/** The same after an expired password was replaced: what the phone knew of the client starts afresh. */
export async function acceptNewPassword(client: Credentials, reply: ClientReply): Promise<void> {
  await startClient(client, reply, () =>
    replaceUser({ USERNAME: reply.userName, LOGINID: client.loginID }, client.password),
  );
}

async function startClient(
  client: Credentials,
  reply: ClientReply,
  store: () => Promise<void>,
): Promise<void> {
  const { dispatch } = rootStore;
  const previous = await currentUser();
  if (previous && previous.LOGINID !== client.loginID) dispatch(anotherClient());
  await store();
  restartFeed(reply.broadcastInfo);
  dispatch(setShieldRegisterStatus(false));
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

/** A feed that already runs is logged on as somebody else, or with an old password. */
export function restartFeed({ ip, port }: BroadcastInfo): void {
  streamingManager.stop();
  streamingManager.start(ip, port);
}
