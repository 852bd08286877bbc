import { strToU8, unzlibSync, zlibSync } from 'fflate';
import { readWhole } from './charCodes';

/** A frame is one mark, the payload's length in five digits, and the payload: one zlib stream. */
const FIRST_BYTE = 0x05;
const HEADER_SIZE = 6;
const LONGEST_PAYLOAD = 99_999;

/** Undefined when the text is too long for one frame. */
export function frameOf(text: string): Uint8Array | undefined {
  const payload = zlibSync(strToU8(text));
  if (payload.length > LONGEST_PAYLOAD) return undefined;
  const frame = new Uint8Array(HEADER_SIZE + payload.length);
  frame[0] = FIRST_BYTE;
  frame.set(strToU8(String(payload.length).padStart(HEADER_SIZE - 1, '0')), 1);
  frame.set(payload, HEADER_SIZE);
  return frame;
}

/** Cuts the bytes of one connection into payloads; a frame that isn't whole waits for the next read. */
export class FrameCutter {
  private kept = new Uint8Array(0);

  cut(bytes: Uint8Array): Uint8Array[] {
    const buffer = this.kept.length === 0 ? bytes : joined(this.kept, bytes);
    this.kept = new Uint8Array(0);
    const payloads: Uint8Array[] = [];
    let at = 0;
    while (at < buffer.length) {
      const start = at + HEADER_SIZE;
      const headerIsWhole = start <= buffer.length;
      const length = headerIsWhole ? readWhole(buffer, at + 1, start) : 0;
      // Without a length nothing tells where the next frame begins.
      if (!(length >= 0)) break;
      if (!headerIsWhole || start + length > buffer.length) {
        this.kept = buffer.slice(at);
        break;
      }
      payloads.push(buffer.subarray(start, start + length));
      at = start + length;
    }
    return payloads;
  }
}

function joined(first: Uint8Array, second: Uint8Array): Uint8Array {
  const all = new Uint8Array(first.length + second.length);
  all.set(first);
  all.set(second, first.length);
  return all;
}

/** Fresh room for each frame would take longer than inflating it. */
const room = new Uint8Array(1 << 17);

/** The bytes stay valid until the next call. */
export function inflate(payload: Uint8Array): Uint8Array {
  const inflated = unzlibSync(payload, { out: room });
  return inflated.length < room.length ? inflated : unzlibSync(payload);
}
