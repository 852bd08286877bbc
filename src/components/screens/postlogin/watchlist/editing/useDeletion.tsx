import { useScreen } from '@/components/common/screen/useScreen';
import type { Submit } from '@/components/common/screen/useSubmission';
import { ANALYTICS_IDS } from '@/constants/analyticsIds';
import { ERROR_INFOID, TOAST_MSG_MODES } from '@/constants/codes';
import { ALERT_MESSAGES } from '@/constants/messages';
import { logAnalyticsEvent } from '@/platform/analytics';
import { placeRequest } from '@/services/api/placeRequest';
import { deleteList } from '@/services/watchlists/changeWatchlists';
import { getSymbols } from '@/services/watchlists/watchlistCalls';
import { namesOf } from '@/services/watchlists/watchlistModel';
import type { WatchlistGroup } from '@/store/watchlistStore';
import { DeletionQuestion } from './DeletionQuestion';

/** Deletes a watchlist once the client, told how many symbols go with it, has agreed. */
export function useDeletion(submit: Submit): (group: WatchlistGroup) => void {
  const { showAlertBox, showToastMessage, onFailureResp } = useScreen();

  const remove = (group: WatchlistGroup) =>
    submit(({ done }) => {
      deleteList(group, {
        onDeleted: done(() => showToastMessage(ALERT_MESSAGES.WATCHLIST_DELETE)),
        onFailure: done(onFailureResp),
      });
      logAnalyticsEvent(ANALYTICS_IDS.WATCHLIST_DELETE, { watchlistName: group.watchlistName });
    });
  const ask = (group: WatchlistGroup, symbolCount: number) =>
    showAlertBox({
      text: <DeletionQuestion name={group.watchlistName} symbolCount={symbolCount} />,
      button: 'DELETE',
      destructive: true,
      onPress: () => remove(group),
    });

  return (group) =>
    submit(({ done }) =>
      placeRequest(getSymbols, namesOf(group), {
        onSuccess: done(({ data }) => ask(group, data.symbolList.length)),
        onFailure: done(({ infoID, kind }) => {
          if (infoID === ERROR_INFOID.NO_DATA) ask(group, 0);
          else if (kind === 'network')
            showToastMessage(ALERT_MESSAGES.NETWORK_ERROR_2, TOAST_MSG_MODES.ERROR);
        }),
      }),
    );
}
