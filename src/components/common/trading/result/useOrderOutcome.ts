import { useState } from 'react';
import type { OrderOutcome } from './OrderMsgScreen';

/** What the result screen over a form shows; `busy` while its write is out, also one from an earlier visit. */
export function useOrderOutcome(busy: boolean) {
  const [outcome, setOutcome] = useState<OrderOutcome>();
  return { outcome: outcome ?? (busy ? ('waiting' as const) : undefined), setOutcome };
}
