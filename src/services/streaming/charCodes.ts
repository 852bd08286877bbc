/**
 * Text as character codes, which are its bytes themselves while all of it is ASCII: records arrive by the
 * thousand, and making texts of their numbers would take longer than reading them.
 */
export type Codes = Uint8Array | Uint16Array;

const ZERO = 48;

export function textOf(codes: Codes, start: number, end: number): string {
  return String.fromCharCode(...codes.subarray(start, end));
}

/** The longest leading run of digits, with its sign; else not-a-number. */
export function readWhole(codes: Codes, start: number, end: number): number {
  let value = 0;
  for (let at = start; at < end; at++) {
    const digit = (codes[at] as number) - ZERO;
    if (digit < 0 || digit > 9) return Number.parseInt(textOf(codes, start, end), 10);
    value = value * 10 + digit;
  }
  return start < end ? value : Number.NaN;
}
