import NetInfo from '@react-native-community/netinfo';

export interface NetworkState {
  /** "wifi", "cellular", "none", … */
  type: string;
  isConnected: boolean;
  /** Null if unknown. */
  isInternetReachable: boolean | null;
}

export async function networkState(): Promise<NetworkState> {
  const { type, isConnected, isInternetReachable } = await NetInfo.fetch();
  return { type, isConnected: isConnected ?? false, isInternetReachable };
}

/** Calls the listener when the phone is online again. */
export function onReconnect(listener: () => void): () => void {
  let lost = false;
  return NetInfo.addEventListener(({ isConnected }) => {
    if (isConnected === null) return;
    if (isConnected && lost) listener();
    lost = !isConnected;
  });
}
