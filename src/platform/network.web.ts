import { onDeskMessage } from './deskMessages.web';
import type { NetworkState } from './network';

/** A browser knows whether it is online, but not whether by Wi-Fi. */
export async function networkState(): Promise<NetworkState> {
  const isConnected = (globalThis.navigator?.onLine ?? true) || (await reachesOwnSite());
  return { type: isConnected ? 'unknown' : 'none', isConnected, isInternetReachable: null };
}

/** Without any network, the browser can still reach a sandbox on the same machine. */
function reachesOwnSite(): Promise<boolean> {
  return fetch(location.origin, { method: 'HEAD', cache: 'no-store' }).then(
    () => true,
    () => false,
  );
}

// A browser doesn't tell that another network has taken over, but the desk does.
onDeskMessage(({ type }) => {
  if (type === 'network') globalThis.dispatchEvent(new Event('online'));
});

export function onReconnect(listener: () => void): () => void {
  globalThis.addEventListener?.('online', listener);
  return () => globalThis.removeEventListener?.('online', listener);
}
