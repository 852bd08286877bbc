import { type Codes, textOf } from './charCodes';

const BAR = 124;
const EQUALS = 61;
const DOLLAR = 36;
const MINUS = 45;
const POINT = 46;
const ZERO = 48;
const SMALL_E = 101;

/** Integers of up to 15 digits are exact, and dividing them by a power of ten gives the same result as `parseFloat`. */
const EXACT_DIGITS = 15;
const POWERS_OF_TEN = Array.from({ length: EXACT_DIGITS + 1 }, (_, power) => 10 ** power);

/** No number or time is longer. Without a limit, damaged items would be scanned over and over. */
const LONGEST_VALUE = 64;

/** Reads the items of a record in order, each character once. */
export class ItemReader {
  private at = 0;
  private end = 0;

  constructor(private readonly codes: Codes) {}

  /** Goes to the first item of the record in this range. */
  open(start: number, end: number): void {
    this.at = start;
    this.end = end;
  }

  hasItem(): boolean {
    return this.at < this.end;
  }

  nextItem(): void {
    this.at = this.itemEnd() + 1;
  }

  /** Moves past the next separator within the item. False when there is none. */
  nextPart(separator: number): boolean {
    while (this.at < this.end && this.codes[this.at] !== BAR) {
      if (this.codes[this.at++] === separator) return true;
    }
    return false;
  }

  startsWith(first: number, second: number): boolean {
    return this.codes[this.at] === first && this.codes[this.at + 1] === second;
  }

  /** Reads the tag before "=" and moves to the value after it. 0 when the item has no tag. */
  tag(): number {
    const { codes, end } = this;
    let tag = 0;
    for (let at = this.at; at < end; at++) {
      const digit = (codes[at] as number) - ZERO;
      if (digit < 0 || digit > 9) {
        if (codes[at] !== EQUALS) return 0;
        this.at = at + 1;
        return tag;
      }
      // No tag begins with a zero.
      if (tag + digit === 0) return 0;
      tag = tag * 10 + digit;
    }
    return 0;
  }

  /** The longest leading part of the value that is a decimal number. */
  number(): number | undefined {
    const { codes, end } = this;
    const negative = codes[this.at] === MINUS;
    let at = negative ? this.at + 1 : this.at;
    let value = 0;
    let digits = 0;
    let digitsBeforePoint = -1;
    let code = 0;
    for (; at < end; at++) {
      code = codes[at] as number;
      if (code >= ZERO && code < ZERO + 10) {
        value = value * 10 + code - ZERO;
        digits++;
      } else if (code === POINT && digitsBeforePoint < 0) digitsBeforePoint = digits;
      else break;
    }
    if (digits === 0 || digits > EXACT_DIGITS || (code | 32) === SMALL_E) return this.unusualNumber();
    this.at = at;
    if (digitsBeforePoint >= 0) value /= POWERS_OF_TEN[digits - digitsBeforePoint] as number;
    return negative ? -value : value;
  }

  /** All digits of the value as one number, which identifies a time. */
  digits(): number {
    let digits = 0;
    for (let at = this.at; at < this.end && this.codes[at] !== BAR; at++) {
      const digit = (this.codes[at] as number) - ZERO;
      if (digit >= 0 && digit < 10) digits = digits * 10 + digit;
    }
    return digits;
  }

  /** The value up to the end of its part; empty when it is too long to be one. */
  text(): string {
    const { codes, at: start } = this;
    for (let at = start; at - start <= LONGEST_VALUE; at++) {
      if (at >= this.end || codes[at] === BAR || codes[at] === DOLLAR) return textOf(codes, start, at);
    }
    return '';
  }

  private unusualNumber(): number | undefined {
    const value = Number.parseFloat(this.text());
    return Number.isFinite(value) ? value : undefined;
  }

  private itemEnd(): number {
    let at = this.at;
    while (at < this.end && this.codes[at] !== BAR) at++;
    return at;
  }
}
