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

/** What a call gets whose answer is a file. */
export interface FileRecord {
  /** As the server writes it, with quotes if there are any. */
  fileName: string;
  /** In Base64. */
  data: string;
}

export type FailureKind =
  /** The server said no: see `infoID` and `infoMsg`. */
  | 'refused'
  /** There was no line, or it broke. */
  | 'network'
  /** The call failed on its way, and the phone can't say why. */
  | 'serverDown'
  | 'timeout'
  /** An HTTP status outside 200 to 299. */
  | 'status'
  | 'unreadable'
  /** The server said yes, but its reply lacks what the call needs. */
  | 'incomplete'
  | 'canceled'
  /** Writes only: the phone knew that it was offline and kept the call back. */
  | 'notSent'
  /** Writes only: no verdict came back. The server may have carried it out. */
  | 'unknown';

export interface RequestFailure {
  kind: FailureKind;
  /** What went wrong on the way, in words. Decide by `kind`. */
  message?: string;
  infoID?: string;
  infoMsg?: string;
  toastMode?: string;
  /** With the answer, when its HTTP status says that the call failed. */
  status?: number;
  response?: HttpReply;
  /** The whole refusal: some carry data. */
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

/** Fails only when the line breaks before the whole body has arrived. */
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
