import { usePrices } from '@/components/common/live/usePrices';
import { openOrderPad } from '@/services/openOrderPad';
import type { OrderAction } from '@/utils/orders';
import type { SymbolRecord } from '@/utils/symbols';

/** Returns the function that opens the order pad. Default price: the last one. */
export function useStartOrder() {
  const { withPrices } = usePrices();
  return (symbol: SymbolRecord, orderAction: OrderAction, price?: number) =>
    openOrderPad({ mode: 'new', symbolObj: withPrices(symbol), orderAction, price });
}
