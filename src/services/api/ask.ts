import { placeRequest, type RequestFailure } from './placeRequest';
import type { ServerCall } from './serverCall';

/** What a failed call throws where its answer is awaited. */
export class CallFailed extends Error {
  constructor(readonly failure: RequestFailure) {
    super(failure.kind);
  }
}

/** Reads something for a write, which goes on without the screen that began it. Screens have `useServerData`. */
export const ask = <Data extends object, Reply>(call: ServerCall<Data, Reply>, data: Data): Promise<Reply> =>
  new Promise((resolve, reject) => {
    placeRequest(call, data, {
      onSuccess: (response) => resolve(response.data),
      onFailure: (failure) => reject(new CallFailed(failure)),
    });
  });
