import { ERROR_INFOID } from '@/constants/codes';
import { ask, CallFailed } from '@/services/api/ask';
import { ServerCopies } from '@/services/api/ServerCopies';
import { listBasketSymbols } from './basketCalls';
import type { BasketSymbol, WrittenItem } from './basketRecords';

export const BASKET_ITEMS = new ServerCopies<readonly BasketSymbol[]>('baskets', async (basketId) => {
  try {
    return (await ask(listBasketSymbols, { basketId })).basketSymbols;
  } catch (error) {
    if (error instanceof CallFailed && error.failure.infoID === ERROR_INFOID.ERROR_MSG) return [];
    throw error;
  }
});

/** The data of a write that changes a basket's items: applies the change to the newest copy of the list. */
export const changedItems =
  (basketId: string, change: (items: readonly BasketSymbol[]) => readonly WrittenItem[]) => async () => ({
    basketId,
    symbols: change(await BASKET_ITEMS.newest(basketId)),
  });
