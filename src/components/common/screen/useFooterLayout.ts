import { createContext, useCallback, useContext, useState } from 'react';
import type { LayoutChangeEvent } from 'react-native';
import { useWhileFocused } from './focus';

/** Takes the height of what is fixed at the bottom of the screen. */
export const FooterHeightContext = createContext<(height: number) => void>(() => {});

/** The `onLayout` of buttons that are fixed at the bottom of a screen: its toasts then stand above them. */
export function useFooterLayout(): (event: LayoutChangeEvent) => void {
  const tell = useContext(FooterHeightContext);
  const [height, setHeight] = useState(0);
  useWhileFocused(
    useCallback(() => {
      tell(height);
      return () => tell(0);
    }, [tell, height]),
  );
  return useCallback(({ nativeEvent }) => setHeight(nativeEvent.layout.height), []);
}
