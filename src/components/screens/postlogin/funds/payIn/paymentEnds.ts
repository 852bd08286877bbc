/**
 * How a payment can stand when nothing is on its way any more, and what the client is told of it. Its main way out,
 * which the phone's back key takes too, leads to where they came from; after a failure back to the choice of mode.
 */
export const PAYMENT_ENDS = {
  paid: { title: 'Success', wayOut: 'OK', caution: undefined },
  failed: { title: 'Transaction Failed', wayOut: 'TRY AGAIN', caution: undefined },
  /** Paid, but not yet confirmed by the server. */
  unconfirmed: {
    title: 'Confirmation Pending',
    wayOut: 'LATER',
    caution:
      "Your payment has been made, but we could not confirm it yet. Please don't pay again. You can make another payment once this one is confirmed or dismissed.",
  },
  /** The checkout was closed before the gateway reported an outcome. */
  interrupted: {
    title: 'Confirmation Pending',
    wayOut: 'LATER',
    caution:
      "This payment was interrupted. If the money has left your bank account, please don't pay again. You can make another payment once you have dismissed this one.",
  },
} as const;

export type PaymentEnd = keyof typeof PAYMENT_ENDS;
