import type { NetworkState } from './network';

/** A browser knows whether there is a line, but not of which kind. */
export async function networkState(): Promise<NetworkState> {
  const isConnected = globalThis.navigator?.onLine ?? true;
  return { type: isConnected ? 'unknown' : 'none', isConnected, isInternetReachable: null };
}
