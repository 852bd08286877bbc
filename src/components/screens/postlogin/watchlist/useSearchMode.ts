import { useNavigation } from '@react-navigation/native';
import { useCallback, useState } from 'react';

/** The search takes the whole screen, the room of the tab bar included. */
export function useSearchMode() {
  const navigation = useNavigation();
  const [searching, setSearching] = useState(false);
  const setMode = useCallback(
    (open: boolean) => {
      setSearching(open);
      navigation.setParams({ tabBarVisible: !open, clearSearch: false } as object);
    },
    [navigation],
  );
  const openSearch = useCallback(() => setMode(true), [setMode]);
  const closeSearch = useCallback(() => setMode(false), [setMode]);
  return { searching, openSearch, closeSearch };
}
