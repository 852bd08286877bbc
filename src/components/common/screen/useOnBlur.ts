import { NavigationContext } from '@react-navigation/native';
import { useContext, useEffect } from 'react';
import { useLatest } from '@/components/common/base/useLatest';

/** Runs when the screen loses focus or its page is hidden, but not on unmount. */
export function useOnBlur(onBlur: () => void): void {
  const navigation = useContext(NavigationContext);
  const latest = useLatest(onBlur);
  useEffect(() => navigation?.addListener('blur', () => latest.current()), [navigation]);
}
