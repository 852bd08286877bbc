import { createContext, useCallback, useContext, useState } from 'react';
import type { LayoutChangeEvent } from 'react-native';
import { useWhileFocused } from './focus';

/** Tells the screen how high its footer is. */
export const FooterHeightContext = createContext<(height: number) => void>(() => {});

/** The `onLayout` of a footer, so that the screen shows its toasts above it. */
export function useFooterLayout(): (event: LayoutChangeEvent) => void {
  const setFooterHeight = useContext(FooterHeightContext);
  const [height, setHeight] = useState(0);
  useWhileFocused(
    useCallback(() => {
      setFooterHeight(height);
      return () => setFooterHeight(0);
    }, [setFooterHeight, height]),
  );
  return useCallback(({ nativeEvent }) => setHeight(nativeEvent.layout.height), []);
}
