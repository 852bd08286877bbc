import { lockAsync, OrientationLock } from 'expo-screen-orientation';
import { StatusBar } from 'expo-status-bar';
import { Platform } from 'react-native';

/** Whether a lock turns the window. Where it doesn't, a view that wants landscape has to turn itself. */
export const WINDOW_TURNS: boolean = true;

function lock(orientation: OrientationLock): void {
  lockAsync(orientation).catch(() => {});
}

export const lockPortrait = (): void => lock(OrientationLock.PORTRAIT_UP);

export const lockLandscape = (): void => lock(OrientationLock.LANDSCAPE);

/** The window turns with the phone, if the phone's own setting allows that. */
const followRotation = (): void => lock(OrientationLock.DEFAULT);

/** For a view that takes the whole screen, until the returned function is called. */
export function enterFullScreen(): () => void {
  const hideStatusBar = (hidden: boolean) => Platform.OS === 'ios' && StatusBar.setHidden(hidden, 'fade');
  hideStatusBar(true);
  followRotation();
  return () => {
    hideStatusBar(false);
    lockPortrait();
  };
}
