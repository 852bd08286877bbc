import type { Phone } from './phone';

/** The MPIN is only available on such an old phone. */
export const OLD_IPHONE = { os: 'ios', osVersion: '12.4' } as const;

export async function typePin(phone: Phone, digits: string): Promise<void> {
  for (const digit of digits) await phone.button(digit).tap();
}
