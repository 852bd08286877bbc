import { strToU8, zlibSync } from 'fflate';
import { joined, readLength } from './charCodes';

/** A frame is one marker byte, the payload's length in five digits, and the payload, compressed with zlib. */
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

/** Splits the bytes of one connection into payloads. An incomplete frame is kept until the rest arrives. */
export class FrameCutter {
  private kept: Uint8Array[] = [];
  /** How many bytes are missing until the next header or frame is complete. */
  private missing = 0;

  cut(bytes: Uint8Array): Uint8Array[] {
    if (bytes.length < this.missing) {
      this.kept.push(Uint8Array.from(bytes));
      this.missing -= bytes.length;
      return [];
    }
    const buffer = this.kept.length === 0 ? bytes : joined([...this.kept, bytes]);
    this.kept = [];
    this.missing = 0;
    const payloads: Uint8Array[] = [];
    let at = 0;
    while (at < buffer.length) {
      const start = at + HEADER_SIZE;
      const length = start <= buffer.length ? readLength(buffer, at + 1) : 0;
      // Without a length, the start of the next frame is unknown.
      if (length === undefined) break;
      if (start + length > buffer.length) {
        this.kept = [buffer.slice(at)];
        this.missing = start + length - buffer.length;
        break;
      }
      payloads.push(buffer.subarray(start, start + length));
      at = start + length;
    }
    return payloads;
  }
}
