import { expect, test } from 'vitest';
import { chooseRoot } from './rootKind';

test.each([
  ['ios', '12.5.7', 'alternate'],
  ['ios', '12.6.1', 'alternate'],
  ['ios', '13.0', 'main'],
  ['android', '9', 'main'],
])('%s %s gets the %s root', (os, version, root) => {
  expect(chooseRoot(os, version, false)).toBe(root);
});
