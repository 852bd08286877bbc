import { expect, test } from 'vitest';
import { FINGERPRINT_MSG } from '@/constants/messages';
import { drelmSecureWords } from './drelmSecureWords';

const { BIOMETRIC_PERMISSION_DENIED, TOO_MANY_ATTEMPTS } = FINGERPRINT_MSG;

test.each([
  [{}, 'Biometric Failed', 'GOTO LOGIN', 'login'],
  [{ forgotMpin: true, mpinRegistered: true }, 'It seems like you forgot', 'CREATE NEW MPIN', 'login'],
  [
    { mpinRegistered: true, val: TOO_MANY_ATTEMPTS, loginStatus: true },
    'using your Face ID,',
    'CREATE MPIN',
    'mpin',
  ],
  [{ val: BIOMETRIC_PERMISSION_DENIED }, 'Face Id is disabled.', 'GOTO LOGIN', 'login'],
  [
    { val: BIOMETRIC_PERMISSION_DENIED, sensor: 'Fingerprint', loginStatus: true },
    'Fingerprint is disabled.',
    'GOTO WATCHLIST',
    'app',
  ],
  [{ val: TOO_MANY_ATTEMPTS }, 'Please lock and unlock mobile', 'GOTO LOGIN', 'login'],
  [
    { val: TOO_MANY_ATTEMPTS, loginStatus: true },
    'Too many attempts. Try again later.',
    'GOTO WATCHLIST',
    'app',
  ],
] as const)('%j: "%s", "%s" to the %s', (situation, words, button, leadsTo) => {
  const sheet = drelmSecureWords({
    forgotMpin: false,
    mpinRegistered: false,
    sensor: 'Face ID',
    ...situation,
  });
  expect(sheet).toEqual({ words: expect.stringContaining(words), button, leadsTo });
});
