import { ERROR_INFOID } from '@/constants/codes';
import { ask, CallFailed } from '@/services/api/ask';
import type { RequestFailure } from '@/services/api/placeRequest';
import { ServerCopies } from '@/services/api/ServerCopies';
import { listBasketSymbols } from './basketCalls';
import type { BasketSymbol, BasketSymbolsResponse, WrittenItem } from './basketRecords';

/** A basket without items is refused with its name. The same refusal without a name says nothing about its items. */
export function emptyBasket({ infoID, resp }: RequestFailure): BasketSymbolsResponse | undefined {
  const basket = resp?.data as Partial<BasketSymbolsResponse> | undefined;
  const isEmpty = infoID === ERROR_INFOID.ERROR_MSG && basket?.basketName !== undefined;
  return isEmpty ? { ...basket, basketSymbols: [] } : undefined;
}

export const BASKET_ITEMS = new ServerCopies<readonly BasketSymbol[]>('baskets', async (basketId) => {
  try {
    return (await ask(listBasketSymbols, { basketId })).basketSymbols;
  } catch (error) {
    const empty = error instanceof CallFailed ? emptyBasket(error.failure) : undefined;
    if (!empty) throw error;
    return empty.basketSymbols;
  }
});

/** The data of a write that changes a basket's items: applies the change to the newest copy of the list. */
export const changedItems =
  (basketId: string, change: (items: readonly BasketSymbol[]) => readonly WrittenItem[]) => async () => ({
    basketId,
    symbols: change(await BASKET_ITEMS.newest(basketId)),
  });
