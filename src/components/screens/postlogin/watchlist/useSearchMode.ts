import { useCallback, useState } from 'react';
import { useSetParams } from '@/services/navigation';

/** The search covers the whole screen, including the tab bar. */
export function useSearchMode() {
  const setParams = useSetParams<'Watchlist'>();
  const [searching, setSearching] = useState(false);
  const setMode = useCallback(
    (open: boolean) => {
      setSearching(open);
      setParams({ tabBarVisible: !open });
    },
    [setParams],
  );
  const openSearch = useCallback(() => setMode(true), [setMode]);
  const closeSearch = useCallback(() => setMode(false), [setMode]);
  return { searching, openSearch, closeSearch };
}
