import { exitApp } from '@/platform/exitApp';
import { beginLoginEpoch } from '@/services/api/sessionExpiry';
import { streamingManager } from '@/services/streaming/manager';
import { logout } from '@/store/resetActions';
import { rootStore } from '@/store/rootStore';
import { resetStackReducer } from '@/store/stackStore';

/**
 * Leaves the app without telling the server. Android may keep the closed app in memory, so the next start
 * must not find the screens of this session.
 */
export function exitLogout(): void {
  dropSession();
  exitApp();
}

/** Forgets what this session has shown and waits for. */
export function dropSession(): void {
  beginLoginEpoch();
  streamingManager.stop();
  rootStore.dispatch(logout());
  rootStore.dispatch(resetStackReducer());
}
