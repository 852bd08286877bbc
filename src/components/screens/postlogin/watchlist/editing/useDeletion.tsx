import { useScreen } from '@/components/common/screen/useScreen';
import { useSubmission } from '@/components/common/screen/useSubmission';
import { useWrite } from '@/components/common/screen/useWrite';
import { ANALYTICS_IDS } from '@/constants/analyticsIds';
import { ERROR_INFOID } from '@/constants/codes';
import { logAnalyticsEvent } from '@/platform/analytics';
import { placeRequest, type RequestFailure } from '@/services/api/placeRequest';
import { asNamedNow, deleteList } from '@/services/watchlists/changeWatchlists';
import { reloadWatchlists } from '@/services/watchlists/loadWatchlists';
import { getSymbols } from '@/services/watchlists/watchlistCalls';
import { namesOf } from '@/services/watchlists/watchlistModel';
import type { WatchlistGroup } from '@/store/watchlistStore';
import { DeletionQuestion } from './DeletionQuestion';

/** Deletes a watchlist once the client, told how many symbols go with it, has agreed. */
export function useDeletion(): (group: WatchlistGroup) => void {
  const { showAlertBox, onFailureResp } = useScreen();
  const { submit } = useSubmission();
  const { send } = useWrite(deleteList);

  const remove = (group: WatchlistGroup) => {
    if (send(() => asNamedNow(group)))
      logAnalyticsEvent(ANALYTICS_IDS.WATCHLIST_DELETE, { watchlistName: group.watchlistName });
  };
  const ask = (group: WatchlistGroup, symbolCount: number) =>
    showAlertBox({
      text: <DeletionQuestion name={group.watchlistName} symbolCount={symbolCount} />,
      button: 'DELETE',
      destructive: true,
      onPress: () => remove(group),
    });

  const notCounted = (failure: RequestFailure) => {
    // The server may know the list by another name by now.
    if (failure.kind === 'refused') void reloadWatchlists();
    onFailureResp(failure);
  };

  return (group) =>
    submit(({ done }) =>
      placeRequest(getSymbols, namesOf(group), {
        onSuccess: done(({ data }) =>
          Array.isArray(data.symbolList)
            ? ask(group, data.symbolList.length)
            : notCounted({ kind: 'incomplete' }),
        ),
        onFailure: done((failure) =>
          failure.infoID === ERROR_INFOID.NO_DATA ? ask(group, 0) : notCounted(failure),
        ),
      }),
    );
}
