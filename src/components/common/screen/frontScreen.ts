import { NavigationContext } from '@react-navigation/native';
import { useCallback, useContext } from 'react';
import { onLoginEpoch } from '@/services/api/sessionExpiry';
import { useWhileFocused } from './focus';
import { type Screen, useScreen } from './useScreen';

type Telling = (screen: Screen) => void;

/** The latest first. One that is being left stays here until the navigator has drawn the next. */
let focused: { screen: Screen; isLeft(): boolean }[] = [];
let waiting: Telling[] = [];

onLoginEpoch(() => {
  waiting = [];
});

/** Tells the client something on the screen that is in front; between two screens, on the next. */
export function onFrontScreen(tell: Telling): void {
  const front = focused.find(({ isLeft }) => !isLeft());
  if (front) tell(front.screen);
  else waiting.push(tell);
}

/** Offers the toasts and questions of the screen around it to `onFrontScreen`, while that has focus. */
export function FrontScreen(): null {
  const screen = useScreen();
  const navigation = useContext(NavigationContext);
  useWhileFocused(
    useCallback(() => {
      const entry = { screen, isLeft: () => navigation?.isFocused() === false };
      focused = [entry, ...focused];
      for (const tell of waiting.splice(0)) tell(screen);
      return () => {
        focused = focused.filter((other) => other !== entry);
      };
    }, [screen, navigation]),
  );
  return null;
}
