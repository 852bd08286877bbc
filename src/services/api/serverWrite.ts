import { ALERT_MESSAGES } from '@/constants/messages';
import type { RequestFailure, Response } from './readReply';
import type { ServerCall } from './serverCall';

/** What writes change, and what screens that show it listen for: see `onWritten`. */
export type Subject =
  'account' | 'alerts' | 'baskets' | 'funds' | 'holdings' | 'orders' | 'sips' | 'watchlists';

interface WriteRules<Data, Reply> {
  /** What the client reads when it worked, on whichever screen is in front by then. */
  doneText: string | ((reply: Reply, data: Data, infoMsg?: string) => string | undefined);
  changes?: readonly Subject[];
  /** Writes that name the same lock go one at a time. Without a name each call has its own. */
  lock?: string;
  /** For money and orders: every way back waits for the answer. */
  holdsBack?: boolean;
  /** For a server that says no inside a successful reply: its reason, or undefined for a yes. */
  refusal?(reply: Reply): string | undefined;
  /** How a refusal is told when the server doesn't say: as information, unless this is set. */
  toastMode?: 'error';
  /** Puts what was done into the store, whether or not a screen still waits. The lock is held meanwhile. */
  keep?(reply: Reply, data: Data): unknown;
}

/** A call that changes something on the server. It is sent by `sendWrite`, from a screen by `useWrite`. */
export interface ServerWrite<Data, Reply> extends WriteRules<Data, Reply> {
  call: ServerCall<Data, Reply>;
}

export function serverWrite<Data, Reply>(
  call: ServerCall<Data, Reply>,
  rules: WriteRules<NoInfer<Data>, NoInfer<Reply>>,
): ServerWrite<Data, Reply> {
  return { call, ...rules };
}

export interface WriteFailure extends RequestFailure {
  kind: 'refused' | 'notSent' | 'unknown';
  /** What to tell the client, for each of the three kinds. */
  infoMsg: string;
}

export type WriteOutcome<Reply> = ({ kind: 'done'; text?: string } & Response<Reply>) | WriteFailure;

export const UNKNOWN: WriteFailure = { kind: 'unknown', infoMsg: ALERT_MESSAGES.OUTCOME_UNKNOWN };

export const notSent = (infoMsg: string): WriteFailure => ({ kind: 'notSent', infoMsg, toastMode: 'error' });

/** Only the server's own word is a refusal. Whatever else came back, the write may have been carried out. */
export function writeFailure(failure: RequestFailure): WriteFailure {
  const { kind, infoID, infoMsg = '', status = 0 } = failure;
  if (kind === 'refused' && infoID) return { ...failure, kind, infoMsg };
  if (status >= 400 && status < 500)
    return { kind: 'refused', status, infoMsg: ALERT_MESSAGES.STATUS_ERROR, toastMode: 'error' };
  return UNKNOWN;
}
