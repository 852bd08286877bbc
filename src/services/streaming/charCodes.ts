/**
 * Reads numbers out of a text without making texts of them first: prices arrive by the thousand.
 * The text is given as character codes, which are its bytes themselves while all of it is ASCII.
 */
export type Codes = Uint8Array | Uint16Array;

const ZERO = 48;
const POINT = 46;
const MINUS = 45;

/** So many digits fit an integer of 32 bits, which adds up fastest. */
const QUICK_DIGITS = 9;
const POWERS_OF_TEN = Array.from({ length: QUICK_DIGITS + 1 }, (_, power) => 10 ** power);

/** Where the wanted character stands first, or the end. */
export function find(codes: Codes, wanted: number, start: number, end: number): number {
  let at = start;
  while (at < end && codes[at] !== wanted) at++;
  return at;
}

export function textOf(codes: Codes, start: number, end: number): string {
  return String.fromCharCode(...codes.subarray(start, end));
}

/** The longest leading part that is a decimal number; else not-a-number. */
export function readNumber(codes: Codes, start: number, end: number): number {
  const negative = codes[start] === MINUS;
  const first = negative ? start + 1 : start;
  let point = -1;
  let whole = 0;
  for (let at = first; at < end; at++) {
    const code = codes[at] as number;
    if (code >= ZERO && code < ZERO + 10) whole = (whole * 10 + code - ZERO) | 0;
    else if (code === POINT && point < 0) point = at;
    else return readUnusual(codes, start, end);
  }
  const digits = end - first - (point < 0 ? 0 : 1);
  if (digits === 0 || digits > QUICK_DIGITS) return readUnusual(codes, start, end);
  // Both numbers are exact, so the division rounds as reading the text would.
  const value = point < 0 ? whole : whole / (POWERS_OF_TEN[end - point - 1] as number);
  return negative ? -value : value;
}

function readUnusual(codes: Codes, start: number, end: number): number {
  const value = Number.parseFloat(textOf(codes, start, end));
  return Number.isFinite(value) ? value : Number.NaN;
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

/** Tags are plain digits without leading zeros; anything else gives -1. */
export function readTag(codes: Codes, start: number, end: number): number {
  if (start === end || codes[start] === ZERO) return -1;
  let tag = 0;
  for (let at = start; at < end; at++) {
    const digit = (codes[at] as number) - ZERO;
    if (digit < 0 || digit > 9) return -1;
    tag = tag * 10 + digit;
  }
  return tag;
}
