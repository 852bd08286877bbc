export const CODE_LENGTH = 4;

/**
 * The code after its field has changed: a typed digit is appended, and a pasted or filled-in code replaces the old one.
 * Anything else is ignored.
 */
export function changeCode(code: string, text: string): string {
  if (!/^\d*$/.test(text)) return code;
  if (text.length === CODE_LENGTH || text.length < code.length) return text;
  const added = text.startsWith(code) ? text.slice(code.length) : text;
  if (added.length === CODE_LENGTH) return added;
  return added.length === 1 && text.length < CODE_LENGTH ? text : code;
}
