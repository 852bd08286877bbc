import { useEffect, useRef, useState, useSyncExternalStore } from 'react';
import { useWhileFocused } from '@/components/common/screen/focus';
import { useScreen } from '@/components/common/screen/useScreen';
import { useAfterWrite } from '@/components/common/screen/useWrite';
import { ALERT_MESSAGES } from '@/constants/messages';
import { refreshOutdatedWatchlists } from '@/services/watchlists/loadWatchlists';
import { OpenWatchlist, type ShownWatchlist } from './OpenWatchlist';

/** The current watchlist, for as long as its screen lives. */
export function useOpenWatchlist(): ShownWatchlist & { reload: () => void } {
  const screen = useScreen();
  const latest = useRef(screen);
  latest.current = screen;
  const [list] = useState(
    () =>
      new OpenWatchlist({
        onFailure: (failure) => latest.current.onFailureResp(failure),
        onUpdated: () => latest.current.showToastMessage(ALERT_MESSAGES.WATCHLIST_UPDATED_SUCCESSFULLY),
      }),
  );
  useEffect(() => list.start(), [list]);
  useWhileFocused(refreshOutdatedWatchlists);
  useAfterWrite('watchlists', refreshOutdatedWatchlists);
  const shown = useSyncExternalStore(list.subscribe, list.getSnapshot, list.getSnapshot);
  return { ...shown, reload: list.reload };
}
