import { useRef } from 'react';
import { useScreen } from '@/components/common/screen/useScreen';
import type { OrderEntry } from '@/components/common/trading/form/useOrderForm';
import { dismissKeyboard } from '@/platform/keyboard';
import { renewMarketPrice } from '@/services/orders/formChoices';
import { isValid, validateMainOrder, validateOrder } from '@/services/orders/orderChecks';
import { hasLegs, kindOf, type OrderForm } from '@/services/orders/orderForm';
import type { LegRanges } from './useLegRanges';
import type { Subject } from './useSubject';

/** Returns the handler of the submit button: checks the form, with the newest ranges for its legs, and passes it on. */
export function useSubmitOrder(
  entry: OrderEntry,
  subject: Subject,
  ranges: LegRanges,
  onValid: (form: OrderForm) => Promise<void>,
) {
  const { showToastMessage } = useScreen();
  const running = useRef(false);

  const passes = (validate: typeof validateOrder, showsError = true) => {
    const checked = validate(entry.current(), entry.quote());
    if (showsError || isValid(checked)) entry.choose(() => checked);
    return isValid(checked);
  };
  const passesNewRanges = async (withLegs: boolean) =>
    (await ranges.askAtPress({ withLegs })) && passes(validateOrder);
  const check = async () => {
    const form = entry.current();
    if (!hasLegs(form)) return passes(validateOrder);
    if (form.details?.isAMO === 'true') {
      showToastMessage("Can't place order in non-market hours");
      return false;
    }
    entry.choose(renewMarketPrice);
    if (!passes(validateMainOrder)) return false;
    if (kindOf(form) === 'COVER') return passesNewRanges(false);
    // The server also checks a bracket's stop-loss, but only one that fits is sent to it. What the last ranges refuse
    // may fit the next ones.
    const fits = passes(validateOrder, false) || (await passesNewRanges(false));
    return fits && passesNewRanges(true);
  };

  return async () => {
    if (running.current) return;
    running.current = true;
    dismissKeyboard();
    try {
      // The exchange may have filled a part of an order a moment ago, which would be ordered again.
      const reading = await subject.read({ always: entry.current().mode === 'modify' });
      if (reading !== 'stopped' && (await check())) await onValid(entry.current());
    } finally {
      running.current = false;
    }
  };
}
