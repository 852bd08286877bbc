import type { Load } from '@/components/common/load/DataLoader';
import { orNone } from '@/components/common/load/orNone';
import type { SortFilterChoice } from '@/components/common/sortFilter/sortFilterChoice';
import { storeEsipFilterList } from '@/store/esipStore';
import { rootStore } from '@/store/rootStore';
import type { SipSection } from '@/utils/sips';
import { EsipFilterList, SipOrderbookList } from '../sipCalls';

/** The server filters and sorts. Its filters are loaded once, before the first list. */
export async function loadSips({ ask }: Load, status: SipSection, choice: Partial<SortFilterChoice>) {
  if (rootStore.getState().esipStore.EsipFilterList.length === 0) {
    const offered = (await orNone(ask(EsipFilterList, {})))?.esipFilterList;
    if (Array.isArray(offered)) rootStore.dispatch(storeEsipFilterList(offered));
  }
  const { optedFilter: filterBy = [], optedSortOrder: sortOrder = '', optedSortBy: sortBy = '' } = choice;
  return ask(SipOrderbookList, {
    status,
    dateType: '1',
    filterObj: { fromDate: '', toDate: '', filterBy, sortOrder, sortBy },
  });
}
