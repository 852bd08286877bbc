import type { ClientReply } from './sessionCalls';

/** What an accepted password still lacks: a one-time password, a date of birth or PAN, or nothing. */
type NextStep = 'otp' | 'secondFactor' | 'none';

/** The server writes "true" for what it wants; the one-time password counts as wanted once its flag is set at all. */
export function nextStep(
  reply: Pick<ClientReply, 'showOTPScreen' | 'isOTP2FAReqd' | 'showPANScreen'>,
): NextStep {
  if (reply.showOTPScreen === 'true' && reply.isOTP2FAReqd) return 'otp';
  return reply.showPANScreen === 'true' ? 'secondFactor' : 'none';
}
