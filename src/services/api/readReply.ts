import { ALERT_MESSAGES } from '@/constants/messages';
import { CONSTANT_VALUES } from '@/constants/values';
import type { HttpReply } from '@/platform/http';
import { bytesToBase64 } from './base64';
import { decryptText } from './encryption';

export interface Response<Reply> {
  data: Reply;
  serverTime?: string;
  infoMsg?: string;
  /** The `echo` of the call's data. */
  echo?: unknown;
}

/** The reply of a call that answers with a file. */
export interface FileRecord {
  /** As in the server's header, possibly in quotes. */
  fileName: string;
  /** In Base64. */
  data: string;
}

export type FailureKind =
  /** The server refused: see `infoID` and `infoMsg`. */
  | 'refused'
  /** There was no connection, or it broke. */
  | 'network'
  /** The call failed without an error message. */
  | 'serverDown'
  | 'timeout'
  /** An HTTP status outside 200 to 299. */
  | 'status'
  | 'unreadable'
  /** The server accepted, but its reply lacks what the call needs. */
  | 'incomplete'
  | 'canceled'
  /** Writes only: nothing was sent, for instance because the phone was offline. */
  | 'notSent'
  /** Writes only: no answer came, and the server may have carried it out. */
  | 'unknown';

export interface RequestFailure {
  kind: FailureKind;
  /** A technical message. Decide by `kind`. */
  message?: string;
  infoID?: string;
  infoMsg?: string;
  toastMode?: string;
  /** Set, like `response`, when the HTTP status says that the call failed. */
  status?: number;
  response?: HttpReply;
  /** The whole refusal, since some carry data. */
  resp?: ServerAnswer;
  /** The `echo` of the call's data. */
  echo?: unknown;
}

interface ServerAnswer {
  data?: unknown;
  infoID?: string;
  infoMsg?: string;
  serverTime?: string;
  toastMode?: string;
}

export type Outcome = { response: Response<unknown> } | { failure: RequestFailure };

const UNREADABLE: Outcome = { failure: { kind: 'unreadable', message: CONSTANT_VALUES.UNEXPECTED_ERROR } };

/** Throws only when the connection breaks before the whole body has arrived. */
export async function readReply(reply: HttpReply): Promise<Outcome> {
  const { status, headers } = reply;
  if (status < 200 || status > 299) {
    return { failure: { kind: 'status', message: ALERT_MESSAGES.STATUS_ERROR, status, response: reply } };
  }
  if (headers.get('Content-Type') === 'application/octet-stream') return readFile(reply);

  const body = await reply.text();
  const answer = parseAnswer(body, headers.get('X-ENCRYPT') === 'true');
  return answer ? judge(answer) : UNREADABLE;
}

async function readFile(reply: HttpReply): Promise<Outcome> {
  const fileName = reply.headers.get('Content-Disposition')?.split('=')[1];
  if (!fileName) return UNREADABLE;
  const file: FileRecord = { fileName, data: bytesToBase64(new Uint8Array(await reply.arrayBuffer())) };
  return { response: { data: file } };
}

function parseAnswer(body: string, encrypted: boolean): ServerAnswer | undefined {
  try {
    const { response } = JSON.parse(encrypted ? decryptText(body) : body);
    return typeof response === 'object' && response ? response : undefined;
  } catch {
    return undefined;
  }
}

function judge(answer: ServerAnswer): Outcome {
  const { data, infoID, infoMsg, serverTime, toastMode } = answer;
  if (infoID === '0') return { response: { data: data ?? {}, infoMsg, serverTime } };
  return {
    failure: {
      kind: 'refused',
      infoID,
      infoMsg: infoMsg || 'Error. InfoMessage is not provided.',
      toastMode,
      resp: answer,
    },
  };
}
