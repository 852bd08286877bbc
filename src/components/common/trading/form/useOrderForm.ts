import { useMemo, useRef, useState } from 'react';
import { useOnTick } from '@/components/common/live/useLive';
import { usePrices } from '@/components/common/live/usePrices';
import { useSubscription } from '@/components/common/live/useStreaming';
import { type Quote, takeLastPrice } from '@/services/orders/formChoices';
import type { OrderField, OrderForm } from '@/services/orders/orderForm';
import { priceTable } from '@/services/streaming/priceTable';
import type { ScreenPrices } from '@/services/streaming/ScreenPrices';
import { removeComma } from '@/utils/numbers';
import type { SymbolRecord } from '@/utils/symbols';

type FormEvent = (form: OrderForm, quote: Quote) => OrderForm;

interface FormState {
  form: OrderForm;
  /** A quantity or a price is half typed: what depends on it isn't asked of the server yet. */
  typing: boolean;
  focused?: OrderField;
}

/** The ways into a form; the same for as long as it is open. */
export interface OrderEntry {
  /** Also with the events that aren't drawn yet. */
  current(): OrderForm;
  quote(): Quote;
  /** A choice of the client's, which also ends typing. */
  choose(event: FormEvent): void;
  type(event: FormEvent): void;
  /** Whatever else arrives, which leaves typing as it is. */
  take(event: FormEvent): void;
  focus(field: OrderField): void;
  blur(field: OrderField): void;
}

/** What the feed leaves unsaid, the symbol may have brought from the screen before. */
function quoteOf(symbol: SymbolRecord, prices: ScreenPrices): Quote {
  const live = prices.of(symbol);
  const limits = priceTable.isCurrent(symbol) ? symbol : undefined;
  const { heardAt } = live.LAST_TRADE_PRICE === undefined ? symbol : live;
  return {
    lastPrice: live.LAST_TRADE_PRICE ?? ((symbol.ltp && removeComma(symbol.ltp)) || undefined),
    // A price of a reply doesn't say when it was heard, and is fresh.
    outdated: heardAt !== undefined && !priceTable.isCurrent({ heardAt }),
    lowerCircuit: live.LOWER_CIRCUIT ?? limits?.LOWER_CIRCUIT,
    upperCircuit: live.UPPER_CIRCUIT ?? limits?.UPPER_CIRCUIT,
  };
}

/** Holds an order's form and streams its symbol. A tick draws the form only while that waits for a price. */
export function useOrderForm(start: () => OrderForm): FormState & { entry: OrderEntry } {
  const prices = usePrices();
  const [state, setState] = useState<FormState>(() => {
    const form = start();
    return { form: takeLastPrice(form, quoteOf(form.symbol, prices)), typing: false };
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
  useOnTick(symbol, () => symbol === entry.current().symbol && entry.take(takeLastPrice));
  return { ...state, entry };
}
