import type { ClientReply } from './sessionCalls';

/** What the login needs after the password: a one-time password, a date of birth or PAN, or nothing. */
type NextStep = 'otp' | 'secondFactor' | 'none';

/** The server writes "true" for what it needs, but `isOTP2FAReqd` counts whatever its value is. */
export function nextStep(
  reply: Pick<ClientReply, 'showOTPScreen' | 'isOTP2FAReqd' | 'showPANScreen'>,
): NextStep {
  if (reply.showOTPScreen === 'true' && reply.isOTP2FAReqd) return 'otp';
  return reply.showPANScreen === 'true' ? 'secondFactor' : 'none';
}
