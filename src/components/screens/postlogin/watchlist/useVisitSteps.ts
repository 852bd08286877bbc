import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect } from 'react';
import { useScreen } from '@/components/common/screen/useScreen';
import { ALERT_MESSAGES } from '@/constants/messages';
import { useParams, useSetParams } from '@/services/navigation';
import { loadRecentSymbols } from '@/services/recentSymbols';
import { WATCHLIST_RECENTS } from '@/services/watchlists/watchlistRecents';

/** The steps when the watchlist gets or loses focus. */
export function useVisitSteps(): void {
  const setParams = useSetParams<'Watchlist'>();
  const { showToastMessage } = useScreen();
  const { updatedWatchlist } = useParams<'Watchlist'>();

  useFocusEffect(useCallback(() => loadRecentSymbols(WATCHLIST_RECENTS), []));
  useEffect(() => {
    if (!updatedWatchlist) return;
    setParams({ updatedWatchlist: false });
    showToastMessage(ALERT_MESSAGES.WATCHLIST_CREATED);
  }, [updatedWatchlist, setParams, showToastMessage]);
}
