import { expect, test } from 'vitest';
import { nextStep } from './nextStep';

test.each([
  [{ showOTPScreen: 'true', isOTP2FAReqd: 'false' }, 'otp'],
  [{ showOTPScreen: 'true', showPANScreen: 'true' }, 'secondFactor'],
  [{ showOTPScreen: 'false', isOTP2FAReqd: true, showPANScreen: 'false' }, 'none'],
  [{}, 'none'],
] as const)('%j asks for %s', (reply, step) => {
  expect(nextStep(reply)).toBe(step);
});
