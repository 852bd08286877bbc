import { useMemo, useRef, useState } from 'react';
import { useOnTick } from '@/components/common/live/useLive';
import { usePrices } from '@/components/common/live/usePrices';
import { useSubscription } from '@/components/common/live/useStreaming';
import { useSheet } from '@/components/common/sheet/useSheet';
import { applyLastPrice, forgetLastPrice, type Quote } from '@/services/orders/formChoices';
import type { OrderField, OrderForm } from '@/services/orders/orderForm';
import { NOTHING_YET, priceTable } from '@/services/streaming/priceTable';
import type { ScreenPrices } from '@/services/streaming/ScreenPrices';
import type { SymbolRecord } from '@/utils/symbols';
import { useOnNewDay } from './useDay';

type FormEvent = (form: OrderForm, quote: Quote) => OrderForm;

interface FormState {
  form: OrderForm;
  /** The client is typing a quantity or a price: calls that depend on it must wait. */
  typing: boolean;
  focused?: OrderField;
}

/** The functions that read and change a form. Stable while it is open. */
export interface OrderEntry {
  /** The newest form, which may not be rendered yet. */
  current(): OrderForm;
  quote(): Quote;
  /** For a choice by the client, which also ends typing. */
  choose(event: FormEvent): void;
  type(event: FormEvent): void;
  /** For changes that don't come from the client. */
  take(event: FormEvent): void;
  focus(field: OrderField): void;
  blur(field: OrderField): void;
}

/**
 * The live prices. Price bands are valid all day, so where the feed has sent none yet, those from the last screen count,
 * unless they are from before the feed was stopped. But a last price counts only while the feed sends it: the last
 * screen may show what it was long ago.
 */
function quoteOf(symbol: SymbolRecord, prices: ScreenPrices): Quote {
  const shown = prices.of(symbol);
  const live = priceTable.isCurrent(shown) ? shown : NOTHING_YET;
  const brought = priceTable.isCurrent(symbol) ? symbol : undefined;
  return {
    lastPrice: priceTable.isTrusted(shown) ? shown.LAST_TRADE_PRICE : undefined,
    lowerCircuit: live.LOWER_CIRCUIT ?? brought?.LOWER_CIRCUIT,
    upperCircuit: live.UPPER_CIRCUIT ?? brought?.UPPER_CIRCUIT,
  };
}

/** Holds an order's form and subscribes to its symbol. A tick only renders the form while a field waits for a price. */
export function useOrderForm(start: () => OrderForm): FormState & { entry: OrderEntry } {
  const prices = usePrices();
  const [state, setState] = useState<FormState>(() => {
    const form = start();
    return { form: applyLastPrice(form, quoteOf(form.symbol, prices)), typing: false };
  });
  const latest = useRef(state);

  const entry = useMemo<OrderEntry>(() => {
    const put = (change: Partial<FormState>) => {
      latest.current = { ...latest.current, ...change };
      setState(latest.current);
    };
    const current = () => latest.current.form;
    const quote = () => quoteOf(current().symbol, prices);
    const apply = (event: FormEvent, typing: boolean) => {
      const form = event(current(), quote());
      if (form !== current() || typing !== latest.current.typing) put({ form, typing });
    };
    return {
      current,
      quote,
      choose: (event) => apply(event, false),
      type: (event) => apply(event, true),
      take: (event) => apply(event, latest.current.typing),
      focus: (focused) => put({ focused }),
      blur: (field) => latest.current.focused === field && put({ focused: undefined }),
    };
  }, [prices]);

  const { symbol } = state.form;
  useSubscription([symbol], 'depth');
  useOnTick(symbol, () => {
    const { form, focused } = latest.current;
    // Whoever has tapped the price is about to type it.
    const isTheirs = form.awaitsPrice && focused === 'price';
    if (symbol === form.symbol && !isTheirs) entry.take(applyLastPrice);
  });

  const { closePopUp } = useSheet();
  useOnNewDay(() => {
    // It may show a confirmation of yesterday's order.
    closePopUp();
    entry.take(forgetLastPrice);
  });
  return { ...state, entry };
}
