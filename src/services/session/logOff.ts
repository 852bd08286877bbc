import { placeRequest, type RequestFailure } from '@/services/api/placeRequest';
import { endSession } from './endSession';
import { logoutRequest } from './sessionCalls';

/** Leaves by the client's own wish. Nothing changes on the phone until the server has agreed. */
export function logOff(onFailure: (failure: RequestFailure) => void): void {
  placeRequest(logoutRequest, {}, { onSuccess: () => endSession('loggedOff'), onFailure });
}
