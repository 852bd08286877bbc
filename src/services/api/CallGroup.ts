import { CallFailed } from './ask';
import { placeRequest, type RequestHandle, type RequestOptions, type Response } from './placeRequest';
import type { ServerCall } from './serverCall';

type CallOptions = Omit<RequestOptions<never>, 'onSuccess' | 'onFailure'>;

/** Begins something that a load waits for, unless the answer is there already. */
export type Begin<Value> = (
  resolve: (value: Value) => void,
  reject: (error: unknown) => void,
) => RequestHandle | undefined;

/** See `KeptReply`. */
interface Kept<Value> {
  read: Begin<Value>;
  renew: Begin<Value>;
}

/** What a load can ask for. */
export type Calls = Pick<CallGroup, 'ask' | 'askWhole' | 'kept' | 'renewed'>;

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
    this.wait((resolve, reject) =>
      placeRequest(call, data, {
        ...options,
        onSuccess: resolve,
        onFailure: (failure) => reject(new CallFailed(failure)),
      }),
    );

  /** The app's copy of a reply that several screens need, or a new one if there is none. */
  readonly kept = <Value>(reply: Kept<Value>): Promise<Value> => this.wait(reply.read);

  /** Loads such a reply again, for all of these screens. */
  readonly renewed = <Value>(reply: Kept<Value>): Promise<Value> => this.wait(reply.renew);

  cancel(): void {
    this.canceled = true;
    for (const handle of this.handles.splice(0)) handle.cancel();
  }

  private wait<Value>(begin: Begin<Value>): Promise<Value> {
    return new Promise((resolve, reject) => {
      if (this.canceled) return;
      const handle = begin(
        (value) => this.canceled || resolve(value),
        (error) => this.canceled || reject(error),
      );
      if (handle) this.handles.push(handle);
    });
  }
}
