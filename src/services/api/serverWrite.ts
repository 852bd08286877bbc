import { ERROR_INFOID } from '@/constants/codes';
import { ALERT_MESSAGES } from '@/constants/messages';
import type { RequestFailure, Response } from './readReply';
import type { ServerCall } from './serverCall';

/** What a write changes. Screens that show it load it again: see `onWritten`. */
export type Resource =
  'alerts' | 'baskets' | 'funds' | 'holdings' | 'orders' | 'password' | 'sips' | 'watchlists';

interface WriteRules<Data, Reply> {
  /**
   * What the client calls it, such as "BUY 5 ARUNVI". What is told of it later or elsewhere begins with this. `row` is
   * the name of the row that it acts on.
   */
  about: string | ((data: Data, row: string) => string);
  /** The message after a success, shown on whichever screen has focus by then. */
  doneText: string | ((reply: Reply, data: Data, infoMsg?: string) => string | undefined);
  changes?: readonly Resource[];
  /** Writes with the same lock are sent one at a time. By default each call has its own. */
  lock?: string;
  /** For money and orders: the client can't go back or close a sheet until the answer has come. */
  blocksBack?: boolean;
  /** For a call that can be refused inside a successful reply: the reason, or undefined if it worked. */
  refusal?(reply: Reply): string | undefined;
  /** The look of a refusal's toast if the server names none. The default is information. */
  toastMode?: 'error';
  /** The caller keeps a record of its own until the client knows the outcome. */
  isRecorded?: boolean;
  /**
   * It ends something, such as an order, however that has changed: an order that is just being filled must not escape its
   * cancellation. The server refuses what comes late.
   */
  onlyEnds?: boolean;
  /** Updates the store after a success, even if the screen was left. The lock is held meanwhile. */
  keep?(reply: Reply, data: Data): unknown;
}

/** A call that changes something on the server. Screens send it with `useWrite`, other code with `sendWrite`. */
export interface ServerWrite<Data, Reply> extends WriteRules<Data, Reply> {
  call: ServerCall<Data, Reply>;
}

export function serverWrite<Data, Reply>(
  call: ServerCall<Data, Reply>,
  rules: WriteRules<NoInfer<Data>, NoInfer<Reply>>,
): ServerWrite<Data, Reply> {
  return { call, ...rules };
}

/** What ended a write before its call went out. */
export type UnsentReason = 'offline' | 'notRead' | 'changed' | 'notAuthorised' | 'left' | 'sessionEnded';

const UNSENT: Record<UnsentReason, string> = {
  offline: ALERT_MESSAGES.NETWORK_ERROR_2,
  notRead: ALERT_MESSAGES.ROW_NOT_READ,
  changed: ALERT_MESSAGES.ROW_CHANGED,
  notAuthorised: ALERT_MESSAGES.SALES_NOT_AUTHORISED,
  left: ALERT_MESSAGES.LEFT_UNSENT,
  sessionEnded: ALERT_MESSAGES.NOT_CARRIED_OUT,
};

/** Thrown by whatever reads or checks what the client acts on. The message is shown to the client. */
export class NotSent extends Error {
  constructor(
    readonly reason: UnsentReason,
    message: string = UNSENT[reason],
  ) {
    super(message);
  }
}

export interface WriteFailure extends RequestFailure {
  kind: 'refused' | 'notSent' | 'unknown';
  /** Shown to the client. */
  infoMsg: string;
  /** Set if the kind is `notSent`. */
  reason?: UnsentReason;
}

/** Whether the client has to close the message: they take it for sent, or don't know whether it was. */
export const mustBeRead = ({ kind, reason }: WriteFailure): boolean =>
  kind === 'unknown' || reason === 'left';

const MONEY_AND_ORDERS: readonly Resource[] = ['funds', 'orders', 'sips'];

/** Whether the client has to close the message of any answer that comes when they no longer see the sender. */
export const movesMoney = ({ changes = [] }: { changes?: readonly Resource[] }): boolean =>
  changes.some((resource) => MONEY_AND_ORDERS.includes(resource));

/** What is told of a write later or elsewhere, where the client doesn't know what it is about. */
export const named = (name: string, text = ''): string => (text ? `${name}: ${text}` : name);

export type WriteOutcome<Reply> = ({ kind: 'done'; text?: string } & Response<Reply>) | WriteFailure;

const UNKNOWN: WriteFailure = { kind: 'unknown', infoMsg: ALERT_MESSAGES.OUTCOME_UNKNOWN };

export const notSent = ({ reason, message }: NotSent): WriteFailure => ({
  kind: 'notSent',
  reason,
  infoMsg: message,
  toastMode: 'error',
});

/** Unless the server says that it refused, the write may have been carried out. */
export function writeFailure(failure: RequestFailure): WriteFailure {
  const { kind, infoID, infoMsg = '', status = 0 } = failure;
  if (kind === 'refused' && infoID) {
    const isRepeated = infoID === ERROR_INFOID.DUPLICATE_ORDER && !failure.resp?.infoMsg;
    return { ...failure, kind, infoMsg: isRepeated ? ALERT_MESSAGES.ORDER_REPEATED : infoMsg };
  }
  if (status >= 400 && status < 500)
    return { kind: 'refused', status, infoMsg: ALERT_MESSAGES.STATUS_ERROR, toastMode: 'error' };
  return UNKNOWN;
}
