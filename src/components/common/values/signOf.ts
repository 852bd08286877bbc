import { removeComma } from '@/utils/numbers';

export type Sign = 'up' | 'down' | 'none';

/** It may be before or after the minus, with or without a space. */
const RUPEE_SIGN = /₹\s*/;

/** The sign of an amount, also of a display text. "none" for zero and for what is no number. */
export function signOf(value: number | string | undefined): Sign {
  const amount = typeof value === 'string' ? removeComma(value.replace(RUPEE_SIGN, '')) : value;
  if (!amount) return 'none';
  return amount > 0 ? 'up' : 'down';
}
