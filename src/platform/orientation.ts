import { lockAsync, OrientationLock } from 'expo-screen-orientation';
import { StatusBar } from 'expo-status-bar';
import { useState } from 'react';
import { Platform } from 'react-native';
import { SensorType, useAnimatedReaction, useAnimatedSensor } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';

/** Whether locking the orientation rotates the screen. Where it doesn't, a landscape view rotates itself. */
export const LOCK_ROTATES: boolean = true;

function lock(orientation: OrientationLock): void {
  lockAsync(orientation).catch(() => {});
}

export const lockPortrait = (): void => lock(OrientationLock.PORTRAIT_UP);

export const lockLandscape = (): void => lock(OrientationLock.LANDSCAPE);

/** The screen rotates with the phone, if the phone's settings allow that. */
export const followRotation = (): void => lock(OrientationLock.DEFAULT);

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

const GRAVITY = { interval: 200, adjustToInterfaceOrientation: false };

/** Whether the phone itself is held upright, however its screen is locked. False if it has no sensor for that. */
export function useHeldUpright(): boolean {
  const { sensor } = useAnimatedSensor(SensorType.GRAVITY, GRAVITY);
  const [upright, setUpright] = useState(false);
  useAnimatedReaction(
    // In m/s². A phone that lies flat is not upright.
    () => -sensor.value.y > Math.max(2, 2 * Math.abs(sensor.value.x)),
    (now, before) => {
      if (now !== before) scheduleOnRN(setUpright, now);
    },
  );
  return upright;
}
