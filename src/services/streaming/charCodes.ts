/**
 * Text as character codes, which for ASCII are simply its bytes. Records arrive by the thousand, and making strings of
 * their numbers would take longer than parsing them.
 */
export type Codes = Uint8Array | Uint16Array;

const ZERO = 48;

export function textOf(codes: Codes, start: number, end: number): string {
  return String.fromCharCode(...codes.subarray(start, end));
}

export const LENGTH_DIGITS = 5;

/** The length of a frame or a record, in five digits. Undefined if there is no number. */
export function readLength(codes: Codes, start: number): number | undefined {
  if (start + LENGTH_DIGITS > codes.length) return undefined;
  let length = 0;
  for (let at = start; at < start + LENGTH_DIGITS; at++) {
    const digit = (codes[at] as number) - ZERO;
    if (digit < 0 || digit > 9) return undefined;
    length = length * 10 + digit;
  }
  return length;
}

export function joined(parts: readonly Uint8Array[]): Uint8Array {
  const all = new Uint8Array(parts.reduce((length, part) => length + part.length, 0));
  let at = 0;
  for (const part of parts) {
    all.set(part, at);
    at += part.length;
  }
  return all;
}
