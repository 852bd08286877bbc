/*
 * Keeps the symbols last searched for baskets; they outlive a logout and go only when another
 * client logs in.
 */
import type { SymbolRecord } from '@/utils/symbols';
import { makeSlice } from './makeSlice';
import { anotherClient } from './resetActions';

const basket = makeSlice<{ recentSearches: SymbolRecord[] }>({ recentSearches: [] });

export const basketOrderReducer = basket.reducer;

basket.resetsOn([anotherClient]);

export const recentSearchUpdate = basket.sets('recentSearches', 'Recent_Search_Basket');
