import { ERROR_INFOID } from '@/constants/codes';
import { ALERT_MESSAGES } from '@/constants/messages';
import { recordError } from '@/platform/crashReporter';
import { networkState } from '@/platform/network';
import { rootStore } from '@/store/rootStore';
import { answerShield } from './answerShield';
import { CallFailed } from './ask';
import { placeRequest, type RequestFailure, type RequestOptions, type Response } from './placeRequest';
import type { Outcome } from './readReply';
import {
  mustBeRead,
  NotSent,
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

export interface SendOptions<Data> extends Pick<RequestOptions<unknown>, 'handlesExpiry'> {
  /** Locks only this ID, so that the same write can be sent for others meanwhile. */
  id?: string;
  /** A second lock, for the row that is changed: different writes to one row are sent one at a time. */
  row?: string;
  /** What the write acts on, in the client's words. */
  name?: string;
  /** What the client has confirmed, if the data is still to be made. It gives the write its name. */
  seen?: Data;
  /** Whether the client still sees the sender. If not, going back isn't blocked, and a queued call isn't sent. */
  isInView?(): boolean;
  /** Calls the listener when the client leaves the sender or the app. Returns the function that stops this. */
  onLeave?(listener: () => void): () => void;
}

/**
 * A function when the data depends on the server's current state: it runs under the lock, reads and checks that state
 * first, and may throw `NotSent`.
 */
export type WriteData<Data> = Data | (() => Data | Promise<Data>);

/** How a write ended, with what the client calls it. */
export type Sent<Reply> = WriteOutcome<Reply> & {
  about: string;
  /** To be called once the client has been told. */
  isTold(): void;
};

/**
 * Sends a write, once, and returns how it ended. Undefined when the client needn't know now: another write held the
 * lock, so nothing was sent, or the session has ended, and they are told after their next login.
 */
export async function sendWrite<Data extends object, Reply>(
  write: ServerWrite<Data, Reply>,
  data: WriteData<Data>,
  { id, row, ...options }: SendOptions<Data> = {},
): Promise<Sent<Reply> | undefined> {
  const lock = takeLock(lockName(write, id), row);
  if (!lock) return undefined;
  const shieldAnswer = answerShield.watch();
  try {
    // A call that finds the session expired runs no callback, but its lock is lost then.
    const outcome = await Promise.race([carryOut(write, data, options, lock), lock.lost]);
    if (!outcome || !lock.isHeld()) return undefined;
    if (outcome.kind === 'done' || outcome.kind === 'unknown')
      announceWritten(write.changes ?? [], outcome.kind);
    if (write.blocksBack && options.isInView?.() !== false) shieldAnswer();
    return outcome;
  } finally {
    lock.release();
  }
}

async function carryOut<Data extends object, Reply>(
  write: ServerWrite<Data, Reply>,
  source: WriteData<Data>,
  { name = '', isInView, onLeave, ...options }: SendOptions<Data>,
  lock: Lock,
): Promise<Sent<Reply> | undefined> {
  const readsFirst = typeof source === 'function';
  const { seen = readsFirst ? undefined : source, ...sending } = options;
  const nameFor = (data: Data | undefined) => {
    if (typeof write.about === 'string') return write.about;
    return data ? write.about(data, name) : name;
  };
  const keepClient = () => write.blocksBack && lock.blockBack(isInView);

  // The note comes first, since the session or the app may end while the newest state is read.
  const note = seen && leaveNote(write, seen, nameFor(seen));
  const told = (outcome: WriteOutcome<Reply>, about: string): Sent<Reply> => {
    const end = { about, isTold: () => note?.remove() };
    return outcome.kind !== 'done' && mustBeRead(outcome)
      ? { ...outcome, ...end, infoMsg: named(about, outcome.infoMsg) }
      : { ...outcome, ...end };
  };
  if (!readsFirst) keepClient();
  const data = await newestData(source, lock, readsFirst && write.blocksBack ? onLeave : undefined);
  if (data instanceof NotSent) {
    const about = nameFor(seen);
    note?.end(named(about, data.message));
    return told(notSent(data), about);
  }

  keepClient();
  const about = nameFor(seen ?? data);
  const outcome = await new Promise<WriteOutcome<Reply> | undefined>((resolve) =>
    placeRequest(write.call, data, {
      ...sending,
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
  return told(outcome, about);
}

/**
 * The data to send, or why there is none. If the session has ended or the client has left meanwhile, that is the reason,
 * since it often makes the read fail as well.
 */
async function newestData<Data extends object>(
  source: WriteData<Data>,
  lock: Lock,
  onLeave: SendOptions<Data>['onLeave'],
): Promise<Data | NotSent> {
  const make = async () => {
    const network = await networkState({ surely: true });
    if (network.type === 'none') throw new NotSent('offline');
    return typeof source === 'function' ? source() : source;
  };
  let hasLeft = false;
  let stopListening: (() => void) | undefined;
  const left = new Promise<void>((resolve) => {
    stopListening = onLeave?.(() => {
      hasLeft = true;
      resolve();
    });
  });
  const made = await Promise.race([make().catch(whyUnread), left, lock.lost]);
  stopListening?.();
  if (!lock.isHeld()) return new NotSent('sessionEnded');
  return hasLeft || !made ? new NotSent('left') : made;
}

/** A refusal says why by itself. */
function whyUnread(error: unknown): NotSent {
  if (error instanceof NotSent) return error;
  const refusal = error instanceof CallFailed && error.failure.kind === 'refused' && error.failure.infoMsg;
  return new NotSent('notRead', refusal || undefined);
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

export const textOf = (outcome: WriteOutcome<unknown>) =>
  outcome.kind === 'done' ? outcome.text : outcome.infoMsg;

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
