import type { SymbolRecord } from '@/utils/symbols';
import { makeSlice } from './makeSlice';
import { anotherClient } from './resetActions';

interface BasketOrders {
  recentSearches: SymbolRecord[];
  /** An item was added, or changed; the basket says so when it is next shown. */
  addToBasket: boolean;
  modifySymbol: boolean;
}

const basket = makeSlice<BasketOrders>({ recentSearches: [], addToBasket: false, modifySymbol: false });

export const basketOrderReducer = basket.reducer;

basket.resetsOn([anotherClient]);

export const recentSearchUpdate = basket.sets('recentSearches', 'Recent_Search_Basket', 'payload');
export const addToBasketFlag = basket.sets('addToBasket', 'Add_To_Basket', 'payload');
export const modifySymbolFlag = basket.sets('modifySymbol', 'Modify_Symbol_Basket', 'payload');
