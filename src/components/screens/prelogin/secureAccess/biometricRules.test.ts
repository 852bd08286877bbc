import { expect, test } from 'vitest';
import { FINGERPRINT_MSG } from '@/constants/messages';
import { SCREEN_ID } from '@/constants/screens';
import { moveAfter, purposeOf } from './biometricRules';

test.each([
  [SCREEN_ID.FINGERPRINT_SCREEN, {}, 'register'],
  [SCREEN_ID.FINGERPRINT_SCREEN, { type: 'ENTER' }, 'enter'],
  [SCREEN_ID.LOGIN_VIA_F_OR_M, {}, 'check'],
  [
    SCREEN_ID.FINGERPRINT_DRELM_SECURE,
    { type: 'ENTER', fromDrelmSecure: true, enableDisable: false },
    'switch',
  ],
  [SCREEN_ID.FINGERPRINT_DRELM_SECURE, { type: 'ENTER', fromDrelmSecure: true }, 'enter'],
  [SCREEN_ID.FINGERPRINT_DRELM_SECURE, { fromDrelmSecure: true, enableDisable: true }, 'register'],
] as const)('%s with %j is there to %s', (route, params, purpose) => {
  expect(purposeOf(route, params)).toBe(purpose);
});

const { FINGERPRINT_FAILED, FINGERPRINT_CANCELLED, BIOMETRIC_PERMISSION_DENIED, NOT_SECURED } =
  FINGERPRINT_MSG;
const settings = { fromDrelmSecure: true };

test.each([
  ['ios', FINGERPRINT_FAILED, {}, 'askAgain'],
  ['ios', FINGERPRINT_FAILED, { repeated: true }, 'fail'],
  ['android', FINGERPRINT_FAILED, settings, 'fail'],
  ['ios', FINGERPRINT_CANCELLED, {}, 'leave'],
  ['android', FINGERPRINT_CANCELLED, {}, 'fail'],
  ['android', FINGERPRINT_CANCELLED, settings, 'leave'],
  ['ios', BIOMETRIC_PERMISSION_DENIED, {}, 'forbidden'],
  ['ios', BIOMETRIC_PERMISSION_DENIED, settings, 'leave'],
  ['ios', NOT_SECURED, {}, 'forbidden'],
  ['android', FINGERPRINT_MSG.FINGERPRINT_TOO_MANY_ATTEMPTS_2, settings, 'lockedOut'],
] as const)('%s: after "%s" with %j follows %s', (os, result, situation, move) => {
  expect(moveAfter(result, { os, fromDrelmSecure: false, repeated: false, ...situation })).toBe(move);
});
