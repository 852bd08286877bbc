import { CallFailed } from '@/services/api/ask';
import {
  placeRequest,
  type RequestHandle,
  type RequestOptions,
  type Response,
} from '@/services/api/placeRequest';
import type { ServerCall } from '@/services/api/serverCall';

type CallOptions = Omit<RequestOptions<never>, 'onSuccess' | 'onFailure'>;

/** The calls of one load. After a cancel their promises never settle, so that an async function stops where it is. */
export class CallGroup {
  private readonly handles: RequestHandle[] = [];
  canceled = false;

  /** The data of the call's reply. */
  readonly ask = <Data extends object, Reply>(
    call: ServerCall<Data, Reply>,
    data: NoInfer<Data>,
    options?: CallOptions,
  ): Promise<Reply> => this.askWhole(call, data, options).then((response) => response.data);

  /** The whole reply: its data, the server's time and the message. */
  readonly askWhole = <Data extends object, Reply>(
    call: ServerCall<Data, Reply>,
    data: NoInfer<Data>,
    options?: CallOptions,
  ): Promise<Response<Reply>> =>
    new Promise((resolve, reject) => {
      if (this.canceled) return;
      const handle = placeRequest(call, data, {
        ...options,
        onSuccess: (response) => {
          if (!this.canceled) resolve(response);
        },
        onFailure: (failure) => {
          if (!this.canceled) reject(new CallFailed(failure));
        },
      });
      this.handles.push(handle);
    });

  cancel(): void {
    this.canceled = true;
    for (const handle of this.handles) handle.cancel();
  }
}
