import { ALERT_MESSAGES } from '@/constants/messages';
import { recordError } from '@/platform/crashReporter';
import { networkState } from '@/platform/network';
import { placeRequest, type RequestOptions, type Response } from './placeRequest';
import { notSent, type ServerWrite, UNKNOWN, type WriteOutcome, writeFailure } from './serverWrite';
import { announceWritten, type Lock, lockName, takeLock } from './writeLocks';

export interface SendOptions extends Pick<RequestOptions<unknown>, 'handlesExpiry'> {
  /** Locks only this ID, so that the same write can be sent for others meanwhile. */
  id?: string;
  /** A second lock, for the row that is changed: different writes to one row are sent one at a time. */
  row?: string;
  /** Whether the client still sees the sender. If not, going back isn't blocked, and a queued call isn't sent. */
  isInView?(): boolean;
  /** Runs under the lock. If it returns a message, nothing is sent and the client is shown that. */
  whyNot?: () => Promise<string | undefined>;
}

/**
 * A function when the data depends on the server's current state: it runs under the lock, may load that state first,
 * and may throw `NotSent`.
 */
export type WriteData<Data> = Data | (() => Data | Promise<Data>);

/** Thrown instead of making a write's data. The message is shown to the client. */
export class NotSent extends Error {}

/**
 * Sends a write, once, and returns how it ended. Undefined when the client needn't know: another write held the lock,
 * so nothing was sent, or the client has logged out.
 */
export async function sendWrite<Data extends object, Reply>(
  write: ServerWrite<Data, Reply>,
  data: WriteData<Data>,
  { id, row, ...options }: SendOptions = {},
): Promise<WriteOutcome<Reply> | undefined> {
  const blocksBack = () => write.blocksBack === true && options.isInView?.() !== false;
  const lock = takeLock(lockName(write, id), blocksBack, row);
  if (!lock) return undefined;
  try {
    // A call that finds the session expired runs no callback, but its lock is lost then.
    const outcome = await Promise.race([carryOut(write, data, options, lock), lock.lost]);
    if (!outcome || !lock.isHeld()) return undefined;
    if (outcome.kind === 'done' || outcome.kind === 'unknown')
      announceWritten(write.changes ?? [], outcome.kind);
    return outcome;
  } finally {
    lock.release();
  }
}

async function carryOut<Data extends object, Reply>(
  write: ServerWrite<Data, Reply>,
  source: WriteData<Data>,
  { whyNot, isInView, ...options }: SendOptions,
  lock: Lock,
): Promise<WriteOutcome<Reply> | undefined> {
  const network = await networkState().catch(() => undefined);
  if (network?.type === 'none') return notSent(ALERT_MESSAGES.NETWORK_ERROR_2);
  const reason = await whyNot?.();
  if (reason !== undefined) return notSent(reason);
  if (!lock.isHeld()) return undefined;

  let data: Data;
  try {
    data = typeof source === 'function' ? await source() : source;
  } catch (error) {
    return notSent(error instanceof NotSent ? error.message : ALERT_MESSAGES.ROW_NOT_READ);
  }
  if (!lock.isHeld()) return undefined;
  const outcome = await new Promise<WriteOutcome<Reply> | undefined>((resolve) =>
    placeRequest(write.call, data, {
      ...options,
      isWrite: true,
      isWanted: isInView,
      onSuccess: (response) => {
        resolve(judge(write, data, response));
        return lock.lost;
      },
      onFailure: (failure) =>
        resolve(
          failure.kind === 'canceled'
            ? undefined
            : writeFailure({ ...failure, toastMode: failure.toastMode || write.toastMode }),
        ),
    }),
  );
  if (!outcome || !lock.isHeld()) return undefined;

  try {
    if (outcome.kind === 'done') await write.keep?.(outcome.data, data);
  } catch (error) {
    // The server has carried it out, even if the app can't store the result.
    recordError(write.call.path, String(error));
  }
  return outcome;
}

function judge<Data, Reply>(
  { call, refusal, doneText }: ServerWrite<Data, Reply>,
  data: Data,
  response: Response<Reply>,
): WriteOutcome<Reply> {
  try {
    const reason = refusal?.(response.data);
    if (reason !== undefined)
      return { kind: 'refused', infoMsg: reason, resp: { data: response.data }, infoID: '0' };
    const text = typeof doneText === 'string' ? doneText : doneText(response.data, data, response.infoMsg);
    return { ...response, kind: 'done', text };
  } catch (error) {
    // The reply doesn't say whether it worked.
    recordError(call.path, String(error));
    return UNKNOWN;
  }
}
