/** The zeros of Arabic, Persian, India's scripts and full-width text. Each is followed by its other nine digits. */
const ZEROS = [
  0x0660, 0x06f0, 0x0966, 0x09e6, 0x0a66, 0x0ae6, 0x0b66, 0x0be6, 0x0c66, 0x0ce6, 0x0d66, 0x1c50, 0xabf0,
  0xff10,
];
/** Arabic and full-width ones. */
const SEPARATORS: Record<string, string> = { '\u066b': '.', '\uff0e': '.', '\u066c': ',', '\uff0c': ',' };
/** Commas between groups, as in 12,34,567.89 or 1,234,567. */
const GROUPED = /^[+-]?\d{1,3}(,\d{2,3})*,\d{3}(\.\d*)?$/;

/**
 * What a number field holds after a change: ASCII digits, and a point before the decimals. Undefined if the text is
 * refused. A typed comma is the decimal point, because the decimal pad of some regions has no other key. In pasted text
 * and in what the app itself wrote into the field, commas group digits.
 */
export function typedNumber(before: string, reported: string): string | undefined {
  // A phone may add spaces around what it pastes.
  const after = inAscii(reported.trim() || reported);
  const start = sharedStart(before, after);
  const rest = Math.min(before.length, after.length) - start;
  const end = sharedStart(reversed(before), reversed(after), rest);
  const added = after.slice(start, after.length - end);

  if (/[.,]/.test(added) && GROUPED.test(after)) return withoutCommas(after);
  if (added.length > 1 && added.includes(',')) return undefined;
  const [head, tail] = [before.slice(0, start), before.slice(before.length - end)];
  const text = withoutCommas(head) + added.replace(',', '.') + withoutCommas(tail);
  // A lone point is no number yet. A field that refused it would take the digits after it.
  return text.replace(/^[+-]?(?=\.$)/, '$&0');
}

const withoutCommas = (text: string) => text.replaceAll(',', '');
const reversed = (text: string) => [...text].reverse().join('');

function inAscii(text: string): string {
  return text.replace(/[^ -~]/g, (char) => {
    const code = char.charCodeAt(0);
    const zero = ZEROS.find((first) => code >= first && code < first + 10);
    return zero === undefined ? (SEPARATORS[char] ?? char) : String(code - zero);
  });
}

/** A typed comma may still be in the field when the next digit arrives, although its text is a point by then. */
function sharedStart(before: string, after: string, most = before.length): number {
  const [first, second] = [before.replaceAll(',', '.'), after.replaceAll(',', '.')];
  let length = 0;
  while (length < most && first[length] === second[length]) length += 1;
  return length;
}
