import { ERROR_INFOID } from '@/constants/codes';
import { ask, CallFailed } from '@/services/api/ask';
import type { Calls } from '@/services/api/CallGroup';
import type { RequestFailure } from '@/services/api/placeRequest';
import { ServerCopies } from '@/services/api/ServerCopies';
import { MISSING } from '@/utils/figures';
import { listBasketSymbols } from './basketCalls';
import type { BasketSymbol, BasketSymbolsResponse, WrittenItem } from './basketRecords';

/** A basket without items is refused with its name. The same refusal without a name says nothing about its items. */
export function emptyBasket({ infoID, resp }: RequestFailure): BasketSymbolsResponse | undefined {
  const basket = resp?.data as Partial<BasketSymbolsResponse> | undefined;
  const isEmpty = infoID === ERROR_INFOID.ERROR_MSG && basket?.basketName !== undefined;
  return isEmpty ? { ...basket, basketSymbols: [] } : undefined;
}

/** An item whose instrument the server doesn't know any more, such as an expired contract, can still be removed. */
const UNKNOWN = {
  symbol: 'Unknown symbol',
  dispName: 'Unknown symbol',
  exch: MISSING,
} as BasketSymbol['symObj'];

export async function readBasket(ask: Calls['ask'], basketId: string): Promise<BasketSymbolsResponse> {
  const basket = await ask(listBasketSymbols, { basketId });
  const basketSymbols = basket.basketSymbols.map((item) => ({ ...item, symObj: item.symObj ?? UNKNOWN }));
  return { ...basket, basketSymbols };
}

export const BASKET_ITEMS = new ServerCopies<readonly BasketSymbol[]>('baskets', async (basketId) => {
  try {
    return (await readBasket(ask, basketId)).basketSymbols;
  } catch (error) {
    const empty = error instanceof CallFailed ? emptyBasket(error.failure) : undefined;
    if (!empty) throw error;
    return empty.basketSymbols;
  }
});

/** Without the name that the app has given to an unknown instrument. */
const asReceived = (item: WrittenItem) =>
  item.symObj === UNKNOWN ? ({ ...item, symObj: undefined } as unknown as WrittenItem) : item;

/** The data of a write that changes a basket's items: applies the change to the newest copy of the list. */
export const changedItems =
  (basketId: string, change: (items: readonly BasketSymbol[]) => readonly WrittenItem[]) => async () => ({
    basketId,
    symbols: change(await BASKET_ITEMS.newest(basketId)).map(asReceived),
  });
