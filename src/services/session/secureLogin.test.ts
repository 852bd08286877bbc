/*
 * Checks when the risk disclosure is due, given the server's two text flags and whether the client
 * has acknowledged it.
 */
import { expect, test } from 'vitest';
import { owesRiskDisclosure } from './secureLogin';

// The third value is the acknowledgement, the fourth the expected answer. An acknowledgement
// counts only while showRiskPopupEachLogin isn't 'true'.
test.each([
  ['stays away when the server asks for none', {}, false, false],
  ['shows until it is acknowledged', { showRiskPopup: 'true' }, false, true],
  ['stays away afterwards', { showRiskPopup: 'true', showRiskPopupEachLogin: 'false' }, true, false],
  [
    'returns where every login needs it',
    { showRiskPopup: 'true', showRiskPopupEachLogin: 'true' },
    true,
    true,
  ],
] as const)('the risk disclosure %s', (_what, reply, acknowledged, shows) => {
  expect(owesRiskDisclosure(reply, acknowledged)).toBe(shows);
});
