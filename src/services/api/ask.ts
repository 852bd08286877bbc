import { placeRequest, type RequestFailure, type Response } from './placeRequest';
import type { ServerCall } from './serverCall';

/** What a failed call throws where its answer is awaited. */
export class CallFailed extends Error {
  constructor(readonly failure: RequestFailure) {
    super(failure.kind);
  }
}

/** The reply with what stands beside its data, such as the server's time. */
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

/** Reads something for a write, which goes on without the screen that began it. Screens have `useServerData`. */
export const ask = <Data extends object, Reply>(
  call: ServerCall<Data, Reply>,
  data: NoInfer<Data>,
): Promise<Reply> => askWhole(call, data).then((response) => response.data);
