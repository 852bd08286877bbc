import { expect, test } from 'vitest';
import { checkForReqFailed } from './checkForReqFailed';

test.each([
  [{ kind: 'refused', infoMsg: 'Sorry. Request Failed, try later' }, true],
  [{ kind: 'timeout' }, true],
  [{ kind: 'refused', infoMsg: 'request failed' }, false],
  [{ kind: 'network' }, false],
  [{ kind: 'serverDown' }, false],
] as const)('%j is a failed request: %s', (failure, expected) => {
  expect(checkForReqFailed(failure)).toBe(expected);
});
