/*
 * Keeps the symbols last searched for SIPs; an expired session leaves them in place, and only
 * `anotherClient` empties the list.
 */
import type { SymbolRecord } from '@/utils/symbols';
import { makeSlice } from './makeSlice';
import { anotherClient } from './resetActions';

interface EquitySips {
  recentSearchSip: SymbolRecord[];
}

const esip = makeSlice<EquitySips>({ recentSearchSip: [] });

export const esipReducer = esip.reducer;

esip.resetsOn([anotherClient]);

export const recentSearchUpdate = esip.sets('recentSearchSip', 'Recent Search Sip');
