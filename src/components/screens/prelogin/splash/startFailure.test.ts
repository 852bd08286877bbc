import { expect, test } from 'vitest';
import { startFailure } from './startFailure';

test.each([
  [{}, true, 'ServerError'],
  [{ message: 'Network request failed' }, true, 'ServerError'],
  [{ message: 'Network request failed' }, false, 'NetworkError'],
  [{ message: 'TIME OUT ERROR IN API' }, false, 'StatusError'],
  [{ infoID: 'EGN002', infoMsg: 'Closed today' }, true, 'StatusError'],
  [{ message: 'Unexpected end of JSON input' }, true, 'Unreadable'],
])('%j, connected: %s, is a %s', (failure, isConnected, expected) => {
  expect(startFailure(failure, isConnected)).toBe(expected);
});
