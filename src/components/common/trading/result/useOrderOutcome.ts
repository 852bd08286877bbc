import { useState } from 'react';
import type { OrderOutcome } from './OrderMsgScreen';

/** The state of the result screen over a form. */
export function useOrderOutcome(busy: boolean) {
  const [outcome, setOutcome] = useState<OrderOutcome>();
  return { outcome: outcome ?? (busy ? ('waiting' as const) : undefined), setOutcome };
}
