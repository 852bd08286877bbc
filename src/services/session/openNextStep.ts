import { SCREEN_ID } from '@/constants/screens';
import { goTo } from '@/services/navigation';
import { nextStep } from './nextStep';
import type { ClientReply } from './sessionCalls';

/** After the password, opens the screen for the second factor. Returns false if none is needed. */
export function openNextStep(reply: ClientReply): boolean {
  const step = nextStep(reply);
  if (step === 'otp') goTo(SCREEN_ID.OTP_AUTH, { phoneNumber: reply.mobileNumber ?? '' });
  else if (step === 'secondFactor') goTo(SCREEN_ID.TWO_FACTOR_AUTHENTICATION, { type: 'AUTH' });
  return step !== 'none';
}
