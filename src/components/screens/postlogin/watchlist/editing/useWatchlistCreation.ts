import { useRef, useState } from 'react';
import { useScreen } from '@/components/common/screen/useScreen';
import { useSubmission } from '@/components/common/screen/useSubmission';
import { ANALYTICS_IDS } from '@/constants/analyticsIds';
import { SCREEN_ID } from '@/constants/screens';
import { logAnalyticsEvent } from '@/platform/analytics';
import { placeRequest, type RequestFailure } from '@/services/api/placeRequest';
import { goTo } from '@/services/navigation';
import { loadWatchlists } from '@/services/watchlists/loadWatchlists';
import { createWatchlistRequest } from '@/services/watchlists/watchlistCalls';
import type { SymbolRecord } from '@/utils/symbols';

/** Has the server make a list, and opens it. */
export function useWatchlistCreation(onRefused: () => void) {
  const { showToastMessage, onFailureResp } = useScreen();
  const { submit } = useSubmission();
  const [failed, setFailed] = useState(false);
  /** The list exists; only the way to it failed. Another press must not make it twice. */
  const made = useRef(false);

  const create = (watchlistName: string, symbolList: SymbolRecord[]) =>
    submit(({ done }) => {
      const onFailure = done((failure: RequestFailure) => {
        setFailed(true);
        onFailureResp(failure);
      });
      const onLoaded = done(() => goTo(SCREEN_ID.WATCHLIST, { updatedWatchlist: true }));
      const openList = () => loadWatchlists({ open: watchlistName, onLoaded, onFailure });
      const refuse = done((reason: string) => {
        onRefused();
        showToastMessage(reason);
      });

      if (made.current) {
        openList();
        return;
      }
      placeRequest(
        createWatchlistRequest,
        { watchlistName, symbolList },
        {
          onSuccess: ({ data }) => {
            if (data.isValidWatchListName !== 'true') {
              refuse(data.msg);
              return;
            }
            made.current = true;
            logAnalyticsEvent(ANALYTICS_IDS.WATCHLIST_CREATE, { watchlistName: watchlistName.toUpperCase() });
            openList();
          },
          onFailure,
        },
      );
    });
  return { create, failed };
}
