import { expect, test } from 'vitest';
import { startFailure } from './startFailure';

test.each([
  [{ kind: 'serverDown' }, true, 'ServerError'],
  [{ kind: 'network' }, true, 'ServerError'],
  [{ kind: 'network' }, false, 'NetworkError'],
  [{ kind: 'timeout' }, false, 'StatusError'],
  [{ kind: 'refused', infoID: 'EGN002', infoMsg: 'Closed today' }, true, 'StatusError'],
  [{ kind: 'unreadable' }, true, 'Unreadable'],
] as const)('%j, connected: %s, is a %s', (failure, isConnected, expected) => {
  expect(startFailure(failure, isConnected)).toBe(expected);
});
