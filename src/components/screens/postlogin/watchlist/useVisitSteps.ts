import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect } from 'react';
import { useScreen } from '@/components/common/screen/useScreen';
import { ALERT_MESSAGES } from '@/constants/messages';
import { useParams, useSetParams } from '@/services/navigation';
import { loadRecentSymbols } from '@/services/recentSymbols';
import { WATCHLIST_RECENTS } from '@/services/watchlists/watchlistRecents';
import { closeSearch } from '@/store/orderPadStore';
import { useAppDispatch } from '@/store/rootStore';

/** The steps when the watchlist gets or loses focus. */
export function useVisitSteps(): void {
  const dispatch = useAppDispatch();
  const setParams = useSetParams<'Watchlist'>();
  const { showToastMessage } = useScreen();
  const { updatedWatchlist } = useParams<'Watchlist'>();

  useFocusEffect(
    useCallback(() => {
      const cancel = loadRecentSymbols(WATCHLIST_RECENTS);
      return () => {
        cancel();
        dispatch(closeSearch(false));
      };
    }, [dispatch]),
  );
  useEffect(() => {
    if (!updatedWatchlist) return;
    setParams({ updatedWatchlist: false });
    showToastMessage(ALERT_MESSAGES.WATCHLIST_CREATED);
  }, [updatedWatchlist, setParams, showToastMessage]);
}
