/*
 * Reads what clients send, in two steps. `RequestReader` collects bytes until a frame is complete
 * and unpacks its text, then `readRequest` turns that text into a logon or a subscription. Both
 * throw on input of another form, and the reader doesn't skip ahead to a later frame.
 */
import { inflateSync } from 'node:zlib';

export type FeedRequest =
  | { type: 'logon'; userID: string; password: string }
  | {
      type: 'subscription';
      level: 1 | 2;
      subscribe: boolean;
      symbols: { mktSegId: string; token: string }[];
    };

const HEADER = 6;
const FRAME_START = 0x05;
const PROBE = 0x30;
/**
 * A small frame can unpack to a huge text, so `inflateSync` throws beyond this size.
 */
const LONGEST_TEXT = 1_000_000;

/**
 * The password may contain bars and line breaks, as the greedy match runs up to the last `|65=`.
 */
const LOGON = /^63=FT3\|64=101\|67=([^|]*)\|68=(.*)\|65=\d+$/s;
const SUBSCRIPTION = /^63=FT3\|64=(206|127)\|230=([12])\|(.*)65=\d+$/;
/** A symbol is one item at level 1, and two at level 2. */
const SYMBOL = { 1: /^1=(\d+)\$7=(\d+)\|/, 2: /^1=(\d+)\|7=(\d+)\|/ };

/** The length includes its own digits, as many as the length without them has. */
function hasTrueLength(text: string): boolean {
  // With 32 characters up to and including `65=`, the length must be 34. With 98, it must be 100.
  const before = text.lastIndexOf('65=') + 3;
  return Number(text.slice(before)) === before + String(before).length;
}

export function readRequest(text: string): FeedRequest {
  const unreadable = new Error('The feed cannot read this request');
  if (!hasTrueLength(text)) throw unreadable;

  const [, userID, password] = LOGON.exec(text) ?? [];
  if (userID !== undefined && password !== undefined) return { type: 'logon', userID, password };

  const [, code, action, list] = SUBSCRIPTION.exec(text) ?? [];
  if (list === undefined) throw unreadable;
  const level = code === '206' ? 1 : 2;
  const symbols: { mktSegId: string; token: string }[] = [];
  // Each round removes one symbol from the front, so leftover text that fits no symbol refuses the
  // whole request. An empty list gives no symbols.
  for (let rest = list; rest; ) {
    const [item, mktSegId, token] = SYMBOL[level].exec(rest) ?? [];
    if (item === undefined || mktSegId === undefined || token === undefined) throw unreadable;
    symbols.push({ mktSegId, token });
    rest = rest.slice(item.length);
  }
  return { type: 'subscription', level, subscribe: action === '1', symbols };
}

/** Splits a connection's bytes into request texts. */
export class RequestReader {
  private held = Buffer.alloc(0);

  read(bytes: Uint8Array): string[] {
    this.held = Buffer.concat([this.held, bytes]);
    const texts: string[] = [];
    while (this.held.length > 0) {
      if (this.held[0] === PROBE) {
        this.held = this.held.subarray(1);
        continue;
      }
      if (this.held[0] !== FRAME_START) throw new Error('A frame of the feed starts with the byte 5');
      if (this.held.length < HEADER) break;
      const digits = this.held.toString('latin1', 1, HEADER);
      if (!/^\d{5}$/.test(digits)) throw new Error('The length of a frame has five digits');
      const end = HEADER + Number(digits);
      // The rest of the frame comes with a later read, so the held bytes stay as they are, header
      // included.
      if (this.held.length < end) break;
      const payload = this.held.subarray(HEADER, end);
      texts.push(inflateSync(payload, { maxOutputLength: LONGEST_TEXT }).toString('utf8'));
      this.held = this.held.subarray(end);
    }
    return texts;
  }
}
