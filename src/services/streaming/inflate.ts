import { Unzlib, unzlibSync } from 'fflate';
import { joined } from './charCodes';

/** Bytes. Several times the size of the largest real frame. */
const MOST_INFLATED = 1 << 21;
/** A byte inflates to about a thousand at most, so this many can be inflated without checking the size. */
const STEP = 1 << 11;

/** Reused, because allocating a buffer for each frame would take longer than inflating it. */
const buffer = new Uint8Array(1 << 17);

/** More than any feed sends in one frame: somebody means to keep the phone busy. */
export class FrameTooLarge extends Error {
  override message = 'The frame is too large';
}

/** Throws when the payload is damaged or unbelievably large. The bytes stay valid until the next call. */
export function inflate(payload: Uint8Array): Uint8Array {
  const quick = payload.length <= STEP ? unzlibSync(payload, { out: buffer }) : buffer;
  const inflated = quick.length < buffer.length ? quick : inflateInSteps(payload);
  // The library doesn't verify the checksum, and one flipped bit could move a price's decimal point.
  const sent = new DataView(payload.buffer, payload.byteOffset).getInt32(payload.length - 4);
  if (adler32(inflated) !== sent) throw new Error('The frame is damaged');
  return inflated;
}

function inflateInSteps(payload: Uint8Array): Uint8Array {
  const parts: Uint8Array[] = [];
  let size = 0;
  const stream = new Unzlib((part) => {
    size += part.length;
    if (size > MOST_INFLATED) throw new FrameTooLarge();
    parts.push(part);
  });
  for (let at = 0; at < payload.length; at += STEP)
    stream.push(payload.subarray(at, at + STEP), at + STEP >= payload.length);
  return joined(parts);
}

const ADLER_BASE = 65_521;
/** How many bytes can be summed before the sums exceed the range of small integers. */
const ADLER_RUN = 2_048;

function adler32(bytes: Uint8Array): number {
  let low = 1;
  let high = 0;
  for (let at = 0; at < bytes.length; ) {
    const end = Math.min(at + ADLER_RUN, bytes.length);
    for (; at < end; at++) {
      low += bytes[at] as number;
      high += low;
    }
    low %= ADLER_BASE;
    high %= ADLER_BASE;
  }
  return (high << 16) | low;
}
