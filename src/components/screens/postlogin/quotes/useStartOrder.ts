import { usePrices } from '@/components/common/live/usePrices';
import { openOrderPad } from '@/services/openOrderPad';
import type { OrderAction } from '@/utils/orders';
import type { SymbolRecord } from '@/utils/symbols';

/** Gives the function that opens the order pad, at the last price unless it is told another. */
export function useStartOrder() {
  const { onto } = usePrices();
  return (symbol: SymbolRecord, orderAction: OrderAction, price?: number) =>
    openOrderPad({ mode: 'new', symbolObj: onto(symbol), orderAction, price });
}
