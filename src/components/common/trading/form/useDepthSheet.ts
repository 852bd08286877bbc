import { useCallback } from 'react';
import { useSheet } from '@/components/common/sheet/useSheet';
import { BestFiveTable } from '@/components/common/trading/depth/BestFiveTable';
import { dismissKeyboard } from '@/platform/keyboard';
import { applyDepthRow } from '@/services/orders/formChoices';
import type { OrderEntry } from './useOrderForm';

/** Returns the function that opens the market depth. A tapped row fills in the form. */
export function useDepthSheet(entry: OrderEntry): () => void {
  const { openPopUp } = useSheet();
  return useCallback(() => {
    dismissKeyboard();
    openPopUp(
      BestFiveTable,
      {
        symbol: entry.current().symbol,
        sendPriceData: (price, side) =>
          entry.choose((form, quote) => applyDepthRow(form, price, side, quote)),
      },
      { label: 'Market Depth' },
    );
  }, [entry, openPopUp]);
}
