import { ENVIRONMENT } from '@/constants/environment';

/** The gateway's names. */
export interface CheckoutOptions
  extends Record<'order_id' | 'key_id' | 'amount' | 'email' | 'contact' | 'method' | 'currency', string> {
  bank?: string;
  vpa?: string;
}

/** The gateway's proof of a payment, which the broker's server checks. */
export type PaymentProof = Record<'razorpay_payment_id' | 'razorpay_order_id' | 'razorpay_signature', string>;

export type CheckoutOutcome = { paid: PaymentProof } | { failure: unknown };

/** The gateway's page while it is open. */
export interface CheckoutPage {
  address: string;
  /** Takes the page's messages: `{"result": <proof>}` or `{"error": <anything>}`. Others are ignored. */
  hear(message: string): void;
  /** The client leaves before the page has reported how the payment ended. */
  leave(): void;
}

/**
 * Opens the payment gateway, a web page that `show` has to display. The options are in the address's fragment, because
 * that isn't sent to any server or written to logs.
 */
export function openCheckout(
  options: CheckoutOptions,
  show: (page: CheckoutPage) => void,
): Promise<CheckoutOutcome | 'left'> {
  return new Promise((end) => {
    show({
      address: `${ENVIRONMENT.CHECKOUT_URL}#${encodeURIComponent(JSON.stringify(options))}`,
      hear: (message) => {
        const outcome = readOutcome(message);
        if (outcome) end(outcome);
      },
      leave: () => end('left'),
    });
  });
}

function readOutcome(message: string): CheckoutOutcome | undefined {
  try {
    const { result, error } = JSON.parse(message);
    if (!result) return error === undefined ? undefined : { failure: error };
    const { razorpay_payment_id, razorpay_order_id, razorpay_signature } = result;
    return { paid: { razorpay_payment_id, razorpay_order_id, razorpay_signature } };
  } catch {
    return undefined;
  }
}
