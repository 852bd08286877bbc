import { NavigationContext } from '@react-navigation/native';
import { useContext, useEffect, useRef } from 'react';
import { usePageShown } from './focus';

/** Runs when the screen around this component loses focus or its page is hidden; not when it is taken down. */
export function useOnBlur(onBlur: () => void): void {
  const navigation = useContext(NavigationContext);
  const latest = useRef(onBlur);
  latest.current = onBlur;
  useEffect(() => navigation?.addListener('blur', () => latest.current()), [navigation]);

  const shown = usePageShown();
  const wasShown = useRef(shown);
  useEffect(() => {
    if (wasShown.current && !shown) latest.current();
    wasShown.current = shown;
  }, [shown]);
}
