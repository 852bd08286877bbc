import { lockAsync, OrientationLock } from 'expo-screen-orientation';
import { StatusBar } from 'expo-status-bar';
import { Platform } from 'react-native';

/** Whether locking the orientation rotates the screen. Where it doesn't, a landscape view rotates itself. */
export const LOCK_ROTATES: boolean = true;

function lock(orientation: OrientationLock): void {
  lockAsync(orientation).catch(() => {});
}

export const lockPortrait = (): void => lock(OrientationLock.PORTRAIT_UP);

export const lockLandscape = (): void => lock(OrientationLock.LANDSCAPE);

/** The screen rotates with the phone, if the phone's settings allow that. */
const followRotation = (): void => lock(OrientationLock.DEFAULT);

/** For a view that takes the whole screen. Returns the function that ends it. */
export function enterFullScreen(): () => void {
  const hideStatusBar = (hidden: boolean) => Platform.OS === 'ios' && StatusBar.setHidden(hidden, 'fade');
  hideStatusBar(true);
  followRotation();
  return () => {
    hideStatusBar(false);
    lockPortrait();
  };
}
