import NetInfo from '@react-native-community/netinfo';
import { phoneOS } from './phoneOS';

// Otherwise iPhones call a foreign host once a minute, to find out what nobody here asks.
NetInfo.configure({ reachabilityShouldRun: () => false });

export interface NetworkState {
  /** "wifi", "cellular", "none", … */
  type: string;
  isConnected: boolean;
  /** Null if unknown, as on iPhones. */
  isInternetReachable: boolean | null;
}

const UNKNOWN: NetworkState = { type: 'unknown', isConnected: false, isInternetReachable: null };
/** Milliseconds after a resume in which the phone may still report the network from before. */
const STALE_FOR = 500;

/** Never throws. With `surely`, "none" is the answer only if it still is half a second later. */
export async function networkState({ surely = false } = {}): Promise<NetworkState> {
  const state = await NetInfo.fetch().catch(() => UNKNOWN);
  if (surely && state.type === 'none') {
    await new Promise((resume) => setTimeout(resume, STALE_FOR));
    return networkState();
  }
  const isInternetReachable = phoneOS === 'android' ? state.isInternetReachable : null;
  return { type: state.type, isConnected: state.isConnected ?? false, isInternetReachable };
}

/** Calls the listener when the phone is online again or by another network, such as mobile data after Wi-Fi. */
export function onReconnect(listener: () => void): () => void {
  let last: string | undefined;
  return NetInfo.addEventListener(({ type, isConnected }) => {
    if (isConnected === null) return;
    const network = isConnected ? type : 'none';
    if (isConnected && last !== undefined && network !== last) listener();
    last = network;
  });
}
