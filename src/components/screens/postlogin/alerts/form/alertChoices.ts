import type { Load } from '@/components/common/load/DataLoader';
import { storeFilterDetails } from '@/store/actionStore';
import { rootStore } from '@/store/rootStore';
import type { AlertChoices } from '@/utils/alerts';
import { getFilterList } from '../alertCalls';

/** The available metrics and comparisons, loaded once per login. */
export async function loadChoices(ask: Load['ask']): Promise<AlertChoices> {
  const known = rootStore.getState().actionStore.alertFilterList;
  if (known) return known;
  const choices = (await ask(getFilterList, {})).alertFilterList[0]?.filterBy;
  if (!choices?.criteriaTypes?.length || !choices.compareTypes?.length)
    throw new Error('No criteria are on offer');
  rootStore.dispatch(storeFilterDetails(choices));
  return choices;
}
