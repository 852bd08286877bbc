import { placeRequest, type RequestFailure } from '@/services/api/placeRequest';
import { endSession } from './endSession';
import { logoutRequest } from './sessionCalls';

/** Logs the client out. The app stays logged in until the server has confirmed. */
export function logOff(onFailure: (failure: RequestFailure) => void): void {
  placeRequest(logoutRequest, {}, { onSuccess: () => endSession('loggedOff'), onFailure });
}
