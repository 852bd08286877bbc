/*
 * Runs `changeCode` over a table in which each row holds a title, the code before, the field's new
 * text and the code expected.
 */
import { expect, it as test } from 'vitest';
import { changeCode } from './oneTimeCode';

// Four new digits replace the code even behind old ones: '12' and then '120491' gives '0491'.
// Three or five at once change nothing.
test.each([
  ['a first digit, a zero', '', '0', '0'],
  ['the last digit', '049', '0491', '0491'],
  ['a fifth digit', '0491', '04917', '0491'],
  ['a letter', '04', '04x', '04'],
  ['a deleted digit', '0491', '049', '049'],
  ['everything deleted', '0491', '', ''],
  ['a whole code', '', '0491', '0491'],
  ['a whole code over its first digit', '0', '0491', '0491'],
  ['a whole code over another digit', '1', '0491', '0491'],
  ['a whole code behind two digits', '12', '120491', '0491'],
  ['a whole code behind another', '1234', '12340491', '0491'],
  ['a whole code over another', '1234', '0491', '0491'],
  ['three digits at once', '', '049', ''],
  ['five digits at once', '', '04917', ''],
])('takes %s', (_title, code, text, after) => {
  expect(changeCode(code, text)).toBe(after);
});
