import { expect, test } from 'vitest';
import { checkForReqFailed } from './checkForReqFailed';

test.each([
  [{ infoMsg: 'Sorry. Request Failed, try later' }, true],
  [{ message: 'TIME OUT ERROR IN API' }, true],
  [{ infoMsg: 'request failed' }, false],
  [{ message: 'Network request failed' }, false],
  [{}, false],
])('%j is a failed request: %s', (failure, expected) => {
  expect(checkForReqFailed(failure)).toBe(expected);
});
