import { useCallback, useSyncExternalStore } from 'react';
import { type Price, priceTable } from './priceTable';

/** The live price of one symbol; only the component that calls this is drawn again when it changes. */
export function usePrice(symbolKey: string): Price | undefined {
  const subscribe = useCallback(
    (listener: () => void) => priceTable.subscribe(symbolKey, listener),
    [symbolKey],
  );
  const price = () => priceTable.price(symbolKey);
  return useSyncExternalStore(subscribe, price, price);
}
