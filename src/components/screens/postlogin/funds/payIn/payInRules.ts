import { ENVIRONMENT } from '@/constants/environment';
import type { CheckoutOptions, CheckoutOutcome } from '@/platform/checkout';
import type { BankAccountRecord } from '@/utils/funds';
import type { PayInDetailsReply, PayInRequest, TransactionResponseData } from '../fundsRecords';

/**
 * The values for a mode that the client selects. A preselected one is sent as the server spells it, such as
 * "netBanking".
 */
export const MODE = { UPI: 'upi', NET_BANKING: 'netbanking', NEFT: 'neft' } as const;

export const SHORTEST_UPI_ID = 6;

export function payInRequest(
  { dispBankDetails, bankName, bankAccount, ifsc, bankCode }: BankAccountRecord,
  entered: Pick<PayInRequest, 'type' | 'vpa' | 'amount'>,
): PayInRequest {
  return { dispBankDetails, bankName, bankAccount, ifsc, bankCode, ...entered };
}

export function checkoutOptions({ echoDetails, pgData }: PayInDetailsReply, mode: string): CheckoutOptions {
  const { amount, email, contact, method, currency, bank, vpa } = pgData;
  return {
    order_id: echoDetails.pgOrderId,
    key_id: ENVIRONMENT.PAYMENT_KEY_ID,
    amount,
    email,
    contact,
    method,
    currency,
    ...(mode === MODE.NET_BANKING && { bank }),
    ...(mode === MODE.UPI && { bank, vpa }),
  };
}

export function transactionResponse(
  outcome: CheckoutOutcome,
  { echoDetails }: PayInDetailsReply,
): TransactionResponseData {
  return 'paid' in outcome
    ? { status: 'true', pgPayload: outcome.paid, echoDetails }
    : { status: 'false', pgPayload: { description: outcome.failure }, echoDetails };
}
