import { useCallback, useRef, useState } from 'react';
import { useWhileFocused } from '@/components/common/screen/focus';
import { useOnBlur } from '@/components/common/screen/useOnBlur';
import { goBack } from '@/services/navigation';
import type { OrderOutcome } from './OrderMsgScreen';

/** What the result screen over a form shows; `busy` while its write is out, also one from an earlier visit. */
export function useOrderOutcome(busy: boolean) {
  const [outcome, setOutcome] = useState<OrderOutcome>();

  // A notification can lead away from the result. The client must not come back to the form of an order that is out.
  const spent = useRef(false);
  useOnBlur(() => {
    spent.current = outcome !== undefined;
    setOutcome(undefined);
  });
  useWhileFocused(useCallback(() => void (spent.current && goBack()), []));

  return { outcome: outcome ?? (busy ? ('waiting' as const) : undefined), setOutcome };
}
