import type { RequestFailure } from '@/services/api/placeRequest';

/** How the login screen shows a failed start-up. After an unreadable reply the app can only be closed. */
type StartFailure = 'ServerError' | 'NetworkError' | 'StatusError' | 'Unreadable';

export function startFailure({ kind, infoID }: RequestFailure, isConnected: boolean): StartFailure {
  if (kind === 'unreadable') return 'Unreadable';
  if (kind === 'network') return isConnected ? 'ServerError' : 'NetworkError';
  return infoID || kind === 'status' || kind === 'timeout' ? 'StatusError' : 'ServerError';
}
