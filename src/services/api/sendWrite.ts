import { ALERT_MESSAGES } from '@/constants/messages';
import { recordError } from '@/platform/crashReporter';
import { networkState } from '@/platform/network';
import { placeRequest, type RequestOptions, type Response } from './placeRequest';
import { notSent, type ServerWrite, UNKNOWN, type WriteOutcome, writeFailure } from './serverWrite';
import { announceWritten, type Lock, lockName, takeLock } from './writeLocks';

export interface SendOptions extends Pick<RequestOptions<unknown>, 'handlesExpiry'> {
  /** Narrows the lock to one row, so that other rows can be written meanwhile. */
  id?: string;
  /** The lock of the row that is changed: its writes go one at a time, whichever calls they are. */
  row?: string;
  /** Whether the client sees what has sent it. Elsewhere no way back waits, and a call that had to wait is dropped. */
  isInView?(): boolean;
  /** Asked once the lock is held: why nothing must be sent, in the client's words. */
  whyNot?: () => Promise<string | undefined>;
}

/**
 * Data that builds on what the server holds is a function: it is asked under the lock, and may read that first. It
 * may throw `NotSent`.
 */
export type WriteData<Data> = Data | (() => Data | Promise<Data>);

/** Why a write isn't sent after all, in the client's words. */
export class NotSent extends Error {}

/**
 * Sends a write, once, and tells how it ended. Undefined when there is nothing to tell: its lock was taken, so
 * nothing was sent, or the login that sent it is over.
 */
export async function sendWrite<Data extends object, Reply>(
  write: ServerWrite<Data, Reply>,
  data: WriteData<Data>,
  { id, row, ...options }: SendOptions = {},
): Promise<WriteOutcome<Reply> | undefined> {
  const holdsBack = () => write.holdsBack === true && options.isInView?.() !== false;
  const lock = takeLock(lockName(write, id), holdsBack, row);
  if (!lock) return undefined;
  try {
    // A call whose answer ends the session is never answered.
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
    // Done is done, whatever the phone makes of it.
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
    // The reply lacks what its verdict is read from.
    recordError(call.path, String(error));
    return UNKNOWN;
  }
}
