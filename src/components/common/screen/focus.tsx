import {
  NavigationContext,
  type NavigationProp,
  NavigationProvider,
  type ParamListBase,
  useNavigation,
  useRoute,
} from '@react-navigation/native';
import { type EffectCallback, type ReactNode, useContext, useEffect, useLayoutEffect, useMemo } from 'react';

type Navigation = NavigationProp<ParamListBase>;

const HIDDEN = 'hidden page';

/** Whether the client has chosen another page of the same screen. */
export const useIsPageHidden = (): boolean => useRoute().key === HIDDEN;

/**
 * Gives a page inside a screen, such as a tab, a focus of its own: it stays mounted while hidden, and is no route of a
 * navigator. The navigation hooks work as in the screen, but the page has focus only while it is shown.
 */
export function PageFocus({ shown, children }: { shown: boolean; children: ReactNode }) {
  const host = useNavigation<Navigation>();
  const hostRoute = useRoute();
  const { navigation, setFocused } = useMemo(() => withOwnFocus(host), [host]);
  // A layout effect, so that the old page loses focus before the new one gets it.
  useLayoutEffect(() => {
    if (!shown) setFocused(false);
  }, [shown, setFocused]);
  useEffect(() => {
    if (!shown) return;
    setFocused(host.isFocused());
    const stopFocus = host.addListener('focus', () => setFocused(true));
    const stopBlur = host.addListener('blur', () => setFocused(false));
    return () => {
      stopFocus();
      stopBlur();
    };
  }, [host, shown, setFocused]);
  // `useIsFocused` compares the route's key, so a hidden page gets one that never has focus.
  const route = useMemo(() => (shown ? hostRoute : { ...hostRoute, key: HIDDEN }), [shown, hostRoute]);
  return (
    <NavigationProvider route={route} navigation={navigation}>
      {children}
    </NavigationProvider>
  );
}

function withOwnFocus(host: Navigation) {
  let focused = false;
  const listeners = { focus: new Set<() => void>(), blur: new Set<() => void>() };
  const addListener: Navigation['addListener'] = (type, listener) => {
    if (type !== 'focus' && type !== 'blur') return host.addListener(type, listener);
    const own = listeners[type as keyof typeof listeners];
    const tell = () => (listener as (event: object) => void)({ type });
    own.add(tell);
    return () => void own.delete(tell);
  };
  return {
    navigation: { ...host, addListener, isFocused: () => focused },
    setFocused(next: boolean) {
      if (next === focused) return;
      focused = next;
      for (const tell of [...listeners[next ? 'focus' : 'blur']]) tell();
    },
  };
}

/**
 * `useFocusEffect` that also works in pages made by `PageFocus`, and outside a screen, where it runs while mounted.
 * Memoise the effect: a new one restarts it.
 */
export function useWhileFocused(effect: EffectCallback): void {
  const navigation = useContext(NavigationContext);
  useEffect(() => {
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
  }, [navigation, effect]);
}
