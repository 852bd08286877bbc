import { useServerData } from '@/components/common/load/useServerData';
import { isAwaited } from '@/services/api/loaded';
import { BASKET_ITEMS, emptyBasket, readBasket } from '../basketItems';
import type { BasketSymbolsResponse } from '../basketRecords';

/** A basket's items. EXECUTE is only enabled while the list is `current`, because it places what is shown. */
export function useBasketItems(basketId: string) {
  const loaded = useServerData<BasketSymbolsResponse>({
    load: ({ ask }) => readBasket(ask, basketId),
    fromRefusal: emptyBasket,
    isEmpty: ({ basketSymbols }) => basketSymbols.length === 0,
    emptyInfoIDs: [],
    changedBy: 'baskets',
    onData: ({ basketSymbols }) => BASKET_ITEMS.take(basketId, basketSymbols),
  });
  return { ...loaded, current: loaded.data !== undefined && !isAwaited(loaded) };
}
