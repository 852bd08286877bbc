import { recordError } from '@/platform/crashReporter';
import { placeRequest, type RequestFailure, type Response } from './placeRequest';
import type { ServerCall } from './serverCall';
import { NotSent, notSent } from './serverWrite';

/** Thrown by a call that is awaited as a promise. */
export class CallFailed extends Error {
  constructor(readonly failure: RequestFailure) {
    super(failure.kind);
  }
}

/** Any other error was thrown while a reply was read, so that was incomplete. */
export function failureOf(error: unknown): RequestFailure {
  if (error instanceof CallFailed) return error.failure;
  if (error instanceof NotSent) return notSent(error);
  recordError('Load', String(error));
  return { kind: 'incomplete' };
}

/** The whole reply: its data, the server's time and the message. */
export const askWhole = <Data extends object, Reply>(
  call: ServerCall<Data, Reply>,
  data: NoInfer<Data>,
): Promise<Response<Reply>> =>
  new Promise((resolve, reject) => {
    placeRequest(call, data, {
      onSuccess: resolve,
      onFailure: (failure) => reject(new CallFailed(failure)),
    });
  });

/** For code that must finish even if its screen is closed, such as a write. Screens use `useServerData`. */
export const ask = <Data extends object, Reply>(
  call: ServerCall<Data, Reply>,
  data: NoInfer<Data>,
): Promise<Reply> => askWhole(call, data).then((response) => response.data);
