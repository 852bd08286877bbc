import { ERROR_INFOID } from '@/constants/codes';
import { ALERT_MESSAGES } from '@/constants/messages';
import { recordError } from '@/platform/crashReporter';
import { networkState } from '@/platform/network';
import { rootStore } from '@/store/rootStore';
import { placeRequest, type RequestFailure, type RequestOptions, type Response } from './placeRequest';
import type { Outcome } from './readReply';
import {
  named,
  notSent,
  type Resource,
  type ServerWrite,
  type WriteFailure,
  type WriteOutcome,
  writeFailure,
} from './serverWrite';
import { announceWritten, type Lock, lockName, takeLock } from './writeLocks';
import { noteWrite, type WriteNote } from './writeNotes';

export interface SendOptions extends Pick<RequestOptions<unknown>, 'handlesExpiry'> {
  /** Locks only this ID, so that the same write can be sent for others meanwhile. */
  id?: string;
  /** A second lock, for the row that is changed: different writes to one row are sent one at a time. */
  row?: string;
  /** What the write acts on, in the client's words. */
  name?: string;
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

/** How a write ended, with what the client calls it. */
export type Sent<Reply> = WriteOutcome<Reply> & {
  about: string;
  /** To be called once the client has been told. */
  isTold(): void;
};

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
): Promise<Sent<Reply> | undefined> {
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
  { whyNot, isInView, name = '', ...options }: SendOptions,
  lock: Lock,
): Promise<Sent<Reply> | undefined> {
  const unsent = (infoMsg: string) => ({ ...notSent(infoMsg), about: name, isTold() {} });
  const network = await networkState({ surely: true });
  if (network.type === 'none') return unsent(ALERT_MESSAGES.NETWORK_ERROR_2);
  const reason = await whyNot?.();
  if (reason !== undefined) return unsent(reason);
  if (!lock.isHeld()) return undefined;

  let data: Data;
  try {
    data = typeof source === 'function' ? await source() : source;
  } catch (error) {
    return unsent(error instanceof NotSent ? error.message : ALERT_MESSAGES.ROW_NOT_READ);
  }
  if (!lock.isHeld()) return undefined;
  const about = typeof write.about === 'string' ? write.about : write.about(data, name);
  const note = leaveNote(write, data, about);
  const outcome = await new Promise<WriteOutcome<Reply> | undefined>((resolve) =>
    placeRequest(write.call, data, {
      ...options,
      isWrite: true,
      isWanted: isInView,
      onSuccess: (response) => {
        resolve(judge(write, data, response));
        return lock.lost;
      },
      onFailure: (failure) => {
        // Nothing was sent, since the call was still queued when the client left.
        if (failure.kind === 'canceled' && lock.isHeld()) note?.remove();
        resolve(failure.kind === 'canceled' ? undefined : endOf(write, failure));
      },
      onLate: (late) => {
        const text = lateText(write, data, late);
        if (text === undefined) note?.remove();
        else note?.end(named(about, text));
      },
    }),
  );
  if (!outcome || !lock.isHeld()) return undefined;
  note?.end(named(about, textOf(outcome)));

  try {
    if (outcome.kind === 'done') await write.keep?.(outcome.data, data);
  } catch (error) {
    // The server has carried it out, even if the app can't store the result.
    recordError(write.call.path, String(error));
  }
  const told = { about, isTold: () => note?.remove() };
  return outcome.kind === 'unknown'
    ? { ...outcome, ...told, infoMsg: named(about, outcome.infoMsg) }
    : { ...outcome, ...told };
}

/** Lists and e-mails need none: the client sees them, or doesn't miss them. */
const NOTED: readonly Resource[] = ['alerts', 'funds', 'holdings', 'orders', 'password', 'sips'];

function leaveNote<Data extends object, Reply>(
  { changes, isRecorded }: ServerWrite<Data, Reply>,
  data: Data,
  about: string,
): WriteNote | undefined {
  const { userID } = data as { userID?: string };
  const client = rootStore.getState().loginStore.loginID || userID;
  if (!client || isRecorded || !changes?.some((resource) => NOTED.includes(resource))) return undefined;
  const text = named(about, ALERT_MESSAGES.OUTCOME_UNKNOWN);
  return noteWrite(client, { text, aboutPassword: changes.includes('password') });
}

const endOf = <Data, Reply>({ toastMode }: ServerWrite<Data, Reply>, failure: RequestFailure): WriteFailure =>
  writeFailure({ ...failure, toastMode: failure.toastMode || toastMode });

const textOf = (outcome: WriteOutcome<unknown>) => (outcome.kind === 'done' ? outcome.text : outcome.infoMsg);

/** How a write ended whose session is over. Undefined if it was never sent. */
function lateText<Data, Reply>(
  write: ServerWrite<Data, Reply>,
  data: Data,
  late: Outcome,
): string | undefined {
  if ('response' in late) return textOf(judge(write, data, late.response as Response<Reply>)) ?? '';
  const { kind, infoID } = late.failure;
  if (kind === 'canceled') return undefined;
  const isRejected = infoID === ERROR_INFOID.SESSION_EXPIRE || infoID === ERROR_INFOID.INVALID_APPID;
  return isRejected ? ALERT_MESSAGES.NOT_CARRIED_OUT : endOf(write, late.failure).infoMsg;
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
    return writeFailure({ kind: 'incomplete' });
  }
}
