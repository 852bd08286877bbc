import { LOCAL_STORE } from '@/constants/localStore';
import { onAppStateChange, type PhoneAppState } from '@/platform/appState';
import { startTimer } from '@/platform/backgroundTimer';
import { phoneOS } from '@/platform/phoneOS';
import { getItem } from '@/platform/storage';
import { streamingManager } from './manager';

/** Android reports short trips away, such as a turned screen, that are no reason to drop the line. */
const SETTLE_TIME = 200;

/** Stops the feed while the app is away and a client is logged in. Called once, at the root. */
export function followAppState(): () => void {
  let cancel = () => {};
  const stopWatching = onAppStateChange((state) => {
    cancel();
    if (phoneOS === 'android') cancel = startTimer(() => void follow(state), SETTLE_TIME);
    else void follow(state);
  });
  return () => {
    cancel();
    stopWatching();
  };
}

async function follow(state: PhoneAppState): Promise<void> {
  if ((await getItem(LOCAL_STORE.LOGIN_STATUS)) !== LOCAL_STORE.TRUE) return;
  if (state === 'active') streamingManager.start();
  else streamingManager.stop();
}
