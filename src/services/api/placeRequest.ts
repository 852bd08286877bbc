import { recordError } from '@/platform/crashReporter';
import { AppStore } from '@/utils/appConfig';
import type { Outcome, RequestFailure, Response } from './readReply';
import { firstLack } from './replyShape';
import type { ServerCall } from './serverCall';
import { loginEpoch, takeExpiry } from './sessionExpiry';
import { sendBeforeNextTurn, sendInTurn } from './sessionTurns';
import { sendCall } from './transport';

export type { RequestFailure, Response } from './readReply';

export interface RequestOptions<Reply> {
  /** Calls that have to wait for their turn wait for the promise, too, that it may answer with. */
  onSuccess(response: Response<Reply>): unknown;
  onFailure(failure: RequestFailure): void;
  handlesExpiry?: boolean;
  /** Instead of the one this installation was given. */
  appID?: string;
  /** Changes something in the client's account. */
  isWrite?: boolean;
  /** Asked when the turn of a call comes that had to wait for it: false drops the call as cancelled. */
  isWanted?(): boolean | Promise<boolean>;
}

export interface RequestHandle {
  /** Ends the call as failed of the kind 'canceled'; one that has ended stays as it is. */
  cancel(): void;
}

/**
 * Every call to the broker's servers. One of the two callbacks runs, once and never before this returns;
 * none when the answer ended the session, which is handled centrally. An answer belongs to the login that asked:
 * once that is over, the call counts as cancelled.
 */
export function placeRequest<Data extends object, Reply>(
  call: ServerCall<Data, Reply>,
  data: NoInfer<Data>,
  options: RequestOptions<Reply>,
): RequestHandle {
  const { path, encrypted, enable } = call;
  const { handlesExpiry = call.handlesExpiry } = options;
  const appID = options.appID ?? AppStore.appID ?? null;
  const echo = 'echo' in data ? { echo: data.echo } : {};
  const epoch = loginEpoch();
  const canceller = new AbortController();

  const send = () =>
    sendCall(path, JSON.stringify({ request: { data, appID, enable } }), encrypted, canceller);
  const take = (answer: Outcome): unknown => {
    const outcome = checked(call, answer);
    if ('failure' in outcome && handlesExpiry && takeExpiry(outcome.failure.infoID, epoch)) return undefined;
    if (epoch !== loginEpoch()) return options.onFailure({ kind: 'canceled', ...echo });
    if ('failure' in outcome) return options.onFailure({ ...outcome.failure, ...echo });
    return options.onSuccess({ ...(outcome.response as Response<Reply>), ...echo });
  };
  const isWanted = () => epoch === loginEpoch() && (options.isWanted?.() ?? true);
  const over = call.session
    ? sendInTurn({ effect: call.session, data, isWanted, send, take })
    : (options.isWrite ? sendBeforeNextTurn(send) : send()).then(take);
  over.catch((error: unknown) => reportCallback(path, error));

  return { cancel: () => canceller.abort() };
}

function checked({ path, needs }: ServerCall<unknown, unknown>, outcome: Outcome): Outcome {
  const lack = needs !== undefined && 'response' in outcome && firstLack(outcome.response.data, needs);
  if (!lack) return outcome;
  recordError(path, `The reply lacks ${lack}`);
  return { failure: { kind: 'incomplete' } };
}

/** A fault in a callback must not make a done call look failed, nor end the app of somebody who trades. */
function reportCallback(path: string, error: unknown): void {
  recordError(path, String(error));
  if (process.env.NODE_ENV === 'development') {
    setTimeout(() => {
      throw error;
    });
  }
}
