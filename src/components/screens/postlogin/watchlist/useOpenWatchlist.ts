import { useCallback, useEffect, useState, useSyncExternalStore } from 'react';
import { useLatest } from '@/components/common/base/useLatest';
import { useWhileFocused } from '@/components/common/screen/focus';
import { useScreen } from '@/components/common/screen/useScreen';
import { onAppStateChange } from '@/platform/appState';
import { onReconnect } from '@/platform/network';
import { OpenWatchlist, type ShownWatchlist } from './OpenWatchlist';

/** The current watchlist. */
export function useOpenWatchlist(): ShownWatchlist & Pick<OpenWatchlist, 'reload' | 'catchUp'> {
  const screen = useScreen();
  const latest = useLatest(screen);
  const [list] = useState(() => new OpenWatchlist((failure) => latest.current.onFailureResp(failure)));
  useEffect(() => list.start(), [list]);
  useWhileFocused(
    useCallback(() => {
      list.catchUp();
      // After a write without an answer, the reload probably failed as well.
      const stopNetwork = onReconnect(list.catchUp);
      const stopAppState = onAppStateChange((state) => state === 'active' && list.catchUp());
      return () => {
        stopNetwork();
        stopAppState();
      };
    }, [list]),
  );
  const shown = useSyncExternalStore(list.subscribe, list.getSnapshot, list.getSnapshot);
  return { ...shown, reload: list.reload, catchUp: list.catchUp };
}
