import { createContext, type ReactNode, useCallback, useContext, useState } from 'react';
import { useWhileFocused } from '@/components/common/screen/focus';
import { ScreenPrices } from '@/services/streaming/ScreenPrices';

const PricesContext = createContext<ScreenPrices | undefined>(undefined);

/** Part of every screen: holds the prices that it has shown. */
export function PricesHost({ children }: { children: ReactNode }) {
  const [prices] = useState(() => new ScreenPrices());
  useWhileFocused(useCallback(() => () => prices.leave(), [prices]));
  return <PricesContext value={prices}>{children}</PricesContext>;
}

/** The prices as this screen shows them, for event handlers. To render a price, use `useLive`. */
export function usePrices(): ScreenPrices {
  const prices = useContext(PricesContext);
  if (!prices) throw new Error('usePrices needs a screen made by screen()');
  return prices;
}
