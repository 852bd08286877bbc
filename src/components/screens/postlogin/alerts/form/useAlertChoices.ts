/*
 * Loads the metrics and comparisons, looking in the store before asking the server. A reply
 * without either list is an error and not an empty result.
 */
import { type ServerData, useServerData } from '@/components/common/load/useServerData';
import { storeFilterDetails } from '@/store/actionStore';
import { rootStore } from '@/store/rootStore';
import type { AlertChoices } from '@/utils/alerts';
import { getFilterList } from '../alertCalls';

/** The metrics and comparisons on offer. The server is asked once a login. */
export function useAlertChoices(): ServerData<AlertChoices> {
  return useServerData({
    load: async ({ ask }) => {
      const known = rootStore.getState().actionStore.alertFilterList;
      if (known) return known;
      const choices = (await ask(getFilterList, {})).alertFilterList[0]?.filterBy;
      if (!choices?.criteriaTypes?.length || !choices.compareTypes?.length)
        throw new Error('No criteria are on offer');
      return choices;
    },
    // Puts the choices where `load` looks first, so a later use finds them there without a
    // request.
    onData: (choices) => rootStore.dispatch(storeFilterDetails(choices)),
    emptyInfoIDs: [],
    reloadOn: ['online'],
  });
}
