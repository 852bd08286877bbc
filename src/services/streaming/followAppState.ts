import { LOCAL_STORE } from '@/constants/localStore';
import { currentAppState, onAppStateChange, timersRunInBackground } from '@/platform/appState';
import { phoneOS } from '@/platform/phoneOS';
import { getItem } from '@/platform/storage';
import { rootStore } from '@/store/rootStore';
import { streamingManager } from './manager';

/** Android also reports very short interruptions, such as a rotation, for which the connection should stay open. */
const SETTLE_TIME = 200;

/** Stops the feed while the app is in the background. Called once, at the root. */
export function followAppState(): () => void {
  let timer: ReturnType<typeof setTimeout> | undefined;
  const stopWatching = onAppStateChange(() => {
    clearTimeout(timer);
    if (phoneOS === 'android' && timersRunInBackground) timer = setTimeout(follow, SETTLE_TIME);
    else void follow();
  });
  return () => {
    clearTimeout(timer);
    stopWatching();
  };
}

async function follow(): Promise<void> {
  const status = await getItem(LOCAL_STORE.LOGIN_STATUS);
  // The stored status may be from the last run of the app, and nobody is logged in yet.
  if (status !== LOCAL_STORE.TRUE || !rootStore.getState().stackStore.loggedIn) return;
  if (currentAppState() === 'active') streamingManager.start();
  else streamingManager.stop();
}
