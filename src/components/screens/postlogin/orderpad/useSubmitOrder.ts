import { useState } from 'react';
import { useAsk } from '@/components/common/load/useAsk';
import { useScreen } from '@/components/common/screen/useScreen';
import type { OrderEntry } from '@/components/common/trading/form/useOrderForm';
import { dismissKeyboard } from '@/platform/keyboard';
import { renewMarketPrice } from '@/services/orders/formChoices';
import { isValid, validateMainOrder, validateOrder } from '@/services/orders/orderChecks';
import { hasLegs, kindOf, type OrderForm } from '@/services/orders/orderForm';
import type { LegRanges } from './useLegRanges';

/**
 * The submit button. `renew` reads what the order depends on, so that the client confirms the newest state. Then the form
 * is checked, with the newest ranges for its legs, and passed on. While `reading`, the client can leave. `refused` has the
 * errors of the last press that found some: another object each time.
 */
export function useSubmitOrder(
  entry: OrderEntry,
  renew: (() => Promise<boolean>) | undefined,
  ranges: LegRanges,
  onValid: (form: OrderForm) => Promise<void>,
) {
  const { showToastMessage } = useScreen();
  const ask = useAsk();
  const [reading, setReading] = useState(false);
  const [refused, setRefused] = useState<OrderForm['errors']>({});

  const passes = (validate: typeof validateOrder, showsError = true) => {
    const checked = validate(entry.current(), entry.quote());
    const valid = isValid(checked);
    if (showsError || valid) entry.choose(() => checked);
    if (showsError && !valid) setRefused(checked.errors);
    return valid;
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

  const submit = async () => {
    dismissKeyboard();
    if (renew) {
      setReading(true);
      const isCurrent = await ask(renew, { loader: false });
      setReading(false);
      if (!isCurrent) return;
    }
    if (await check()) await onValid(entry.current());
  };
  return { submit, reading, refused };
}
