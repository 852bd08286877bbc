import { placeRequest, type RequestFailure, type Response } from './placeRequest';
import type { ServerCall } from './serverCall';

/** Thrown by a call that is awaited as a promise. */
export class CallFailed extends Error {
  constructor(readonly failure: RequestFailure) {
    super(failure.kind);
  }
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
