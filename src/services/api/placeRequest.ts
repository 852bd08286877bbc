import { recordError } from '@/platform/crashReporter';
import { AppStore } from '@/utils/appConfig';
import type { Outcome, RequestFailure, Response } from './readReply';
import { firstMissing } from './replyShape';
import type { ServerCall } from './serverCall';
import { handleExpiry, loginEpoch } from './sessionExpiry';
import { sendAndHoldQueue, sendQueued } from './sessionQueue';
import { sendCall } from './transport';

export type { RequestFailure, Response } from './readReply';

export interface RequestOptions<Reply> {
  /** If it returns a promise, the next call in the session queue waits for that too. */
  onSuccess(response: Response<Reply>): unknown;
  onFailure(failure: RequestFailure): void;
  handlesExpiry?: boolean;
  /** Instead of this installation's own. */
  appID?: string;
  /** The call changes something in the client's account. */
  isWrite?: boolean;
  /** Gets an answer that comes when the session has ended, or that ends it. No other callback does. */
  onLate?(outcome: Outcome): void;
  /** Asked when a queued call is about to be sent: false cancels it. */
  isWanted?(): boolean | Promise<boolean>;
}

export interface RequestHandle {
  /** Fails the call with the kind 'canceled'; does nothing once it has ended. */
  cancel(): void;
}

/**
 * Sends every call to the broker's servers. Exactly one of the two callbacks runs, after this has returned; none runs
 * when the answer says that the session has expired, which is handled centrally. If the client logs out or in
 * meanwhile, the call counts as cancelled, so that no answer reaches the next client.
 */
export function placeRequest<Data extends object, Reply>(
  call: ServerCall<Data, Reply>,
  data: NoInfer<Data>,
  options: RequestOptions<Reply>,
): RequestHandle {
  const { handlesExpiry = call.handlesExpiry } = options;
  const appID = options.appID ?? AppStore.appID ?? null;
  const echo = 'echo' in data ? { echo: data.echo } : {};
  const epoch = loginEpoch();
  const canceller = new AbortController();

  const send = () =>
    sendCall(call, JSON.stringify({ request: { data, appID, enable: call.enable } }), canceller);
  const take = (answer: Outcome): unknown => {
    const outcome = checked(call, answer);
    const endsSession = 'failure' in outcome && handlesExpiry && handleExpiry(outcome.failure.infoID, epoch);
    if (epoch !== loginEpoch()) options.onLate?.(outcome);
    if (endsSession) return undefined;
    if (epoch !== loginEpoch()) return options.onFailure({ kind: 'canceled', ...echo });
    if ('failure' in outcome) return options.onFailure({ ...outcome.failure, ...echo });
    return options.onSuccess({ ...(outcome.response as Response<Reply>), ...echo });
  };
  const isWanted = () => epoch === loginEpoch() && (options.isWanted?.() ?? true);
  const over = call.session
    ? sendQueued({ effect: call.session, data, isWanted, send, take })
    : (options.isWrite ? sendAndHoldQueue(send) : send()).then(take);
  over.catch((error: unknown) => reportCallback(call.path, error));

  return { cancel: () => canceller.abort() };
}

function checked({ path, needs }: ServerCall<unknown, unknown>, outcome: Outcome): Outcome {
  const lack = needs !== undefined && 'response' in outcome && firstMissing(outcome.response.data, needs);
  if (!lack) return outcome;
  recordError(path, `The reply lacks ${lack}`);
  return { failure: { kind: 'incomplete' } };
}

/** An error in a callback must neither make a successful call look failed nor crash the app. */
function reportCallback(path: string, error: unknown): void {
  recordError(path, String(error));
  if (process.env.NODE_ENV === 'development') {
    setTimeout(() => {
      throw error;
    });
  }
}
