import type { Phone } from './phone';

/** Only so old a phone offers an MPIN. */
export const OLD_IPHONE = { os: 'ios', osVersion: '12.4' } as const;

export async function typePin(phone: Phone, digits: string): Promise<void> {
  for (const digit of digits) await phone.button(digit).tap();
}
