import type { SipFilterEntry } from '@/utils/sips';
import type { SymbolRecord } from '@/utils/symbols';
import { makeSlice } from './makeSlice';
import { anotherClient } from './resetActions';

interface EquitySips {
  recentSearchSip: SymbolRecord[];
  EsipFilterList: SipFilterEntry[];
}

const esip = makeSlice<EquitySips>({ recentSearchSip: [], EsipFilterList: [] });

export const esipReducer = esip.reducer;

esip.resetsOn([anotherClient]);

export const recentSearchUpdate = esip.sets('recentSearchSip', 'Recent Search Sip');
export const storeEsipFilterList = esip.sets('EsipFilterList', 'Esip Filter List');
