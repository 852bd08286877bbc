import { useScreen } from '@/components/common/screen/useScreen';
import { useSubmission } from '@/components/common/screen/useSubmission';
import { useWrite } from '@/components/common/screen/useWrite';
import { ANALYTICS_IDS } from '@/constants/analyticsIds';
import { logAnalyticsEvent } from '@/platform/analytics';
import { failureOf } from '@/services/api/ask';
import { deleteList } from '@/services/watchlists/changeWatchlists';
import { newestNames } from '@/services/watchlists/loadWatchlists';
import type { WatchlistContent } from '@/services/watchlists/watchlistCalls';
import { readContent } from '@/services/watchlists/watchlistSymbols';
import type { WatchlistGroup } from '@/store/watchlistStore';
import { DeletionQuestion } from './DeletionQuestion';

/** Deletes a watchlist after a confirmation that names the number of its symbols. */
export function useDeletion(): (group: WatchlistGroup) => void {
  const { showAlertBox, onFailureResp } = useScreen();
  const { submit } = useSubmission();
  const { send } = useWrite(deleteList);

  const remove = (group: WatchlistGroup) => {
    if (send(() => newestNames(group.key), { name: group.watchlistName }))
      logAnalyticsEvent(ANALYTICS_IDS.WATCHLIST_DELETE, { watchlistName: group.watchlistName });
  };
  const ask = (group: WatchlistGroup, symbolCount: number) =>
    showAlertBox({
      text: <DeletionQuestion name={group.watchlistName} symbolCount={symbolCount} />,
      button: 'DELETE',
      destructive: true,
      decisive: true,
      slides: true,
      onPress: () => remove(group),
    });

  return (group) =>
    submit(({ done }) => {
      const counted = done(({ symbolList }: WatchlistContent) => ask(group, symbolList.length));
      // Another phone may have deleted it.
      const failed = done((error: unknown) => onFailureResp(failureOf(error)));
      void newestNames(group.key)
        .then((names) => readContent(names))
        .then(counted, failed);
    });
}
