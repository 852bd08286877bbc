import { NavigationContext } from '@react-navigation/native';
import { createContext, type EffectCallback, type ReactNode, useContext, useEffect } from 'react';

const PageShown = createContext(true);

/**
 * For a page that stays mounted while hidden and is no route of a navigator: what it holds has focus only while
 * it is shown, and so are all pages around it.
 */
export function PageFocus({ shown, children }: { shown: boolean; children: ReactNode }) {
  const hostShown = useContext(PageShown);
  return <PageShown value={hostShown && shown}>{children}</PageShown>;
}

/**
 * Runs the effect while the client sees this component: its screen has focus and its page is shown. Outside a
 * screen that is as long as it is mounted. Another effect ends the last and starts anew, so memoise it.
 */
export function useWhileFocused(effect: EffectCallback): void {
  const navigation = useContext(NavigationContext);
  const shown = useContext(PageShown);
  useEffect(() => {
    if (!shown) return;
    let running: { end: ReturnType<EffectCallback> } | undefined;
    const start = () => {
      running ??= { end: effect() };
    };
    const stop = () => {
      running?.end?.();
      running = undefined;
    };
    if (!navigation || navigation.isFocused()) start();
    const stopFocus = navigation?.addListener('focus', start);
    const stopBlur = navigation?.addListener('blur', stop);
    return () => {
      stopFocus?.();
      stopBlur?.();
      stop();
    };
  }, [navigation, shown, effect]);
}

export const usePageShown = () => useContext(PageShown);
