export const CODE_LENGTH = 4;

/**
 * The code after its field has changed. One digit is typed on; a whole code, pasted or filled in by the
 * phone, takes the place of what was there. Anything else changes nothing.
 */
export function changeCode(code: string, text: string): string {
  if (!/^\d*$/.test(text)) return code;
  if (text.length < code.length) return text;
  const added = text.startsWith(code) ? text.slice(code.length) : text;
  if (added.length === CODE_LENGTH) return added;
  return added.length === 1 && text.length <= CODE_LENGTH ? text : code;
}
