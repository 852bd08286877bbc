import { isAwaited } from '@/components/common/load/DataLoader';
import { useServerData } from '@/components/common/load/useServerData';
import { ERROR_INFOID } from '@/constants/codes';
import { listBasketSymbols } from '../basketCalls';
import { BASKET_ITEMS } from '../basketItems';
import type { BasketSymbolsResponse } from '../basketRecords';

/** The list may have changed before these loads: see `isAwaited`. */
export const BEFORE_CHANGES = ['focus', 'update'] as const;

/** A basket's items. EXECUTE is only enabled while the list is `current`, because it places what is shown. */
export function useBasketItems(basketId: string) {
  const loaded = useServerData<BasketSymbolsResponse>({
    load: ({ ask }) => ask(listBasketSymbols, { basketId }),
    fromRefusal: ({ infoID, resp }) =>
      infoID === ERROR_INFOID.ERROR_MSG ? { ...(resp?.data as object), basketSymbols: [] } : undefined,
    isEmpty: ({ basketSymbols }) => basketSymbols.length === 0,
    emptyInfoIDs: [],
    changedBy: 'baskets',
    onData: ({ basketSymbols }) => BASKET_ITEMS.take(basketId, basketSymbols),
  });
  return { ...loaded, current: loaded.data !== undefined && !isAwaited(loaded, BEFORE_CHANGES) };
}
