import { ERROR_INFOID } from '@/constants/codes';
import { SCREEN_ID } from '@/constants/screens';
import { onReconnect } from '@/platform/network';
import { setExpiryHandler } from '@/services/api/sessionExpiry';
import { goTo } from '@/services/navigation';
import { endSession, onSessionEnd } from '@/services/session/endSession';
import { doubtPassword, feedLogon, trustPassword } from '@/services/session/passwordNeed';
import { followAppState } from '@/services/streaming/followAppState';
import { streamingManager } from '@/services/streaming/manager';
import { rootStore } from '@/store/rootStore';

/** Connects services that must not import each other. Runs once, before the first render. */
export function wireServices(): void {
  setExpiryHandler((infoID) => {
    void endSession(infoID === ERROR_INFOID.INVALID_APPID ? 'appRejected' : 'expired');
  });
  // After a login, the root navigator switches its screens by itself.
  onSessionEnd(() => goTo(rootStore.getState().stackStore.showSplash ? SCREEN_ID.SPLASH : SCREEN_ID.LOGIN));
  streamingManager.setLogonSource({ user: feedLogon, doubt: doubtPassword, trust: trustPassword });
  onReconnect(() => streamingManager.renewConnection());
  followAppState();
}
