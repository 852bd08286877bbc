import { createContext, type ReactNode, useContext, useState } from 'react';
import { ScreenPrices } from '@/services/streaming/ScreenPrices';

const PricesContext = createContext<ScreenPrices | undefined>(undefined);

/** Every screen has one. What stands in it begins without any price that was shown outside. */
export function PricesHost({ children }: { children: ReactNode }) {
  const [prices] = useState(() => new ScreenPrices());
  return <PricesContext value={prices}>{children}</PricesContext>;
}

/** The prices as this screen shows them, for code that doesn't draw them. In a text, take `useLive`. */
export function usePrices(): ScreenPrices {
  const prices = useContext(PricesContext);
  if (!prices) throw new Error('usePrices needs a screen made by screen()');
  return prices;
}
