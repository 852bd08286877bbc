import { useRef } from 'react';
import { useScreen } from '@/components/common/screen/useScreen';
import type { OrderEntry } from '@/components/common/trading/form/useOrderForm';
import { dismissKeyboard } from '@/platform/keyboard';
import { isValid, validateMainOrder, validateOrder } from '@/services/orders/orderChecks';
import { currentRanges, hasLegs, kindOf, type OrderForm } from '@/services/orders/orderForm';
import type { LegRanges } from './useLegRanges';

/** Returns the handler of the submit button: checks the form, loads the legs' ranges if necessary, and passes it on. */
export function useSubmitOrder(
  entry: OrderEntry,
  ranges: LegRanges,
  onValid: (form: OrderForm) => Promise<void>,
) {
  const { showToastMessage } = useScreen();
  const running = useRef(false);

  const passes = (validate: typeof validateOrder) => {
    entry.choose(validate);
    return isValid(entry.current());
  };
  const check = async () => {
    const form = entry.current();
    if (hasLegs(form) && form.details?.isAMO === 'true') {
      showToastMessage("Can't place order in non-market hours");
      return false;
    }
    if (hasLegs(form) && !currentRanges(form)) {
      if (!passes(validateMainOrder) || !(await ranges.askAtPress({ withLegs: false }))) return false;
    }
    if (!passes(validateOrder)) return false;
    return (
      kindOf(form) !== 'BRACKET' || ((await ranges.askAtPress({ withLegs: true })) && passes(validateOrder))
    );
  };

  return async () => {
    if (running.current) return;
    running.current = true;
    dismissKeyboard();
    try {
      if (await check()) await onValid(entry.current());
    } finally {
      running.current = false;
    }
  };
}
