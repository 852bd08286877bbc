import type { RequestFailure } from '@/services/api/placeRequest';

/** What the login screen says of a start that failed; after an unreadable answer there's no going on. */
type StartFailure = 'ServerError' | 'NetworkError' | 'StatusError' | 'Unreadable';

export function startFailure({ kind, infoID }: RequestFailure, isConnected: boolean): StartFailure {
  if (kind === 'unreadable') return 'Unreadable';
  if (kind === 'network') return isConnected ? 'ServerError' : 'NetworkError';
  return infoID || kind === 'status' || kind === 'timeout' ? 'StatusError' : 'ServerError';
}
