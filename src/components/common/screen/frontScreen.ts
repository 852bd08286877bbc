import { useCallback } from 'react';
import { onLoginEpoch } from '@/services/api/sessionExpiry';
import { useWhileFocused } from './focus';
import { type Screen, useScreen } from './useScreen';

type Telling = (screen: Screen) => void;

/** The latest first. */
let focused: Screen[] = [];
let waiting: Telling[] = [];

onLoginEpoch(() => {
  waiting = [];
});

/** Tells the client something on the screen that is in front; between two screens, on the next. */
export function onFrontScreen(tell: Telling): void {
  waiting.push(tell);
  // A screen that the caller has just left keeps its focus until the navigator has drawn again.
  setTimeout(tellWaiting);
}

function tellWaiting(): void {
  const [front] = focused;
  if (front) for (const tell of waiting.splice(0)) tell(front);
}

/** Offers the toasts and questions of the screen around it to `onFrontScreen`, while that has focus. */
export function FrontScreen(): null {
  const screen = useScreen();
  useWhileFocused(
    useCallback(() => {
      focused = [screen, ...focused];
      if (waiting.length > 0) setTimeout(tellWaiting);
      return () => {
        focused = focused.filter((other) => other !== screen);
      };
    }, [screen]),
  );
  return null;
}
