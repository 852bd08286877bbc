import { useFocusEffect, useNavigation } from '@react-navigation/native';
import { useCallback, useEffect } from 'react';
import { useScreen } from '@/components/common/screen/BaseComponentHOC';
import { ALERT_MESSAGES } from '@/constants/messages';
import { SCREEN_ID } from '@/constants/screens';
import { useParams } from '@/services/navigation';
import { loadRecentSymbols } from '@/services/recentSymbols';
import { WATCHLIST_RECENTS } from '@/services/watchlists/watchlistRecents';
import { storePrevScreen } from '@/store/newsStore';
import { closeSearch } from '@/store/orderPadStore';
import { useAppDispatch } from '@/store/rootStore';

/** What the screen tells the others when it comes and goes, and what they left for it. */
export function useVisitSteps(): void {
  const dispatch = useAppDispatch();
  const navigation = useNavigation();
  const { showToastMessage } = useScreen();
  const { updatedWatchlist } = useParams<typeof SCREEN_ID.WATCHLIST>();

  useFocusEffect(
    useCallback(() => {
      dispatch(storePrevScreen(SCREEN_ID.WATCHLIST));
      void loadRecentSymbols(WATCHLIST_RECENTS);
      return () => {
        dispatch(closeSearch(false));
      };
    }, [dispatch]),
  );
  useEffect(() => {
    if (!updatedWatchlist) return;
    navigation.setParams({ updatedWatchlist: false } as object);
    showToastMessage(ALERT_MESSAGES.WATCHLIST_CREATED);
  }, [updatedWatchlist, navigation, showToastMessage]);
}
