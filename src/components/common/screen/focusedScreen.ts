import { useCallback } from 'react';
import { onLoginEpoch } from '@/services/api/sessionExpiry';
import { useWhileFocused } from './focus';
import { frontScreen } from './frontScreen';
import { type Screen, useScreen } from './useScreen';

type Message = (screen: Screen) => void;

/** The latest first. */
let focused: Screen[] = [];
let waiting: Message[] = [];

function setFocused(screens: Screen[]): void {
  focused = screens;
  frontScreen.set(screens[0]);
}

onLoginEpoch(() => {
  waiting = [];
});

/** Shows the client a message on the screen that has focus, or on the next one that gets it. */
export function onFocusedScreen(show: Message): void {
  waiting.push(show);
  // A screen that the caller has just left keeps its focus until the navigator has rendered.
  setTimeout(showWaiting);
}

/** Calls the listener when the screen loses focus. It may do so more than once. */
export const onLeft = (screen: Screen, listener: () => void): (() => void) =>
  frontScreen.subscribe(() => focused.includes(screen) || listener());

function showWaiting(): void {
  const [screen] = focused;
  if (screen) for (const show of waiting.splice(0)) show(screen);
}

/** Part of each screen: tells `onFocusedScreen` while the screen has focus. */
export function FocusTracker(): null {
  const screen = useScreen();
  useWhileFocused(
    useCallback(() => {
      setFocused([screen, ...focused]);
      if (waiting.length > 0) setTimeout(showWaiting);
      return () => {
        setFocused(focused.filter((other) => other !== screen));
      };
    }, [screen]),
  );
  return null;
}
