import { VALIDATIONS } from '@/constants/validations';
import { priceValidationSize, removeComma } from '@/utils/numbers';

const LEAST_PAY_IN = 100;
const NOT_VALID = 'Please enter a valid amount';

/** Whether the amount field accepts a text. */
export function isAmountText(text: string): boolean {
  return text === '' || (VALIDATIONS.DECIMAL.test(text) && priceValidationSize(text, 2, 10));
}

export const hasAmount = (text: string) => Number(text) !== 0;

/** Empty when the amount may be paid in. */
export function payInError(text: string): string {
  if (!hasAmount(text)) return NOT_VALID;
  return Number(text) < LEAST_PAY_IN ? `Amount should be greater than Rs.${LEAST_PAY_IN}` : '';
}

/** Empty when the amount may be withdrawn. A limit that can't be read allows nothing. */
export function withdrawalError(text: string, limit: unknown): string {
  if (!(Number(text) > 0)) return NOT_VALID;
  return Number(text) > (removeComma(String(limit)) || 0) ? "Amount can't be more than withdrawable." : '';
}
