import { CONSTANT_VALUES } from '@/constants/values';
import type { RequestFailure } from '@/services/api/placeRequest';

/** What the login screen says of a start that failed; after an unreadable answer there's no going on. */
type StartFailure = 'ServerError' | 'NetworkError' | 'StatusError' | 'Unreadable';

export function startFailure({ message, infoID }: RequestFailure, isConnected: boolean): StartFailure {
  if (message === CONSTANT_VALUES.UNEXPECTED_ERROR) return 'Unreadable';
  if (message === CONSTANT_VALUES.NETWORK_ERROR) return isConnected ? 'ServerError' : 'NetworkError';
  return message || infoID ? 'StatusError' : 'ServerError';
}
